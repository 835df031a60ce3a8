import type { Seeds } from '../engine/seeds';

/** What a new lead gets beside its own fields: the place for its product records and who holds them. */
interface ProductPlace {
  LeadId: string;
  Status: string;
  CreatedAt: string;
}

const employers = [
  'Infosys Limited',
  'Tata Consultancy Services',
  'Ashok Leyland',
  'Apollo Hospitals',
  'Sundaram Textiles',
  'State Transport Corporation',
  'Bharat Electronics',
  'Kumaran Stores',
];
export const employerOf = (seeds: Seeds) => seeds.pick(employers);

/** The lowest and the highest amount, and the tenures in years. */
const loanAmounts: Record<string, [number, number, number[]]> = {
  Personal: [100_000, 1_500_000, [2, 3, 4, 5]],
  Business: [500_000, 5_000_000, [3, 4, 5]],
  Home: [1_800_000, 9_500_000, [15, 20, 25]],
  Property: [1_000_000, 7_500_000, [10, 15]],
  Car: [350_000, 1_400_000, [4, 5, 7]],
  Education: [400_000, 2_500_000, [5, 7, 10]],
  Gold: [50_000, 600_000, [1, 2]],
};

const lenders = [
  'Hdfc Bank Ltd',
  'Icici Bank',
  'Axis Bank',
  'Idfc First Bank Limited',
  'Bajaj Finance Limited',
];

/** Make, model, variant, engine and fuel by vehicle type. */
const vehicles: Record<string, [string, string, string, number, string][]> = {
  'Pvt Car': [
    ['Maruti Suzuki', 'Swift', 'VXi', 1197, 'Petrol'],
    ['Hyundai', 'i20', 'Sportz', 1197, 'Petrol'],
    ['Tata', 'Nexon', 'XZ Plus', 1497, 'Diesel'],
    ['Honda', 'City', 'ZX', 1498, 'Petrol'],
    ['Mahindra', 'XUV300', 'W8', 1497, 'Diesel'],
  ],
  'Two Wheeler': [
    ['Honda', 'Activa 6G', 'Deluxe', 109, 'Petrol'],
    ['TVS', 'Jupiter', 'ZX', 109, 'Petrol'],
    ['Royal Enfield', 'Classic 350', 'Halcyon', 349, 'Petrol'],
  ],
  'Commercial Vehicle': [
    ['Tata', 'Ace Gold', 'CNG', 694, 'CNG'],
    ['Ashok Leyland', 'Dost', 'Strong', 1478, 'Diesel'],
  ],
};

export function addVehicleModels({ db }: Seeds): void {
  for (const [Make, Model, Variant, CubicCapacity, FuelType] of Object.values(vehicles).flat()) {
    db.insert('VehicleModel', { Make, Model, Variant, CubicCapacity, FuelType });
  }
}

const isSent = (status: string) => !['New', 'Open', 'RNR', 'Enquiry', 'Followup'].includes(status);

function finance(seeds: Seeds, place: ProductPlace, ProductType: string) {
  const { LeadId } = place;
  seeds.db.insert('Finance', { Id: LeadId, LeadId, ProductType, ProductName: '' });
  return { Id: LeadId, LeadId, FinanceId: LeadId };
}

function insurance(seeds: Seeds, place: ProductPlace, Type: string, SubType = '') {
  const { LeadId } = place;
  seeds.db.insert('Insurance', { Id: LeadId, LeadId, Type, SubType, ProductType: Type });
  return { Id: LeadId, LeadId, InsuranceId: LeadId };
}

function addLoan(seeds: Seeds, place: ProductPlace) {
  const { db } = seeds;
  const ids = finance(seeds, place, 'Loan');
  const SubType = seeds.pick(['Personal', 'Personal', 'Home', 'Business', ...Object.keys(loanAmounts)]);
  const [lowest, highest, tenures] = loanAmounts[SubType] as [number, number, number[]];
  const RequestedAmt = seeds.amount(lowest, highest, 10_000);
  const Tenure = seeds.pick(tenures);
  const Institution = isSent(place.Status) ? seeds.pick(lenders) : null;
  db.insert('Loan', {
    ...ids,
    SubType,
    RequestedAmt,
    Tenure,
    Institution,
    AppnNo: Institution && `LN${seeds.digits(8)}`,
    Process: 'Fresh',
    ModeOfSalaryCredit: 'bankAccount',
    ExistingEMI: seeds.often(0.4) ? seeds.amount(3000, 22_000, 500) : 0,
    CustDetails: { Purpose: seeds.pick(['House repair', 'Wedding', 'Education', 'Working capital']) },
  });
  if (place.Status !== 'Disbursed') return;
  db.insert('Disbursement', {
    LoanId: ids.LeadId,
    Institution,
    DisbDate: seeds.daysAgo(seeds.number(1, 20)),
    LoanAccNo: seeds.digits(12),
    Amount: Math.round(RequestedAmt * 0.9),
    InterestRate: seeds.number(84, 155) / 10,
    Tenure,
    ProductName: `${SubType} Loan`,
    PaymentDone: true,
  });
}

interface MotorOptions {
  type?: string;
  /** Days until an issued policy ends; negative once it has. */
  endsIn?: number;
  prevExpiry?: string;
  vehicleModelId?: string;
  regNo?: string;
}

export function addMotor(seeds: Seeds, place: ProductPlace, options: MotorOptions = {}): void {
  const { db } = seeds;
  const Type = options.type ?? seeds.pick(['Pvt Car', 'Pvt Car', 'Two Wheeler', 'Commercial Vehicle']);
  const ids = insurance(seeds, place, 'Motor Insurance', Type);
  const [, model] = seeds.pick(vehicles[Type] ?? []);
  const vehicle = db.get('VehicleModel', options.vehicleModelId) ?? db.find('VehicleModel', { Model: model });
  const RegNo =
    options.regNo ??
    `${seeds.pick(['TN', 'TN', 'KA', 'KL'])}${seeds.pick(['01', '09', '10', '22'])}${seeds.capitals(2)}${seeds.digits(4)}`;
  db.insert('Motor', {
    ...ids,
    Type,
    SubType: seeds.pick(['1OD_1TP', '1OD_1TP', '0OD_1TP']),
    RegNo,
    ChassisNumber: `MA3${seeds.capitals(4)}${seeds.digits(10)}`,
    EngineNumber: `${seeds.capitals(3)}${seeds.digits(7)}`,
    FuelType: vehicle?.FuelType,
    VehicleModelId: vehicle?.Id,
    PrevExpiry: options.prevExpiry ?? seeds.daysAgo(-seeds.number(2, 60)),
  });
  if (place.Status !== 'Policy Issued') return;
  const OdPremium = seeds.amount(1800, 14_000, 10);
  const TpPremium = Type === 'Two Wheeler' ? 714 : Type === 'Pvt Car' ? 3416 : 16_049;
  const endsIn = options.endsIn ?? seeds.number(100, 350);
  const policy = db.insert('MotorPolicy', {
    MotorId: ids.LeadId,
    LeadId: ids.LeadId,
    RegNo,
    PolicyNum: `OG-26-${seeds.digits(4)}-${seeds.digits(8)}`,
    PolicyStart: seeds.daysAgo(365 - endsIn),
    PolicyExpiry: seeds.daysAgo(-endsIn),
    OdPremium,
    TpPremium,
    Premium: Math.round((OdPremium + TpPremium) * 1.18),
    ProductName: 'Comprehensive',
    SubType: { 'Pvt Car': 'Car', 'Two Wheeler': 'Bike' }[Type] ?? 'Commercial',
    Insurer: seeds.pick(['Bajaj Allianz', 'HDFC Ergo', 'ICICI Lombard', 'Tata AIG', 'Go Digit']),
    BodyType: Type === 'Pvt Car' ? 'Hatchback' : null,
    MotorType: Type,
    Status: 'Active',
    MotorQuoteId: seeds.id(),
  });
  // The copy that was scanned for about half of them.
  if (seeds.often(0.5)) {
    const copy = seeds.files.pdf(`Motor policy ${policy.PolicyNum}`, [`${RegNo}, ${policy.Insurer}`]);
    seeds.files.put(`lead/insurance/motor/${policy.Id}/PolicyCopy`, copy);
  }
}

function addLife(seeds: Seeds, place: ProductPlace) {
  const { db } = seeds;
  const ids = insurance(seeds, place, 'Life Insurance');
  const PolicyTerm = seeds.pick([15, 20, 25]);
  const CompanyName = seeds.pick(['LIC of India', 'HDFC Life', 'Max Life', 'SBI Life']);
  const ApplicationNo = isSent(place.Status) ? seeds.digits(9) : null;
  db.insert('Life', {
    ...ids,
    Premium: seeds.amount(18_000, 120_000, 1000),
    PremiumTerm: `${seeds.pick([7, 10, 12])} Years`,
    PolicyTerm,
    PremiumFrequency: seeds.pick(['Yearly', 'Half Yearly', 'Monthly']),
    Purpose: seeds.pick(['Child education', 'Retirement', 'Savings']),
    ProductName: seeds.pick(['Jeevan Labh', 'Sanchay Plus', 'Smart Wealth Plan']),
    ApplicationNo,
  });
  if (ApplicationNo) db.insert('LifeLogin', { LifeId: ids.LeadId, ApplicationNo, CompanyName });
  if (place.Status !== 'Policy Issued') return;
  db.insert('LifePolicy', {
    LifeId: ids.LeadId,
    PolicyNum: seeds.digits(9),
    PolicyStart: seeds.daysAgo(20),
    PolicyExpiry: seeds.daysAgo(20 - PolicyTerm * 365),
    Insurer: CompanyName,
  });
}

function addHealth(seeds: Seeds, place: ProductPlace) {
  const ids = insurance(seeds, place, 'Health Insurance');
  seeds.db.insert('Health', ids);
  if (place.Status === 'Policy Issued') addHealthPolicy(seeds, ids.LeadId);
}

export function addHealthPolicy(seeds: Seeds, HealthId: string) {
  return seeds.db.insert('HealthPolicy', {
    HealthId,
    PolicyNum: `H${seeds.digits(10)}`,
    PolicyStart: seeds.daysAgo(30),
    PolicyExpiry: seeds.daysAgo(-335),
    Premium: seeds.amount(9000, 42_000, 100),
    ProductName: seeds.pick(['Family Health Optima', 'Optima Secure', 'Care Supreme']),
    SubType: 'Family Floater',
    Insurer: seeds.pick(['Star Health', 'HDFC Ergo', 'Tata AIG']),
  });
}

function addTravel(seeds: Seeds, place: ProductPlace) {
  const leaves = seeds.number(5, 60);
  seeds.db.insert('Travel', {
    ...insurance(seeds, place, 'Travel Insurance'),
    FromCountry: 'India',
    ToCountry: seeds.pick(['Singapore', 'Malaysia', 'United Arab Emirates', 'Sri Lanka', 'Germany']),
    DepartureDate: seeds.daysAgo(-leaves),
    ArrivalDate: seeds.daysAgo(-leaves - seeds.number(4, 20)),
    InsuredPEDexisting: 'None',
    NomineeName: seeds.person().FullName,
    NomineeRelationship: seeds.pick(['Spouse', 'Son', 'Daughter', 'Father']),
  });
}

/** Adds the records of a product below a lead, as far as its status says they exist. */
export const productRecords: Record<string, (seeds: Seeds, place: ProductPlace) => void> = {
  Loan: addLoan,
  'Credit Card'(seeds, place) {
    const Institution = seeds.pick(lenders);
    seeds.db.insert('CreditCard', {
      ...finance(seeds, place, 'Credit Card'),
      Institution,
      Type: 'Visa',
      SubType: seeds.pick(['Rewards', 'Cashback', 'Travel', 'Platinum']),
      AppnNo: isSent(place.Status) ? `CC${seeds.digits(8)}` : null,
    });
  },
  'Mutual Fund'(seeds, place) {
    const Type = seeds.pick(['SIP', 'SIP', 'Lumpsum']);
    seeds.db.insert('MutualFund', {
      ...finance(seeds, place, 'Mutual Fund'),
      Type,
      Amount: Type === 'SIP' ? seeds.amount(1000, 25_000, 500) : seeds.amount(50_000, 500_000, 10_000),
      SipDate: Type === 'SIP' ? String(seeds.number(1, 28)) : null,
    });
  },
  CreditFix(seeds, place) {
    seeds.db.insert('CreditFix', {
      ...finance(seeds, place, 'CreditFix'),
      Type: seeds.pick(['Score Improvement', 'Settlement']),
      Institution: seeds.pick(lenders),
      PaymentStatus: seeds.pick(['Pending', 'Done']),
    });
  },
  Equity(seeds, place) {
    const EstimatedAmount = seeds.amount(25_000, 500_000, 5000);
    seeds.db.insert('Equity', { ...finance(seeds, place, 'Equity'), EstimatedAmount });
  },
  Bonds(seeds, place) {
    const TypeOfBond = seeds.pick(['Government', 'Corporate', 'Tax Free']);
    seeds.db.insert('Bonds', { ...finance(seeds, place, 'Bonds'), TypeOfBond });
  },
  'Motor Insurance': addMotor,
  'Health Insurance': addHealth,
  'Life Insurance': addLife,
  'Term Insurance': (seeds, place) => void insurance(seeds, place, 'Term Insurance'),
  'Travel Insurance': addTravel,
  'Other Insurance': (seeds, place) =>
    void insurance(seeds, place, 'Other Insurance', seeds.pick(['Fire', 'Shop', 'Marine'])),
  GroupTermLife(seeds, place) {
    const { LeadId, InsuranceId } = insurance(seeds, place, 'GroupTermLife');
    seeds.db.insert('GroupTermLife', {
      LeadId,
      InsuranceId,
      Premium: seeds.amount(12_000, 90_000, 1000),
      PremiumTerm: '1 Year',
      PolicyTerm: '1 Year',
      PremiumFrequency: 'Yearly',
      ProductName: 'Group Term Plan',
    });
  },
};
