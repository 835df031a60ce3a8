import type { TypeName } from '../engine/records';
import type { Seeds } from '../engine/seeds';

/** Level and shown name of each role. */
const roles: [string, number, string][] = [
  ['User', 800, 'Customer'],
  ['LG', 850, 'Lead Generator'],
  ['Consumer', 1000, 'Consumer'],
  ['POS', 1000, 'Referral Partner'],
  ['Employee', 1000, 'Employee'],
  ['BL', 2000, 'Sales Partner'],
  ['SBL', 3000, 'Marketing Partner'],
  ['CBL', 4000, 'Channel Partner'],
  ['BP', 5000, 'Associate Partner'],
  ['SBP', 6000, 'Executive Partner'],
  ['CBP', 7000, 'Franchise Partner'],
  ['CP', 8000, 'Executive Director'],
  ['ECP', 8500, 'Executive Channel Partner'],
  ['TC', 9000, 'Telecaller'],
  ['STC', 9010, 'Senior Telecaller'],
  ['TL', 10000, 'Team Leader'],
  ['SE', 11000, 'Service Executive'],
  ['BC', 12000, 'Business Coordinator'],
  ['BSM', 13000, 'Business Support Manager'],
  ['SM', 14000, 'Sales Manager'],
  ['BM', 15000, 'Branch Manager'],
  ['AM', 16000, 'Area Manager'],
  ['CM', 17000, 'Cluster Manager'],
  ['RM', 18000, 'Regional Manager'],
  ['STM', 19000, 'State Manager'],
  ['Designer', 19500, 'Designer'],
  ['Accountant', 19500, 'Accountant'],
  ['EnhSupport', 20000, 'Senior Support'],
  ['Financial Approver', 20000, 'Financial Approver'],
  ['Financial Disburser', 20000, 'Financial Disburser'],
  ['Leads Manage', 20000, 'Lead Manager'],
  ['Support', 20000, 'Support'],
  ['LifeSupport', 20000, 'Life Support'],
  ['ZM', 20000, 'Zonal Manager'],
  ['NM', 20000, 'National Manager'],
  ['BH', 20000, 'Business Head'],
  ['MfAdmin', 21000, 'Mutual Fund Administrator'],
  ['CEO', 23000, 'Chief Executive'],
  ['EnhAccountant', 24000, 'Senior Accountant'],
  ['EnhHR', 24000, 'HR Manager'],
  ['Admin', 25000, 'Administrator'],
  ['SuperAdmin', 25000, 'Administrator'],
];

const productTypes: Record<string, string[]> = {
  Finance: ['Loan', 'Credit Card', 'Mutual Fund', 'CreditFix', 'Equity', 'Bonds'],
  Insurance: [
    'Motor Insurance',
    'Health Insurance',
    'Life Insurance',
    'Term Insurance',
    'Travel Insurance',
    'Other Insurance',
    'GroupTermLife',
  ],
  'Real Estate': ['Plots'],
};

const subTypes: Record<string, string[]> = {
  Loan: ['Personal', 'Business', 'Home', 'Property', 'Car', 'Education', 'Gold'],
  'Credit Card': ['Lifetime Free', 'Travel', 'Cashback', 'Fuel'],
  'Mutual Fund': ['SIP', 'Lumpsum'],
  'Motor Insurance': ['Car', 'Bike', 'Commercial'],
  'Health Insurance': ['Individual', 'Family Floater', 'Top Up'],
  'Life Insurance': ['Endowment', 'Money Back', 'ULIP', 'Pension'],
  'Term Insurance': ['Term', 'Return of Premium'],
  'Travel Insurance': ['Single Trip', 'Multi Trip'],
  'Other Insurance': ['Fire', 'Shop', 'Marine', 'Workmen'],
};

/** Name, and the short name that pickers show. */
const institutions: [string, string][] = [
  ['Hdfc Bank Ltd', 'HDFC Bank'],
  ['Icici Bank', 'ICICI Bank'],
  ['Axis Bank', 'Axis Bank'],
  ['Kotak Mahindra Bank Limited', 'Kotak Mahindra Bank'],
  ['Idfc First Bank Limited', 'IDFC First Bank'],
  ['Indusind Bank Limited', 'IndusInd Bank'],
  ['Yes Bank', 'Yes Bank'],
  ['Rbl Bank Limited', 'RBL Bank'],
  ['Standard Chartered Bank', 'Standard Chartered'],
  ['Bajaj Finance Limited', 'Bajaj Finance'],
  ['Aditya Birla Finance Ltd', 'Aditya Birla Finance'],
  ['Cholamandalam Investment And Finance Company Limited', 'Chola Finance'],
  ['Incred Financial Services Limited', 'InCred'],
  ['Poonawalla Fincorp', 'Poonawalla Fincorp'],
];

const cardTypes = ['Visa', 'Mastercard', 'RuPay', 'American Express', 'Card For Card'];
const cardNames = ['Rewards', 'Cashback', 'Travel', 'Platinum'];

const insurers: [string, boolean][] = [
  ['Bajaj Allianz', false],
  ['Go Digit', false],
  ['HDFC Ergo', false],
  ['ICICI Lombard', false],
  ['Magma HDI', false],
  ['New India Assurance', false],
  ['Reliance General', false],
  ['Royal Sundaram', false],
  ['SBI General', false],
  ['Star Health', false],
  ['Tata AIG', false],
  ['United India', false],
  ['HDFC Life', true],
  ['ICICI Prudential Life', true],
  ['LIC of India', true],
  ['Max Life', true],
  ['SBI Life', true],
  ['Tata AIA Life', true],
];

/** Years of own-damage and of third-party cover. */
const motorSubTypes: [string, string][] = [
  ['1OD_1TP', 'Comprehensive'],
  ['0OD_1TP', 'Third Party'],
  ['1OD_0TP', 'Own Damage'],
  ['1OD_3TP', 'New Car (1 + 3 years)'],
  ['1OD_5TP', 'New Bike (1 + 5 years)'],
];

const slug = (text: string) => text.toLowerCase().replaceAll(/[^a-z0-9]+/g, '-');

export default function reference({ db }: Seeds) {
  const addNames = (type: TypeName, names: string[]) => {
    for (const Name of names) db.insert(type, { Name } as object);
  };

  for (const [Name, Level, DispName] of roles) db.insert('Role', { Name, Level, DispName });
  for (const [Vertical, types] of Object.entries(productTypes)) {
    for (const Name of types) db.insert('ProductType', { Name, Vertical });
  }
  for (const [Type, names] of Object.entries(subTypes)) {
    for (const Name of names) {
      db.insert('ProductSubType', { Name, Type, Slug: Name });
      db.insert('Product', { Name: `${Name} ${Type}`, Type, SubType: Name, Slug: slug(`${Name} ${Type}`) });
    }
  }
  for (const [Name, Slug] of institutions) {
    db.insert('ProductInstitution', { Name, Slug });
    db.insert('Financer', { Name: Slug });
    for (const card of cardNames) {
      const product = `${Slug} ${card} Card`;
      db.insert('Product', {
        Name: product,
        Type: 'Credit Card',
        SubType: card,
        Institution: Name,
        Slug: slug(product),
      });
    }
  }
  for (const [Name, Life] of insurers) db.insert('Insurer', { Name, Life, Slug: Name });
  for (const [Name, Slug] of motorSubTypes) db.insert('MotorSubType', { Name, Slug });
  for (const Value of [0, 20, 25, 35, 45, 50]) db.insert('NoClaimBonus', { Value, Slug: `${Value}%` });
  addNames('CardType', cardTypes);
  addNames('LoanProcessType', ['Fresh', 'Balance Transfer', 'Top Up', 'Parallel']);
  addNames('ProfessionType', [
    'Salaried',
    'Business',
    'Self Employed',
    'Doctor',
    'Engineer',
    'Teacher',
    'Farmer',
    'Retired',
    'Home Maker',
    'Student',
    'Others',
  ]);
}
