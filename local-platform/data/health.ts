/*
 * Fills in the health insurance data: nominee relations, medical questions, and members and cover
 * for each health lead. Leads already in the store are completed first; then four named leads of
 * the partner are added, each with its own contact. The one called proposed is taken furthest,
 * with body measures, KYC files, a nominee and some medical answers. Lead, Insurance and Health
 * records of a case share one Id, which is how they are looked up from one another.
 */
import { addDays, addMonths, today } from '../engine/clock';
import type { Rec } from '../engine/records';
import type { Seeds } from '../engine/seeds';
import type { Db } from '../engine/store';
import type { Member } from '../rules/health.members';
import { photoOf } from './chat';
import { userOf } from './users';

export const after = ['leads', 'people'];

/**
 * The common opening of all five questions. Tag gives their order, since the list itself is out of
 * order.
 */
const anybody = 'Has any person proposed for insurance';
/** In no order, and spaced as the insurer sends them. */
const questions = [
  { Tag: 'Q3', Question: `${anybody} suffered or are suffering from hypertension?`, $followsUp: true },
  {
    Tag: 'Q5',
    Question: `${anybody} been treated for cancer, a stroke, or a failing heart or kidney?`,
    $declines: true,
  },
  { Tag: 'Q1', Question: `${anybody} suffered or are  suffering from any health diseases?` },
  { Tag: 'Q4', Question: `${anybody} suffered or are suffering from other illness?`, $followsUp: true },
  { Tag: 'Q2', Question: `${anybody} suffered or are suffering from diabetes?`, $followsUp: true },
];

const nomineeRelations =
  'Spouse,Son,Daughter,Father,Mother,Brother,Sister,Grandson,Granddaughter,Nephew,Niece,Uncle,Aunt,Father-in-law,Mother-in-law';

/** The partner's leads to try things with, by their customers' names. */
const known = {
  single: 'Karthik Menon',
  family: 'Revathi Sundaram',
  proposed: 'Mohan Raghavan',
  quoted: 'Deepa Varma',
};

/** The `Id` of such a lead. */
export const healthLead = (db: Db, which: keyof typeof known): string =>
  db.all('Health').find(({ $known }) => $known === which)?.Id ?? '';

/**
 * Goes back whole years first and then some days. With 10 to 340 extra days the person has passed
 * that birthday but not the next, so the age comes out exactly as asked.
 */
const born = (years: number, days: number) =>
  `${addDays(addMonths(today(), -12 * years), -days)}T00:00:00.000Z`;

export default function health(seeds: Seeds) {
  const { db } = seeds;
  for (const Name of nomineeRelations.split(',')) db.insert('NomineeRelation', { Name });
  for (const question of questions)
    db.insert('StarMedicalQuestion', { ...question, AnswerType: 'Members', ProductName: 'Assure' });

  // Shared by all families, so member Ids never repeat within a run: the first is 1700000000001,
  // the next 1700000000002.
  let count = 0;
  const member = (Relation: string, Gender: string, age: number, Name = ''): Member => ({
    Id: String(1_700_000_000_000 + (count += 1)),
    Name,
    Relation,
    Gender,
    Insure: true,
    Dob: born(age, seeds.number(10, 340)),
  });

  /** The customer, with as many of the family as `size` says. */
  function familyOf({ FullName, Sex, DoB }: Partial<Rec<'Contact'>>, size: number): Member[] {
    // Anything but F, a missing value included, counts as male, and the spouse gets the other
    // gender.
    const [own, other] = Sex === 'F' ? ['FEMALE', 'MALE'] : ['MALE', 'FEMALE'];
    // The order decides who is in a smaller family: 1 is the customer alone, 2 adds the spouse, 3
    // the daughter, 5 both parents. All five are built before the cut, so the counter moves on by
    // five whatever the size. A birth date known from the contact replaces the made-up one.
    return [
      { ...member('You', own, 36, FullName ?? ''), ...(DoB && { Dob: DoB }) },
      member('Spouse', other, 35),
      member('Daughter', 'FEMALE', 8),
      member('Father', 'MALE', 64),
      member('Mother', 'FEMALE', 60),
    ].slice(0, size);
  }

  // Runs before the named leads are added, as it would otherwise replace their families with
  // random ones. A lead without a contact still gets members, the first of them nameless.
  for (const { Id } of db.all('Health')) {
    const contact = db.get('Contact', db.get('Lead', Id)?.ContactId) ?? {};
    const CoverAmount = seeds.pick([500_000, 500_000, 1_000_000]);
    db.update('Health', Id, { Members: familyOf(contact, seeds.number(1, 3)), CoverAmount, Term: 1 });
  }

  const partner = userOf(db, 'partner');
  function addLead(which: keyof typeof known, Sex: string, size: number, Status = 'Open') {
    // The place is borrowed from the partner's first contact, and stays undefined if there is
    // none.
    const { Pincode, District, State } = db.where('Contact', { OwnerId: partner.Id })[0] ?? {};
    const CreatedAt = seeds.daysAgo(seeds.number(20, 40));
    const contact = db.insert('Contact', {
      FullName: known[which],
      Mobile: `98${seeds.digits(8)}`,
      Sex,
      DoB: born(37, seeds.number(10, 340)),
      Pincode,
      District,
      State,
      OwnerId: partner.Id,
      CreatedAt,
    });
    const ProductType = 'Health Insurance';
    const { Id } = db.insert('Lead', {
      RefNo: `TW${seeds.digits(7)}`,
      ContactId: contact.Id,
      OwnerId: partner.Id,
      ReferrerId: partner.Id,
      Vertical: 'Insurance',
      ProductType,
      ProductName: '',
      Status,
      HasViewed: true,
      CreatedAt,
      UpdatedAt: CreatedAt,
    });
    // The lead's Id is used again for the Insurance and Health records, so the Id that healthLead
    // returns also finds the lead.
    const ids = { Id, LeadId: Id };
    db.insert('Insurance', { ...ids, Type: ProductType, SubType: '', ProductType });
    const cover = { CoverAmount: 500_000, Term: 1, Members: familyOf(contact, size) };
    // Hands back the new Health record together with its contact, so that the caller can go on
    // filling in both.
    return { contact, ...db.insert('Health', { ...ids, InsuranceId: Id, ...cover, $known: which }) };
  }

  addLead('single', 'M', 1);
  addLead('family', 'F', 5);
  addLead('quoted', 'F', 2, 'Quotes Sent');

  const { Id, Members, contact } = addLead('proposed', 'M', 2, 'Docs Collected');
  // The cast holds because this lead was added with a size of 2.
  const [you, spouse] = Members as [Member, Member];
  // Spread over the spouse further down, where her name replaces the empty one from familyOf. The
  // nominee takes the same name and birth date, so the two agree.
  const wife = { Name: 'Shanthi Raghavan', HeightFeet: 5, HeightInch: 1, Weight: 55, Occupation: 'SERVICE' };
  db.update('Contact', contact.Id, {
    Address: '14, Second Cross Street, Gandhi Nagar',
    Email: 'mohan.raghavan@example.com',
    Pan: `${seeds.capitals(3)}PR${seeds.digits(4)}K`,
    Aadhaar: `4${seeds.digits(11)}`,
    FatherName: 'Raghavan Iyengar',
    EmploymentType: 'Salaried',
  });
  // The pictures are SVG although their names end in .jpg, so the type stored with the file is
  // what tells how to read it.
  const KycFile = ['Aadhaar_front', 'Aadhaar_back', 'PhotoGraph'].map((name) => {
    seeds.files.put(`chat/health/${Id}/${name}.jpg`, {
      body: Buffer.from(photoOf(name.replace('_', ' '))),
      type: 'image/svg+xml',
    });
    return { FileName: `${name}.jpg`, CreatedAt: seeds.daysAgo(2) };
  });
  // Replaces the cover of 500,000 and the term of 1 that addLead set, and the members as a whole.
  db.update('Health', Id, {
    CoverAmount: 1_000_000,
    Term: 2,
    Members: [
      { ...you, HeightFeet: 5, HeightInch: 7, Weight: 70, Occupation: 'PRIVATE SECTOR' },
      { ...spouse, ...wife },
    ],
    KycFile,
    NomineeName: wife.Name,
    NomRelation: 'Spouse',
    NomineeDob: spouse.Dob,
  });
  // Only Q1 and Q5 are answered here. The questions on hypertension, diabetes and other illness
  // are marked as followed up and stay without an answer.
  for (const { Id: QuestionId, $followsUp } of db.all('StarMedicalQuestion')) {
    if ($followsUp) continue;
    db.insert('HealthMedicalAnswer', { LeadId: Id, QuestionId, MemberId: 'NA', Value: 'Not Applicable' });
  }
}
