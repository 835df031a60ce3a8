import type { Seeds } from '../engine/seeds';
import { productRecords } from './leads.products';
import { userOf } from './users';

export const after = ['finance'];

const home = {
  Ownership: 'Rent',
  StayWithFamilyOrFriends: 'Family',
  Address: '14/2, Lake View Road, West Mambalam',
  Landmark: 'Near the post office',
  Pincode: 600_033,
  YearsStayAddr: 4,
  YearsStayCity: 12,
};

/** What each step of the details wizard stores. */
const sections = [
  {
    Education: 'Graduate',
    FatherName: 'Sundar Krishnan',
    MotherName: 'Lalitha Sundar',
    Purpose: 'House repair',
  },
  { PresentAddress: home },
  { PermAddress: home },
  {
    CompanyDetails: {
      Address: '1, Sardar Patel Road, Guindy',
      Pincode: 600_032,
      CurrWorkExp: 5,
      TotWorkExp: 9,
    },
  },
];

/** Product and status; of a loan also its kind, and how many steps of its details are done. */
const applied: [product: string, status: string, kind?: string, done?: number][] = [
  ['Loan', 'Open', 'Personal', 1],
  ['Credit Card', 'Login'],
  ['Motor Insurance', 'Open'],
  ['Mutual Fund', 'Kyc Pending'],
  ['Loan', 'Rejected', 'Personal', 1],
  ['Loan', 'Followup', 'Personal', 2],
  ['Health Insurance', 'Quotes Sent'],
  ['Loan', 'Underwriting', 'Home', 4],
  ['CreditFix', 'Open'],
  ['Loan', 'Interested', 'Personal', 3],
  ['Life Insurance', 'Docs Collected'],
  ['Loan', 'Pending Documents', 'Personal', 4],
  ['Equity', 'Followup'],
  ['Bonds', 'Interested'],
  ['Term Insurance', 'Call Back'],
  ['Travel Insurance', 'Not Interested'],
  ['Other Insurance', 'Open'],
  ['GroupTermLife', 'Enquiry'],
  ['Plots', 'Site Visit Planned'],
  ['Loan', 'Not Interested', 'Business', 0],
  ['Mutual Fund', 'Completed'],
  ['Credit Card', 'Declined'],
  ['Loan', 'Approved', 'Property', 4],
  ['Credit Card', 'Completed'],
];

/** With the loan that she has already, the customer with the high score gets 25 applications. */
export default function applications(seeds: Seeds) {
  const { db } = seeds;
  db.update('User', userOf(db, 'firstloan').Id, { $creditStory: 'clean' });

  const { Id: ReferrerId, ReferrerId: OwnerId } = userOf(db, 'highscore');
  const ContactId = db.find('Contact', { OwnerId: ReferrerId })?.Id;
  for (const [index, [ProductType, Status, SubType, done]] of applied.entries()) {
    const CreatedAt = seeds.daysAgo(22 + index * 5 + seeds.chance());
    const { Id: LeadId } = db.insert('Lead', {
      RefNo: `TW${seeds.digits(7)}`,
      OwnerId,
      ReferrerId,
      ContactId,
      Status,
      StatusReason: Status === 'Rejected' ? 'High Existing Obligations' : null,
      Vertical: db.find('ProductType', { Name: ProductType })?.Vertical,
      ProductType,
      ProductName: '',
      HasViewed: true,
      CreatedAt,
      UpdatedAt: CreatedAt,
    });
    const history = { LeadId, CreatedAt };
    db.insert('LeadHistory', {
      ...history,
      UserId: ReferrerId,
      Action: 'Insert',
      Value: { Status: 'Open', ProductType },
    });
    if (Status !== 'Open')
      db.insert('LeadHistory', { ...history, UserId: OwnerId, Action: 'Update', Value: { Status } });
    productRecords[ProductType]?.(seeds, { LeadId, Status, CreatedAt });
    if (!SubType) continue;
    db.update('Loan', LeadId, {
      SubType,
      RequestedAmt: seeds.amount(2, 8, 1) * (SubType === 'Personal' ? 100_000 : 500_000),
      Tenure: SubType === 'Personal' ? 4 : 10,
      CustDetails: Object.assign({}, ...sections.slice(0, done)),
    });
  }
}
