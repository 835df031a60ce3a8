import type { Option } from '../shared/codes';

/** The mutual-fund utility's codes for a CAN. They stand in lists, since an object would put "10" before "01". */
const options = (...pairs: [value: string, label: string][]): Option[] =>
  pairs.map(([value, label]) => ({ label, value }));

/** "01", "02" and so on. */
const numbered = (...labels: string[]): Option[] =>
  labels.map((label, at) => ({ label, value: String(at + 1).padStart(2, '0') }));

export const holdingTypeOpt = options(['AS', 'Anyone or Survivor'], ['JO', 'Joint'], ['SI', 'Single_holder']);

export const panExemptOpt = options(['N', 'PAN'], ['Y', 'PEKRN']);

export const getInvCat = (holdingType?: string): Option[] =>
  options(['I', 'Individual'], ['M', 'Minor'], ['S', 'Sole-proprietor']).slice(
    0,
    holdingType === 'SI' ? 3 : 1,
  );

// The numbers in the labels are the utility's, with "05" twice.
const statuses = new Map([
  [
    'I',
    options(
      ['RI', '01-RES.IND'],
      ['NRI', '02-NRI-NRE'],
      ['NNI', '03-NRI-NRO'],
      ['NPE', '05-PIO (NRE)'],
      ['NPO', '05-PIO (NRO)'],
    ),
  ],
  [
    'M',
    options(
      ['RM', '01-RES.IND (Minor)'],
      ['NRM', '02-NRI-NRE (Minor)'],
      ['NNM', '03-NRI-NRO (Minor)'],
      ['PME', '05-PIO (Minor) NRE'],
      ['PMO', '05-PIO (Minor) NRO'],
    ),
  ],
  ['S', options(['RS', '01-RES.IND (Sole-Proprietor)'])],
]);

export const getResStatus = (category?: string | null): Option[] | undefined =>
  category ? statuses.get(category) : [];

export const relationOpt = numbered('Mother', 'Father', 'Court Appointed Legal Guardian');

export const guardianProofOpt = numbered(
  'Birth Certificate',
  'Ration Card',
  'Passport',
  'PAN Card',
  'Court Order',
);

// No screen uses what follows.

export function getLabelFromOpts(opts: readonly Option[] | null | undefined, code: unknown): string | null {
  if (!opts || !code) return null;
  return opts.find(({ value }) => value === code)?.label ?? '';
}

export const grossIncomeOpt = numbered(
  'BELOW 1 LAC',
  '1-5 LAC',
  '5-10 LAC',
  '10-25 LAC',
  '25LAC-1CR',
  'Greater than 1 CR',
);

export const sourceOfWealthOpt = numbered(
  'Salary',
  'Business Income',
  'Gift',
  'Ancestral Property',
  'Rental Income',
  'Prize Money',
  'Royalty',
  'Others',
);

export const occupationOpt = [
  ...numbered(
    'Private Sector Service',
    'Public Sector',
    'Business',
    'Professional',
    'Agriculturist',
    'Retired',
    'Housewife',
    'Student',
    'Forex Dealer',
    'Government Service',
  ),
  ...options(['99', 'Others']),
];

export const kraAddress = options(
  ['1', 'Residential or Business'],
  ['2', 'Residential'],
  ['3', 'Business'],
  ['4', 'Registered Office'],
);

export const pepOpt = options(
  ['NA', 'Not Applicable'],
  ['PEP', 'Politically Exposed Person'],
  ['RPEP', 'Related to Politically Exposed Person'],
);

export const accountTypeOpt = options(
  ['SB', 'Savings Account'],
  ['CA', 'Current Account'],
  ['PSB', 'Post Office Savings Account'],
  ['CC', 'Cash Credit'],
  ['CLSB', 'SAVING CUM CURRENT ACCOUNT'],
  ['OD', 'Over Draft Account'],
  ['OTH', 'Others'],
);

export const accountTypeForNri = options(
  ['NRE', 'Non Resident External Account'],
  ['OD', 'Over Draft Account'],
  ['CC', 'Cash Credit'],
  ['OTH', 'Others'],
);

export const accountTypeForNni = options(
  ['NRO', 'Non Resident Ordinary A/c'],
  ['OD', 'Over Draft Account'],
  ['CC', 'Cash Credit'],
  ['SNRA', 'Special Non Resident Rupee A/c'],
  ['SNRR', 'Special Non Resident repatriable'],
  ['OTH', 'Others'],
);

export const nominationOption = options(
  ['Y', 'Yes - I/We wish to nominate'],
  ['N', 'No - I/We declare to Opt out'],
  ['X', 'I/We do not wish to Nominate under CAN'],
);

export const nominationVerificationOpt = options(
  ['P', 'Physical Form '],
  ['E', 'Nominee 2FA'],
  ['X', 'Not applicable'],
);

export const IdentificationTypeOpt = options(
  ['E', 'Driving License'],
  ['B', 'Election ID Card'],
  ['D', 'ID Card'],
  ['H', 'NREGA Job Card'],
  ['X', 'Not categorized'],
  ['C', 'PAN Card'],
  ['A', 'Passport'],
  ['T', 'TIN'],
  ['G', 'UIDIA / Aadhar letter'],
  ['O', 'Others'],
);

export const ProofType = options(
  ['1#PC', 'Copy of self-attested PAN of all Holder(s)/Guardian (Optional)'],
  ['2#BP', 'Proof of Bank Account provided'],
  ['3#BC', 'Minor Birth Certificate proof'],
  ['4#FA', 'Document proof related to other information submitted for eCAN'],
);
