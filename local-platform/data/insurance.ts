/*
 * Completes the insurance data with lists of purposes, terms, products and quote links, and with
 * applications, proposals and policies. Life policies are created before the sources of policy
 * documents are set, since that step goes through the policies in the store. Some policies get a
 * stored copy, some a link or a quote, and some nothing, so that each way of finding a document
 * has an example.
 */
import type { Rec } from '../engine/records';
import type { Seeds } from '../engine/seeds';
import { placesOfCopy, type Line } from '../rules/insurance.policies';
import { addHealthPolicy } from './leads.products';
import { userOf } from './users';

export const after = ['leads', 'motor', 'health', 'calls'];

const purposes = [
  ['Child Plan', 'Child education'],
  ['Marriage Plan', "Child's marriage"],
  ['Protection Plan', 'Family protection'],
  ['Retirement Plan', 'Retirement'],
  ['Savings Plan', 'Savings'],
  ['Tax Plan', 'Tax saving'],
  ['Wealth Plan', 'Wealth creation'],
];

const plans = [
  ['Assured Savings', 'Endowment'],
  ['Money Back Plus', 'Money Back'],
  ['Wealth Builder', 'ULIP'],
  ['Golden Years', 'Pension'],
];

/**
 * An empty type stands for an entry tied to no single kind of insurance, and hasPage is stored as
 * $hasPage.
 */
const quoteLinks: [Insurer: string, Type: string, hasPage: boolean][] = [
  ['Go Digit', 'Motor', true],
  ['Star Health', 'Health', true],
  ['HDFC Life', 'Term', true],
  ['Bajaj Allianz', 'Motor', true],
  ['Tata AIG', 'Travel', true],
  ['HDFC Ergo', 'Health', true],
  ['Max Life', 'Term', false],
  ['New India Assurance', '', true],
];

function addLists({ db }: Seeds) {
  for (const [Name, Slug] of purposes) db.insert('LifePurpose', { Name, Slug });
  // The place in the list becomes OrderNo, from 0 to 8. It keeps the terms in order of length,
  // which their names, being text, would not: 10 sorts before 5.
  [1, 5, 7, 10, 12, 15, 20, 25, 30].forEach((years, OrderNo) => {
    db.insert('LifeTerm', { Name: `${years}`, Slug: years > 1 ? `${years} Years` : '1 Year', OrderNo });
  });
  // Every life insurer gets all four plans. The slug is the full name in small letters with
  // hyphens, such as hdfc-life-wealth-builder.
  for (const { Name: Insurer } of db.where('Insurer', { Life: true })) {
    for (const [plan, SubType] of plans) {
      const Name = `${Insurer} ${plan}`;
      const Slug = Name.toLowerCase().replaceAll(' ', '-');
      db.insert('Product', { Name, Slug, Type: 'Life Insurance', SubType, Insurer });
    }
  }
  for (const [Insurer, Type, $hasPage] of quoteLinks) db.insert('Quote', { Insurer, Type, $hasPage });
}

/** The partner's first life lead is mapped and has its policy; the second one's application waits. */
function addApplications(seeds: Seeds) {
  const { db } = seeds;
  const own = { ReferrerId: userOf(db, 'partner').Id, ProductType: 'Life Insurance' };
  db.where('Lead', own)
    .slice(0, 2)
    .forEach(({ Id: LifeId }, index) => {
      // Clears earlier logins and policies of both leads, so that their state comes only from what
      // is set below.
      for (const type of ['LifeLogin', 'LifePolicy'] as const) {
        for (const { Id } of db.where(type, { LifeId })) db.remove(type, Id);
      }
      // Both leads get a number, because the loop over all life records further down skips those
      // without one.
      const { ApplicationNo, PolicyTerm } = db.update('Life', LifeId, { ApplicationNo: seeds.digits(9) });
      db.update('Lead', LifeId, { Status: index ? 'Docs Collected' : 'Policy Issued' });
      // The second lead stops here with neither login nor policy, which later makes its PlvcStatus
      // Pending.
      if (index) return;
      db.insert('LifeLogin', { LifeId, ApplicationNo, CompanyName: 'HDFC Life' });
      // A negative number of days ago lies ahead: a term of 20 years gives 12 - 7300 = -7288, so
      // the policy ends 7,288 days from now.
      db.insert('LifePolicy', {
        LifeId,
        PolicyNum: seeds.digits(9),
        PolicyStart: seeds.daysAgo(12),
        PolicyExpiry: seeds.daysAgo(12 - (PolicyTerm ?? 20) * 365),
        Insurer: 'HDFC Life',
      });
    });

  // Runs after the two leads are set up, so the new policy also receives its premium, product and
  // status here.
  for (const life of db.all('Life')) {
    const { Id: LifeId, ApplicationNo, ProductName, Premium } = life;
    if (!ApplicationNo) continue;
    const customer = db.get('Contact', db.get('Lead', LifeId)?.ContactId);
    const login = db.find('LifeLogin', { LifeId });
    const policy = db.find('LifePolicy', { LifeId });
    if (policy) db.update('LifePolicy', policy.Id, { Premium, ProductName, Status: 'Inforce' });
    // PlvcStatus follows how far the case has come: a policy means Completed, a login alone Link
    // Sent, and neither Pending.
    db.insert('LifeProposal', {
      LifeId,
      ApplicationNo,
      ProductName,
      Premium,
      PolicyNum: policy?.PolicyNum,
      Company: login?.CompanyName,
      CustomerName: customer?.FullName,
      ProposerName: customer?.FullName,
      LifeAssuredName: customer?.FullName,
      MobileNumOne: customer?.Mobile,
      PremiumPayingTerm: life.PremiumTerm,
      Frequency: life.PremiumFrequency,
      PlvcStatus: policy ? 'Completed' : login ? 'Link Sent' : 'Pending',
    });
  }
}

/** Four sold covers, of other sellers: the partner's own health leads stay open for quotes. */
function addHealthPolicies(seeds: Seeds) {
  const { db } = seeds;
  const partner = userOf(db, 'partner');
  // Leads that already have a policy are passed over, so none gets a second one. With fewer than
  // four left, fewer are sold.
  const sold = db
    .where('Lead', { ProductType: 'Health Insurance' })
    .filter(({ Id, ReferrerId }) => ReferrerId !== partner.Id && !db.find('HealthPolicy', { HealthId: Id }));
  return sold.slice(-4).map(({ Id }) => {
    db.update('Lead', Id, { Status: 'Policy Issued' });
    return addHealthPolicy(seeds, Id);
  });
}

/**
 * One document is made and put at every place where placesOfCopy says this policy's copy may be.
 */
function addCopy({ files }: Seeds, line: Line, policy: Rec<`${Line}Policy`>) {
  const copy = files.pdf(`${line} policy ${policy.PolicyNum}`, [`Issued by ${policy.Insurer}`]);
  for (const place of placesOfCopy(line, policy)) files.put(place, copy);
}

/** A policy's document comes from a copy, from a stored link, from its quote, or from nowhere. */
function addSources(seeds: Seeds) {
  const { db, files } = seeds;
  // Every second policy has a copy, and so does the last: of five, those at 1, 3 and 4, while 0
  // and 2 go without.
  db.all('LifePolicy').forEach((policy, index, { length }) => {
    if (index % 2 || index === length - 1) addCopy(seeds, 'Life', policy);
  });

  const hasCopy = (policy: Rec<'MotorPolicy'>) => placesOfCopy('Motor', policy).some((at) => files.has(at));
  // A policy with a file at one of its places gets the new copy at all of them, so the places
  // agree.
  for (const policy of db.all('MotorPolicy').filter(hasCopy)) addCopy(seeds, 'Motor', policy);
  // Looks again after the copies are written, and takes the last two still without one. Either may
  // be missing, hence the checks below.
  const [linked, bare] = db
    .all('MotorPolicy')
    .filter((policy) => !hasCopy(policy))
    .slice(-2);
  // The quote is taken away from both, so it can't supply the document: the first is left with its
  // link, the second without a copy or a quote.
  if (linked) db.update('MotorPolicy', linked.Id, { MotorQuoteId: null, $pdf: 'policies/Motor-policy.pdf' });
  if (bare) db.update('MotorPolicy', bare.Id, { MotorQuoteId: null });

  // The first policy gets a copy, the second a link, the third a quote made for it with the
  // customer as proposer. A fourth gets none of these.
  addHealthPolicies(seeds).forEach((policy, index) => {
    const { Id, HealthId, SubType: CoverType } = policy;
    if (index === 0) addCopy(seeds, 'Health', policy);
    if (index === 1) db.update('HealthPolicy', Id, { $pdf: 'policies/Health-policy.pdf' });
    if (index !== 2) return;
    const ProposerName = db.get('Contact', db.get('Lead', HealthId)?.ContactId)?.FullName;
    const quote = db.insert('HealthQuote', { HealthId, CoverType, ProposerName });
    db.update('HealthPolicy', Id, { HealthQuoteId: quote.Id });
  });
}

export default function insurance(seeds: Seeds) {
  const { db } = seeds;
  addLists(seeds);
  // Adds the detail record by type, under the same Id as the insurance and its lead. Types other
  // than these two get nothing here.
  for (const { Id, Type, SubType } of db.all('Insurance')) {
    const ids = { Id, LeadId: Id, InsuranceId: Id };
    if (Type === 'Term Insurance') db.insert('Term', { ...ids, Smoking: seeds.often(0.3) });
    if (Type !== 'Other Insurance') continue;
    // About half of the other insurances have a KYC file listed; the rest have an empty list.
    const KycFile = seeds.often(0.5) ? [{ FileName: 'PAN card.pdf', CreatedAt: seeds.daysAgo(2) }] : [];
    db.insert('OtherInsurance', { ...ids, Type: SubType, KycFile });
  }
  addApplications(seeds);
  addSources(seeds);
}
