import { today } from '../engine/clock';
import type { Draft, Rec } from '../engine/records';
import type { Seeds } from '../engine/seeds';
import { photoOf } from './chat';
import { addReport, nameOf } from './credit';
import { userOf } from './users';

export const after = ['people'];

/** Category, the lowest yield in hundredths, ratings, and issuers. */
const bondKinds: [string, number, string[], string[]][] = [
  [
    'HIGH_YIELD',
    1020,
    ['A', 'A-', 'BBB+'],
    ['Kaveri Microfinance', 'Deccan Gold Loans', 'Nilgiri Vehicle Finance'],
  ],
  [
    'HIGH_RATED',
    760,
    ['AAA', 'AA+', 'AA'],
    ['Bharat Grid Finance', 'Konkan Housing Finance', 'Eastern Ports'],
  ],
  ['GOVT', 650, ['Sovereign'], ['Government of India', 'Tamil Nadu SDL', 'Karnataka SDL']],
  [
    'STATE_GUARANTEED',
    840,
    ['AA (CE)', 'A+ (CE)'],
    ['Southern Power Distribution', 'State Roads Corporation'],
  ],
];

function addBonds(seeds: Seeds) {
  const year = Number(today().slice(0, 4));
  for (let round = 0; round < 250; round += 1) {
    for (const [Category, lowest, ratings, issuers] of bondKinds) {
      const coupon = seeds.amount(lowest, lowest + 150, 5);
      const isPublic = Category === 'GOVT';
      seeds.db.insert('AvailableBonds', {
        ISIN: isPublic
          ? `IN00${seeds.digits(8)}`
          : `INE${seeds.digits(3)}${seeds.capitals(1)}${seeds.digits(5)}`,
        SecurityDescription: `${(coupon / 100).toFixed(2)}% ${seeds.pick(issuers)} ${year + seeds.number(2, 15)}`,
        FaceValue: isPublic ? 100 : seeds.pick([1000, 100_000]),
        IPFrequency: isPublic ? 'Half Yearly' : seeds.pick(['Monthly', 'Quarterly', 'Yearly']),
        Ratings: seeds.pick(ratings),
        QuantumLakhs: seeds.pick([1, 2, 5, 10]),
        Yield: (coupon + seeds.number(-20, 40)) / 100,
        IsYTC: !isPublic && seeds.often(0.2),
        Category,
      });
    }
  }
}

/** Beyond the large cities, every sixth place has no lender. */
function addServedPlaces(seeds: Seeds) {
  const { db } = seeds;
  const places = new Set(db.all('ContPincode').map(({ Pincode }) => String(Pincode)));
  for (const [index, Pincode] of [...places].entries()) {
    if (index % 6 === 5 || db.find('BankServiceablePincode', { Pincode })) continue;
    for (const { Slug: CompanyName } of db.all('LoanProduct')) {
      if (seeds.often(0.5)) db.insert('BankServiceablePincode', { CompanyName, Pincode });
    }
  }
}

/** A lead with its `Finance`; it gives the identifiers of the product record to come. */
function addLead({ db }: Seeds, lead: Draft<'Lead'>) {
  const { Id, ProductType, Status, ReferrerId, CreatedAt } = db.insert('Lead', lead);
  db.insert('Finance', { Id, LeadId: Id, ProductType, ProductName: '' });
  db.insert('LeadHistory', {
    LeadId: Id,
    UserId: ReferrerId,
    Action: 'Insert',
    Value: { Status, ProductType },
    CreatedAt,
  });
  return { Id, LeadId: Id, FinanceId: Id };
}

/** A customer with a credit report and a personal loan that was just applied for. */
function addApplicant(seeds: Seeds, user: Rec<'User'>, story: 'clean' | 'late', MonthlyIncome: number) {
  const { db } = seeds;
  const { Id: OwnerId, FullName, Mobile, Email } = user;
  const profile = db.find('Profile', { UserId: OwnerId });
  const Pan = db.find('Kyc', { UserId: OwnerId })?.Pan;
  const work = { EmploymentType: 'Salaried', Employer: 'Ashok Leyland', MonthlyIncome };
  const person = { FullName, Mobile, Email, Pan, DoB: profile?.DoB, Pincode: Number(profile?.Pincode) };
  const contact = db.insert('Contact', { OwnerId, ...person, ...work });
  addReport(seeds, { ...nameOf(FullName), UserId: OwnerId, OwnerId, Mobile }, story, OwnerId);
  const CreatedAt = seeds.daysAgo(seeds.number(12, 20));
  const ids = addLead(seeds, {
    RefNo: `TW${seeds.digits(7)}`,
    OwnerId: user.ReferrerId,
    ReferrerId: OwnerId,
    ContactId: contact.Id,
    Status: 'Open',
    Vertical: 'Finance',
    ProductType: 'Loan',
    ProductName: '',
    HasViewed: true,
    CreatedAt,
    UpdatedAt: CreatedAt,
  });
  const wish = { SubType: 'Personal', RequestedAmt: 450_000, Tenure: 4, ExistingEMI: 8000 };
  db.insert('Loan', { ...ids, ...wish, ModeOfSalaryCredit: 'bankAccount' });
}

/** One loan, card and fund of the partner get their papers, and the loan a copy that shares them. */
function addPapers(seeds: Seeds) {
  const { db, files } = seeds;
  const ReferrerId = userOf(db, 'partner').Id;
  const [loan, card, fund] = ['Loan', 'Credit Card', 'Mutual Fund'].map((ProductType) =>
    db.find('Lead', { ReferrerId, ProductType }),
  );
  if (!loan || !card || !fund) return;
  const scan = { type: 'image/svg+xml', body: Buffer.from(photoOf('PAN card')) };
  for (const folder of [`loan/${loan.Id}`, `creditcard/${card.Id}`, `mutualfund/${fund.Id}`]) {
    files.put(`chat/${folder}/pan.jpg`, scan);
  }
  // The store answers any PDF with a sample.
  const paper = (FileName: string, DocType?: string) => ({ FileName, DocType, CreatedAt: seeds.daysAgo(3) });
  const identity = { KycFile: [paper('pan.jpg'), paper('aadhaar.pdf')], PaySlip: [paper('payslip.pdf')] };
  db.update('CreditCard', card.Id, { ...identity, BankStatement: [paper('statement.pdf')] });
  db.update('MutualFund', fund.Id, {
    MutualDocs: [paper('pan.jpg', 'Pan'), paper('aadhaar.pdf', 'Aadhaar')],
  });

  const folder = `chat/loan/${loan.Id}`;
  const table = Buffer.from('Entry\tAmount\nSalary\t62000\nRent\t-14000\nCard bill\t-9400\n');
  files.put(`${folder}/statement.xls`, { type: 'application/vnd.ms-excel', body: table });
  const letter = Buffer.from(String.raw`{\rtf1 We confirm that the applicant is on our permanent staff.}`);
  files.put(`${folder}/employer letter.doc`, { type: 'application/msword', body: letter });
  const stored = db.update('Loan', loan.Id, {
    ...identity,
    BankStatement: [paper('statement.xls')],
    Additional: [paper('employer letter.doc')],
  });

  const { Id: ParentId, ...same } = loan;
  const ids = addLead(seeds, {
    ...same,
    ParentId,
    RefNo: `TW${seeds.digits(7)}`,
    Status: 'Open',
    StatusReason: null,
  });
  db.insert('Loan', { ...stored, ...ids, Institution: null, AppnNo: null });
}

export default function finance(seeds: Seeds) {
  const { db } = seeds;
  db.insert('ProductInstitution', { Name: 'Other', Slug: 'Other' });
  addBonds(seeds);
  addServedPlaces(seeds);
  addPapers(seeds);
  addApplicant(seeds, userOf(db, 'highscore'), 'clean', 65_000);
  addApplicant(seeds, userOf(db, 'lowscore'), 'late', 28_000);
}
