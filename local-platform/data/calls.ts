import type { Draft, Rec } from '../engine/records';
import type { Seeds } from '../engine/seeds';
import { answered } from './credit';
import { addMotor, employerOf, productRecords } from './leads.products';
import { addUser, userOf } from './users';

export const after = ['people', 'motor'];

/** How many of the telecaller's 120 campaign calls stand in each status. */
const callStatuses = {
  Pending: 42,
  Skip: 6,
  'Not Interested': 16,
  Callback: 8,
  Interested: 12,
  RNR: 10,
  'Not Reachable': 5,
  'Switch Off': 4,
  'Not Eligible': 4,
  Followup: 5,
  DND: 3,
  'Line Busy': 3,
  Login: 2,
};

/** A person whom two campaigns call. */
export const calledTwice = '9840012345';

const campaigns = [
  ['Festive Personal Loans', 'From 10.5% a year, with no processing fee until the end of the month.'],
  ['Home Loan Transfers', 'Ask for the present rate and the balance. A top-up is possible.'],
  ['Shop Owners', 'Working capital without security, for shops older than three years.'],
];

const templates = [
  [
    'Missed you',
    'Hello, this is {{FullName}} from Talvo. I tried to reach you about your loan. When may I call again?',
  ],
  [
    'Documents needed',
    'Please keep your PAN, Aadhaar and the salary slips of three months ready. {{FullName}}, Talvo',
  ],
  [
    'Thank you',
    '{{FullName}} here: thank you for your time. For any question, call Talvo and ask for {{FullName}}.',
  ],
  ['Office hours', 'Talvo is open from Monday to Saturday, 9:30 am to 6:30 pm.'],
];

function addCampaigns(seeds: Seeds) {
  const { db } = seeds;
  const leader = userOf(db, 'tl');
  const drives = campaigns.map(([Name, Notes]) => db.insert('Tcampaign', { Name, Notes }).Id);
  for (const [Name, Text] of templates) db.insert('RuzuraroTemplate', { Name, Type: 'Sms', Text });

  function addCall(TcallerId: string, Status: string, known: Draft<'Tcontact'> = {}) {
    const { FullName, Email, Mobile, District, Pincode } = seeds.person();
    const CreatedAt = seeds.daysAgo(29);
    const contact = db.insert('Tcontact', {
      FullName,
      Email,
      Mobile,
      City: District,
      Pincode: Number(Pincode),
      Profession: seeds.pick(['Salaried', 'Shop owner', 'Doctor', 'Teacher']),
      CampaignId: seeds.pick(drives),
      OwnerId: leader.Id,
      AssigneeId: TcallerId,
      CreatedAt,
      ...known,
    });
    const agreed = Status === 'Callback' || Status === 'Followup';
    db.insert('Ruzuraro', {
      TcontactId: contact.Id,
      TcallerId,
      Status,
      ProductType: 'Loan',
      Notes: agreed ? seeds.pick(['In a meeting', 'Wants to ask at home first']) : null,
      CallbackAt: agreed ? seeds.daysAgo(-seeds.number(1, 4)) : null,
      CreatedAt,
      UpdatedAt: seeds.daysAgo(0.1 + seeds.chance() * 28),
    });
  }

  const twice: Record<string, string | undefined> = { Pending: drives[0], RNR: drives[1] };
  for (const [Name, count] of Object.entries(callStatuses)) {
    db.insert('RuzuraroStatus', { Name });
    for (let index = 0; index < count; index += 1) {
      const CampaignId = index === 0 && twice[Name];
      const known = CampaignId ? { CampaignId, FullName: 'Gopal Varma', Mobile: calledTwice } : {};
      addCall(userOf(db, 'tc').Id, Name, known);
    }
  }
  const colleague = addUser(seeds, { role: 'TC', under: 'tl' });
  for (let index = 0; index < 15; index += 1) addCall(colleague.Id, seeds.pick(Object.keys(callStatuses)));
}

const houses = ['SUNDARAM', 'KAVERI', 'BHARAT', 'KUMARAN', 'DECCAN', 'MALABAR', 'NILGIRI', 'COROMANDEL'];
const trades = [
  ['TEXTILES', 'Textiles'],
  ['ELECTRONICS', 'Electronics'],
  ['STORES', 'Retail'],
  ['SOFTWARE', 'IT Services'],
  ['LOGISTICS', 'Transport'],
  ['PHARMA', 'Health Care'],
];

function addCompanies(seeds: Seeds) {
  const { db } = seeds;
  const lenders = db.all('ProductInstitution').map(({ Name }) => Name);
  const employers = new Set(db.all('Contact').flatMap(({ Employer }) => Employer?.toUpperCase() || []));
  const names = [
    ...houses.flatMap((house) => trades.map(([trade, Industry]) => [`${house} ${trade} LIMITED`, Industry])),
    ...[...employers].map((name) => [name, 'Services']),
  ];
  for (let index = 0; index < 200; index += 1) {
    const [CompanyName, Industry] = names[index % names.length] ?? [];
    const listed = seeds.often(0.85);
    db.insert('LoanBankCompanies', {
      CompanyCode: `C${seeds.digits(6)}`,
      CompanyName,
      Industry,
      BusinessType: seeds.pick(['Public', 'Private']),
      Institution: lenders[index % lenders.length],
      Category: seeds.pick(['Super A', 'CAT A', 'CAT B', 'CAT C']),
      CategoryOne: seeds.pick(['Elite', 'Preferred', 'Open Market']),
      Status: listed ? 'Listed' : 'Delisted',
      StatusOne: listed ? 'Active' : 'On Hold',
      Reason: listed ? 'Yearly review passed' : 'Salaries paid late',
      FileUpdated: seeds.dayAgo(seeds.number(5, 90)),
    });
  }
}

function addLead(seeds: Seeds, owner: Rec<'User'>, age: number, values: Draft<'Lead'> & { Status: string }) {
  const { db } = seeds;
  const CreatedAt = seeds.daysAgo(age);
  const { Status, ProductType } = values;
  const { Id: LeadId } = db.insert('Lead', {
    RefNo: `TW${seeds.digits(7)}`,
    HasViewed: true,
    OwnerId: owner.Id,
    ReferrerId: owner.Id,
    ProductName: '',
    CreatedAt,
    UpdatedAt: CreatedAt,
    ...values,
  });
  db.insert('LeadHistory', {
    LeadId,
    UserId: owner.Id,
    Action: 'Insert',
    Value: { Status, ProductType },
    CreatedAt,
  });
  return { LeadId, Status, CreatedAt };
}

/** More than a page of new enquiries, beside the leads of others that the telecaller calls. */
function addEnquiries(seeds: Seeds) {
  const { db } = seeds;
  const caller = userOf(db, 'tc');
  for (let index = 0; index < 34; index += 1) {
    const { Pincode, ...person } = seeds.person();
    const contact = db.insert('Contact', {
      ...person,
      Pincode: Number(Pincode),
      EmploymentType: 'Salaried',
      Employer: employerOf(seeds),
      OwnerId: caller.Id,
    });
    const place = addLead(seeds, caller, 2 + index * 0.75, {
      Status: 'New',
      Vertical: 'Finance',
      ProductType: 'Loan',
      ContactId: contact.Id,
      TcallerId: caller.Id,
    });
    productRecords.Loan?.(seeds, place);
    if (index % 5) continue;
    const { LeadId, CreatedAt } = place;
    const [FirstName = '', SurName = ''] = person.FullName.split(' ');
    const about = { FirstName, SurName, Mobile: person.Mobile, Pan: person.Pan };
    const { request, scores } = answered(seeds, about, 'usual', 'Experian', new Date(CreatedAt));
    const asked = db.insert('ExpReq', { ...request, CreditReportId: LeadId, OwnerId: caller.Id, CreatedAt });
    db.insert('CreditReport', { ...about, ...scores, Id: LeadId, LeadId, ExpReqId: asked.Id, CreatedAt });
  }
}

/** In how many days the partner's further policies end, and how the renewal of some of them stands. */
const endings = [-12, 2, 5, 8, 14, 17, 20, 23, 26, 29, 33, 38, 44, 49, 57, 63, 68, 72, 77, 81, 85, 88];
const renewals: Record<number, string> = {
  5: 'Policy Issued',
  8: 'Payment Link Sent',
  17: 'Quote Sent',
  23: 'Not Interested',
  29: 'In Progress',
  44: 'Pending',
};

function addPolicy(seeds: Seeds, seller: Rec<'User'>, endsIn: number) {
  const { db } = seeds;
  const customer = seeds.pick(db.where('Contact', { OwnerId: seller.Id }));
  const lead = { Vertical: 'Insurance', ProductType: 'Motor Insurance', ContactId: customer.Id };
  const sold = addLead(seeds, seller, 365 - endsIn, { ...lead, Status: 'Policy Issued' });
  addMotor(seeds, sold, { endsIn: endsIn + 0.5 });
  const policy = db.find('MotorPolicy', { LeadId: sold.LeadId }) as Rec<'MotorPolicy'>;
  // Policies that were entered by hand may lack the sum.
  if (endsIn === 14) db.update('MotorPolicy', policy.Id, { Premium: null });

  const Status = renewals[endsIn];
  if (!Status) return;
  const motor = db.get('Motor', sold.LeadId);
  const renewal = addLead(seeds, seller, seeds.number(12, 25), { ...lead, Status, ParentId: sold.LeadId });
  addMotor(seeds, renewal, {
    type: motor?.Type ?? undefined,
    endsIn: endsIn + 365,
    prevExpiry: policy.PolicyExpiry ?? undefined,
    vehicleModelId: motor?.VehicleModelId ?? undefined,
    regNo: motor?.RegNo ?? undefined,
  });
  db.update('MotorPolicy', policy.Id, { RenewalMotorId: renewal.LeadId });
}

/** Further statuses of a lead, each on the step of one that is there. */
const leadStatuses = {
  Busy: 'RNR',
  Callback: 'Call Back',
  Pending: 'Open',
  'In Progress': 'Interested',
  'Quote Sent': 'Quotes Sent',
};

export default function calls(seeds: Seeds) {
  const { db } = seeds;
  for (const [Name, beside] of Object.entries(leadStatuses)) {
    if (db.find('LeadStatus', { Name })) continue;
    db.insert('LeadStatus', { ...db.find('LeadStatus', { Name: beside }), Id: seeds.id(), Name });
  }
  addCampaigns(seeds);
  addEnquiries(seeds);
  addCompanies(seeds);
  for (const endsIn of endings) addPolicy(seeds, userOf(db, 'partner'), endsIn);
  for (const endsIn of [9, 27, 65]) addPolicy(seeds, userOf(db, 'bl'), endsIn);
}
