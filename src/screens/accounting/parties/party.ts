// Customers and vendors share one list and one form. A `Party` says where one kind differs.
import type { TypedDocumentNode } from '@apollo/client';

import type { ListQuery, PickerSettings } from '@/components/forms/picker/settings';
import type { RowOf } from '@/graphql/builder';
import type { ResultOf } from '@/graphql/tada';
import { amountOf } from '@/utils/amounts';
import type { Place } from '@/utils/navigation';
import { plainText } from '@/utils/string';

import { companySelect } from '../shared/choices';
import type { COMPANY_CUSTOMERS, Vendor } from '../shared/documents';

type Customer = RowOf<ResultOf<typeof COMPANY_CUSTOMERS>>;
type Amount = 'CreditLimit' | 'CreditPeriod' | 'OneTimeLimit' | 'MonthlyLimit' | 'YearlyLimit';
type Relation = 'Company' | 'User' | 'DefaultPurpose';
type Column = Exclude<
  keyof Customer | keyof Vendor,
  Amount | Relation | `${Relation}Id` | 'Id' | 'ApprovalStatus' | 'CreatedAt' | 'UpdatedAt'
>;

/** A customer or a vendor: each has only columns of its own kind. */
export type PartyRow = { Id: string } & Partial<Omit<Customer, 'Id'> & Omit<Vendor, 'Id'>>;

type Standing = Pick<Vendor, 'Status' | 'ApprovalStatus'>;

/** A new one that was rejected waits for nobody: it has to be corrected first. */
export const statusOf = ({ Status, ApprovalStatus }: Partial<Standing>) =>
  Status === 'Pending Approval' && ApprovalStatus === 'Rejected' ? 'Rejected' : Status || 'Pending';

/** What the form holds. Its boxes hold figures as they are typed. */
export type Values = Partial<
  Record<Column, string | null> &
    Record<Amount, string | number | null> &
    Record<Relation, { Id: string; CompanyName?: string | null } | null>
>;

export type TextField = {
  name: Column | Amount;
  label: string;
  placeholder: string;
  box?: {
    type?: 'number' | 'decimal' | 'digits' | 'phone' | 'email';
    autoCapitalize?: 'characters';
    maxLength?: number;
    multiline?: true;
    numberOfLines?: number;
  };
};

/** A choice among other records. The form holds the record under `relation`, and sends its identifier. */
export type Link = { relation: Relation; select: PickerSettings; hint?: string };

type Save = TypedDocumentNode<Record<string, { Id: string } | null>, { Input?: unknown }>;

export type Party = {
  /** Most of its texts are made from this word: "Create Customer". */
  word: 'Customer' | 'Vendor';
  name: 'CustomerName' | 'VendorName';
  type: 'CustomerType' | 'VendorType';
  query: ListQuery<{ Parties: { Count: number; Rows: PartyRow[] } }>;
  insert: Save;
  update: Save;
  /** The routes of its form and of what a card opens. */
  routes: { form: 'CreateCustomer' | 'CreateVendor'; card: (id: string) => Place };
  /** What a card says below the name; empty lines are left out. `foot` stands apart, behind a wallet. */
  card: (row: PartyRow) => { lines: (string | null | undefined)[]; foot?: string };
  /** Below the company. */
  links?: Link[];
  /** The group after the bank details. */
  terms: { title: string; amounts: (TextField & { name: Amount })[]; links?: Link[] };
};

const capitals = { autoCapitalize: 'characters' } as const;
const digits = { type: 'digits' } as const;
const passage = { multiline: true, numberOfLines: 3 } as const;

const field = (name: Column, label: string, placeholder: string, box?: TextField['box']) => ({
  name,
  label,
  placeholder,
  box,
});

/** The fields that both kinds have, in groups. */
export const common: { title: string; fields: (TextField & { name: Column })[] }[] = [
  {
    title: 'Tax Details',
    fields: [
      field('Pan', 'PAN', 'Enter PAN', { ...capitals, maxLength: 10 }),
      field('Gstin', 'GSTIN', 'Enter GSTIN', { ...capitals, maxLength: 15 }),
      field('Cin', 'CIN', 'Enter CIN', capitals),
      field('Aadhaar', 'Aadhaar', 'Enter Aadhaar', { ...digits, maxLength: 12 }),
    ],
  },
  {
    title: 'Contact Details',
    fields: [
      field('Email', 'Email', 'Enter email', { type: 'email' }),
      field('Phone', 'Phone', 'Enter phone'),
      field('Mobile', 'Mobile', 'Enter mobile', { type: 'phone' }),
      field('Address', 'Address', 'Enter address', passage),
      field('City', 'City', 'Enter city'),
      field('State', 'State', 'Enter state'),
      field('Pincode', 'Pincode', 'Enter pincode', { ...digits, maxLength: 6 }),
    ],
  },
  {
    title: 'Bank Details',
    fields: [
      field('BankAccountNo', 'Bank Account Number', 'Enter account number', digits),
      field('BankIfsc', 'IFSC Code', 'Enter IFSC code', { ...capitals, maxLength: 11 }),
      field('BankName', 'Bank Name', 'Enter bank name'),
      field('BankBranch', 'Bank Branch', 'Enter branch'),
      field('AccountHolderName', 'Account Holder Name', 'Enter account holder name'),
      field('UpiId', 'UPI ID', 'Enter UPI ID', { type: 'email' }),
    ],
  },
];

export const remarks = field('Remarks', 'Remarks', 'Enter remarks', passage);

export const leadingLinksOf = ({ links = [] }: Party): Link[] => [
  { relation: 'Company', select: companySelect },
  ...links,
];

export const linksOf = (party: Party): Link[] => [...leadingLinksOf(party), ...(party.terms.links ?? [])];

export type PartyInput = Partial<
  Record<`${Relation}Id`, string | null> & Record<Column | 'ApprovalStatus', string> & Record<Amount, number>
>;

const readAmount = ({ name, box }: TextField, values: Values) => {
  const amount = amountOf(values[name]);
  return box?.type === 'number' ? Math.trunc(amount) : amount;
};

/** What is sent for a form's values. A stored record gives the same, so the two can be compared. */
export function partyInput(party: Party, values: Values) {
  const texts = [...common.flatMap(({ fields }) => fields), remarks].map(({ name }) => name);
  return {
    ...Object.fromEntries(
      linksOf(party).map(({ relation }) => [`${relation}Id`, values[relation]?.Id ?? null]),
    ),
    ...Object.fromEntries([party.name, party.type, ...texts].map((name) => [name, plainText(values[name])])),
    ...Object.fromEntries(party.terms.amounts.map((one) => [one.name, readAmount(one, values)])),
    Country: plainText(values.Country) || 'India',
    Status: plainText(values.Status) || 'Pending Approval',
    ApprovalStatus: 'Pending',
  } as PartyInput;
}
