import type { Rec } from '../engine/records';
import type { Person, Seeds } from '../engine/seeds';
import type { Db } from '../engine/store';
import { planningCustomer } from './goals';
import { productRecords } from './leads.products';
import { addUser, userOf } from './users';

export const after = ['goals', 'insurance', 'people', 'hr'];

/** Customers of the partner who hold nothing yet. The second is not among her contacts. */
export const freshCustomers = { known: 'Abirami Sekar', withoutContact: 'Adhitya Menon' };

/** The partner's customer who has funds, a goal and a life policy, but no health cover. */
export const crossSellCustomer = (db: Db) =>
  db.get('Contact', db.find('MfGoalPlan', { Reason: 'Child Education' })?.ContactId)!;

type Somebody = Pick<Rec<'MfUser'>, 'FullName' | 'Mobile' | 'Email' | 'Pan'>;

/** An advisor opens such an account with the first sale. Nobody was referred, so it stands outside the team's tree. */
function openAccount(seeds: Seeds, $advisorId: unknown, { FullName, Mobile, Email, Pan }: Somebody) {
  const made = { ...seeds.person(), FullName, Mobile, Pan } as Person;
  return (
    seeds.db.find('User', { Mobile }) ?? addUser(seeds, { role: 'User', values: { Email, $advisorId } }, made)
  );
}

function sellPolicy(seeds: Seeds, { Id: ContactId, OwnerId }: Rec<'Contact'>, line: 'Health' | 'Life') {
  const { db } = seeds;
  const age = seeds.number(200, 360);
  const [Status, ProductType, CreatedAt] = ['Policy Issued', `${line} Insurance`, seeds.daysAgo(age + 6)];
  const { Id: LeadId } = db.insert('Lead', {
    RefNo: `TW${seeds.digits(7)}`,
    HasViewed: true,
    ReferrerId: OwnerId,
    OwnerId,
    ContactId,
    Status,
    Vertical: 'Insurance',
    ProductType,
    ProductName: '',
    CreatedAt,
    UpdatedAt: seeds.daysAgo(age),
  });
  productRecords[ProductType]?.(seeds, { LeadId, Status, CreatedAt });
  const life = db.get('Life', LeadId);
  db.update(`${line}Policy`, db.all(`${line}Policy`).at(-1)!.Id, {
    PolicyStart: seeds.daysAgo(age),
    PolicyExpiry: seeds.daysAgo(age - 365 * (life?.PolicyTerm ?? 1)),
    ...(life && { Premium: life.Premium, ProductName: life.ProductName, Status: 'Inforce' }),
  });
}

export default function workspaceCustomers(seeds: Seeds) {
  const { db } = seeds;
  const partner = userOf(db, 'partner');
  const contacts = db.where('Contact', { OwnerId: partner.Id });

  const { contact: planner } = planningCustomer(db);
  for (const contact of [planner, ...[22, 24, 36].map((at) => contacts[at]!)])
    sellPolicy(seeds, contact, 'Health');
  for (const contact of [planner, crossSellCustomer(db), ...[18, 24, 39, 50].map((at) => contacts[at]!)])
    sellPolicy(seeds, contact, 'Life');

  // These never paid an instalment. One was to be quarterly, and the investor of another has no account.
  const [quarterly, ...rejected] = db.where('MfSipReg', { Status: 'Bank Rejection' });
  if (quarterly)
    db.update('MfSipReg', quarterly.Id, { Periodicity: 'Quarterly', PeriodicityNorm: 'Quarterly' });
  const withoutAccount = rejected
    .map(({ MfFolioId }) => db.get('MfUser', db.get('MfFolio', MfFolioId)?.MfUserId))
    .findLast((investor) => investor?.ReferrerId === partner.Id);

  for (const investor of db.all('MfUser')) {
    if (investor.UserId || investor === withoutAccount) continue;
    db.update('MfUser', investor.Id, { UserId: openAccount(seeds, investor.ReferrerId, investor).Id });
  }
  for (const goal of db.all('MfGoalPlan')) {
    const CustomerUserId = db.find('MfUser', { Pan: goal.CustomerPan })?.UserId;
    db.update('MfGoalPlan', goal.Id, { CustomerUserId, UpdatedAt: goal.UpdatedAt });
  }

  const insured = (['Motor', 'Health', 'Life'] as const).flatMap((line) =>
    db.all(`${line}Policy`).map((policy) => (policy as Record<string, unknown>)[`${line}Id`]),
  );
  for (const LeadId of insured) {
    const contact = db.get('Contact', db.get('Lead', LeadId)?.ContactId);
    if (contact?.Mobile) openAccount(seeds, contact.OwnerId, contact);
  }

  const known = { ...seeds.person('F'), FullName: freshCustomers.known, Email: 'abirami.sekar@example.in' };
  const CreatedAt = seeds.daysAgo(420);
  db.insert('Contact', { ...known, Pincode: Number(known.Pincode), OwnerId: partner.Id, CreatedAt });
  const stranger = { ...seeds.person('M'), FullName: freshCustomers.withoutContact, Email: '' };
  for (const person of [known, stranger, ...contacts.slice(41, 45)]) openAccount(seeds, partner.Id, person);

  const quiet = userOf(db, 'quietpartner');
  for (let count = 0; count < 4; count += 1) {
    const person = seeds.person();
    db.insert('Contact', {
      ...person,
      Pincode: Number(person.Pincode),
      OwnerId: quiet.Id,
      CreatedAt: seeds.daysAgo(60 + count),
    });
    openAccount(seeds, quiet.Id, person);
  }
}
