import type { Rec } from '../engine/records';
import type { Seeds } from '../engine/seeds';
import { addLenderOffers } from './finance.offers';
import { addMotor, addVehicleModels, employerOf, productRecords } from './leads.products';

export const after = ['users', 'contacts', 'reference'];

/** Name, type, and the step of the application; a "-" in front marks the ones that end badly. */
const statuses: [string, string, string][] = [
  ['New', 'Common', 'Applied'],
  ['Open', 'Common', 'Applied'],
  ['Enquiry', 'Common', 'Applied'],
  ['Existing Customer', 'Common', 'Applied'],
  ['Call Back', 'Common', 'In Discussion'],
  ['Followup', 'Common', 'In Discussion'],
  ['RNR', 'Common', 'In Discussion'],
  ['No Response', 'Common', 'In Discussion'],
  ['Interested', 'Common', 'In Discussion'],
  ['Relook', 'Finance', 'In Discussion'],
  ['Quotes Sent', 'Insurance', 'In Discussion'],
  ['-Quote Rejected', 'Insurance', 'In Discussion'],
  ['Site Visit Planned', 'Real Estate', 'In Discussion'],
  ['Pending Documents', 'Common', 'Documents'],
  ['Docs Collected', 'Insurance', 'Documents'],
  ['Receviced Doucments', 'Finance', 'Documents'],
  ['Kyc Pending', 'Mutual Fund', 'Documents'],
  ['Under Process-KYC', 'Mutual Fund', 'Documents'],
  ['CAN Registerd', 'Mutual Fund', 'Documents'],
  ['Login', 'Common', 'Under Review'],
  ['Under Process-Log In', 'Mutual Fund', 'Under Review'],
  ['Field Verification', 'Common', 'Under Review'],
  ['RCU', 'Common', 'Under Review'],
  ['Underwriting', 'Common', 'Under Review'],
  ['Query Raised', 'Common', 'Under Review'],
  ['Payment Link Sent', 'Insurance', 'Under Review'],
  ['Payment Done', 'Insurance', 'Under Review'],
  ['-Api Error', 'Insurance', 'Under Review'],
  ['Approved', 'Common', 'Decision'],
  ['-Rejected', 'Common', 'Decision'],
  ['-Declined', 'Common', 'Decision'],
  ['-Could Not Process', 'Common', 'Decision'],
  ['-Not Interested', 'Common', 'Decision'],
  ['-Switch off/Invalid', 'Common', 'Decision'],
  ['-Cancelled', 'Common', 'Decision'],
  ['Booked', 'Real Estate', 'Decision'],
  ['Disbursed', 'Common', 'Completed'],
  ['Payout Approval', 'Finance', 'Completed'],
  ['Policy Issued', 'Insurance', 'Completed'],
  ['-Free Look', 'Insurance', 'Completed'],
  ['Registered', 'Real Estate', 'Completed'],
  ['Completed', 'Common', 'Completed'],
  ['Test Lead', 'Common', 'Completed'],
];

const reasons = [
  'Low Credit Score',
  'Income Not Sufficient',
  'Address Not Serviceable',
  'Documents Not Provided',
  'High Existing Obligations',
  'Company Not Listed',
  'Customer Changed Mind',
  'Got A Better Offer',
  'Duplicate Application',
  'Age Not Eligible',
];

const byVertical: Record<string, string[]> = {
  Finance: ['Open', 'New', 'Pending Documents', 'RNR', 'Approved', 'Rejected', 'Disbursed', 'Followup'],
  Insurance: ['Open', 'New', 'Quotes Sent', 'Followup', 'Docs Collected', 'Payment Done', 'Policy Issued'],
  'Real Estate': ['Open', 'Site Visit Planned', 'Booked', 'Booked'],
};
const employments = ['Salaried', 'Salaried', 'Self Employed Business Owner', 'Self Employed Professional'];
const mutualFund = ['New', 'Open', 'Kyc Pending', 'Under Process-KYC', 'Completed'];

const notes = [
  'Wants a call after 6 pm, at work until then.',
  'Comparing with his bank. Send the offer on WhatsApp.',
  'Referred by her brother. Documents are ready.',
  'Asked for the lowest premium, add-ons can wait.',
  'Prefers to talk in Tamil.',
  'Salary slips for two months still missing.',
  'Out of town until Monday.',
  '',
  '',
];

/** How often each product comes up in a partner's list; each is there at least once. */
const mix = [
  'Motor Insurance',
  'Loan',
  'Health Insurance',
  'Motor Insurance',
  'Credit Card',
  'Loan',
  'Mutual Fund',
  'Plots',
  'Life Insurance',
  'Motor Insurance',
  'Term Insurance',
  'CreditFix',
  'Loan',
  'Travel Insurance',
  'Equity',
  'Bonds',
  'Other Insurance',
  'GroupTermLife',
];

const projects: [string, string, string][] = [
  ['Lakeview Meadows', 'IndPlot', 'LM'],
  ['Green Acres Phase 2', 'IndPlot', 'GA'],
  ['Palm Grove Villas', 'Villa', 'PG'],
];

function addPlots(seeds: Seeds) {
  const { db } = seeds;
  for (const [ProjectName, ProjectType, code] of projects) {
    const { Id: RealEstateProjId } = db.insert('RealEstateLayout', { ProjectName });
    for (let index = 0; index < 24; index += 1) {
      const SqFt = seeds.pick([600, 800, 1000, 1200, 1500, 2400]);
      const CostPerSqFt = seeds.amount(900, 2400, 50);
      db.insert('Plot', {
        PlotNo: `${code}-${String(index + 1).padStart(2, '0')}`,
        ProjectType,
        Type: index % 6 === 0 ? 'Corner' : 'Regular',
        Status: 'Available',
        SqFt,
        CostPerSqFt,
        LandCost: SqFt * CostPerSqFt,
        RegFee: Math.round(SqFt * CostPerSqFt * 0.07),
        DocumentFee: 15_000,
        CornerFee: index % 6 === 0 ? 50_000 : 0,
        RealEstateProjId,
      });
    }
  }
}

function bookPlots(seeds: Seeds, LeadId: string, count: number) {
  const { db } = seeds;
  let project = {};
  for (let index = 0; index < count; index += 1) {
    const plot = seeds.pick(db.where('Plot', { Status: 'Available', ...project }));
    project = { RealEstateProjId: plot.RealEstateProjId };
    const BookingDate = seeds.daysAgo(seeds.number(1, 40));
    db.update('Plot', plot.Id, { Status: 'Booked', BookingDate });
    const FileName = `${seeds.id()}_Agreement.pdf`;
    db.insert('LeadPlot', {
      LeadId,
      PlotId: plot.Id,
      Status: 'Booked',
      Remarks: 'Token paid',
      Docs: index ? [] : [{ FileName, CreatedAt: BookingDate }],
    });
  }
}

export default function leads(seeds: Seeds) {
  const { db } = seeds;
  statuses.forEach(([text, Type, StatusGroup], index) => {
    const Neg = text.startsWith('-');
    const Name = Neg ? text.slice(1) : text;
    db.insert('LeadStatus', { Name, Type, StatusGroup, Neg, Level: index + 1, ExactLevel: (index + 1) * 10 });
  });
  for (const Name of reasons)
    db.insert('LeadStatusReason', { Name, Slug: Name.toLowerCase().replaceAll(' ', '-') });
  const sources = ['Referral', 'Website', 'Walk In', 'Campaign', 'Mobile App'].map(
    (Name) => db.insert('Source', { Name, Status: true }).Id,
  );
  addVehicleModels(seeds);
  addPlots(seeds);
  addLenderOffers(seeds);
  const verticals = new Map(db.all('ProductType').map(({ Name, Vertical }) => [Name, Vertical ?? '']));
  const telecaller = db.find('User', { Role: 'TC' });
  const executive = db.find('User', { Role: 'SE' });

  interface Wish {
    product: string;
    status?: string;
    age?: number;
    contact?: Rec<'Contact'>;
    parent?: string;
  }

  function addLead(referrer: Rec<'User'>, contact: Rec<'Contact'>, wish: Wish) {
    const { product: ProductType } = wish;
    const Vertical = verticals.get(ProductType) ?? '';
    const usual = ProductType === 'Mutual Fund' ? mutualFund : (byVertical[Vertical] ?? ['Open']);
    const Status = wish.status ?? seeds.pick(usual);
    // Newer leads are more frequent, as in a list that grows.
    const age = wish.age ?? seeds.chance() ** 2 * 150;
    const CreatedAt = seeds.daysAgo(age);
    const lead = db.insert('Lead', {
      RefNo: `TW${seeds.digits(7)}`,
      ParentId: wish.parent,
      HasViewed: true,
      SourceId: seeds.pick(sources),
      ReferrerId: referrer.Id,
      OwnerId: (seeds.often(0.6) ? executive : referrer)?.Id ?? referrer.Id,
      TcallerId: seeds.often(0.5) ? telecaller?.Id : null,
      ContactId: contact.Id,
      Status,
      StatusReason: Status === 'Rejected' ? seeds.pick(reasons) : null,
      Vertical,
      ProductType,
      ProductName: '',
      Description: seeds.pick(notes),
      RefProfile: { UtmSource: seeds.pick(['whatsapp', 'facebook', 'direct']) },
      CreatedAt,
      UpdatedAt: seeds.daysAgo(age * seeds.chance()),
    });
    const history = { LeadId: lead.Id, UserId: referrer.Id };
    db.insert('LeadHistory', {
      ...history,
      Action: 'Insert',
      Value: { Status: 'Open', ProductType },
      CreatedAt,
    });
    if (Status !== 'Open') {
      const UserId = lead.TcallerId ?? referrer.Id;
      const changed = { Action: 'Update', Value: { Status }, CreatedAt: lead.UpdatedAt };
      db.insert('LeadHistory', { ...history, UserId, ...changed });
    }
    return { LeadId: lead.Id, Status, CreatedAt };
  }

  function addWithProduct(referrer: Rec<'User'>, contact: Rec<'Contact'>, wish: Wish) {
    const place = addLead(referrer, contact, wish);
    productRecords[wish.product]?.(seeds, place);
    if (place.Status === 'Booked') bookPlots(seeds, place.LeadId, seeds.number(1, 2));
    return place;
  }

  for (const { Id } of db.all('Contact')) {
    // People as the app's own choices describe them.
    const EmploymentType = seeds.pick(employments);
    const work = EmploymentType === 'Salaried' ? { Employer: employerOf(seeds) } : {};
    db.update('Contact', Id, { EmploymentType, CreditCard: 'No', ...work });
  }

  const partner = db.find('User', { Mobile: '9000000007' }) as Rec<'User'>;
  const customers = db.where('Contact', { OwnerId: partner.Id });
  const customer = (index: number) => customers[index % customers.length] as Rec<'Contact'>;
  for (let index = 0; index < 72; index += 1) {
    addWithProduct(partner, customer(index), { product: mix[index % mix.length] as string });
  }

  // Issued policies in every state of their term, and one that is being renewed.
  for (const endsIn of [220, 52, -4]) {
    const wish = { product: 'Motor Insurance', status: 'Policy Issued', age: 365 - endsIn };
    addMotor(seeds, addLead(partner, customer(seeds.number(0, 60)), wish), { endsIn, type: 'Pvt Car' });
  }
  const expiring = addLead(partner, customer(3), {
    product: 'Motor Insurance',
    status: 'Policy Issued',
    age: 354,
  });
  addMotor(seeds, expiring, { endsIn: 11, type: 'Pvt Car' });
  const policy = db.find('MotorPolicy', { LeadId: expiring.LeadId });
  const motor = db.get('Motor', expiring.LeadId);
  const renewal = addLead(partner, customer(3), {
    product: 'Motor Insurance',
    status: 'Quotes Sent',
    age: 0.2,
    parent: expiring.LeadId,
  });
  addMotor(seeds, renewal, {
    type: 'Pvt Car',
    prevExpiry: policy?.PolicyExpiry ?? undefined,
    vehicleModelId: motor?.VehicleModelId ?? undefined,
    regNo: motor?.RegNo ?? undefined,
  });
  if (policy) db.update('MotorPolicy', policy.Id, { RenewalMotorId: renewal.LeadId });

  for (const seller of db.all('User')) {
    if (seller.Id === partner.Id) continue;
    const own = db.where('Contact', { OwnerId: seller.Id });
    const count = Math.min(own.length, seeds.number(3, 9));
    for (let index = 0; index < count; index += 1) {
      addWithProduct(seller, own[index] as Rec<'Contact'>, { product: seeds.pick(mix) });
    }
  }

  // Customers who applied by themselves; their partner looks after them.
  for (const applicant of db.all('User')) {
    if (!['User', 'Consumer'].includes(applicant.Role ?? '') || !applicant.Mobile) continue;
    const { FullName, Mobile, Email } = applicant;
    const contact = db.insert('Contact', { FullName, Mobile, Email, OwnerId: applicant.Id });
    for (const product of ['Loan', 'Credit Card']) {
      const { LeadId } = addWithProduct(applicant, contact, { product, status: 'Open' });
      db.update('Lead', LeadId, { OwnerId: applicant.ReferrerId });
    }
  }
}
