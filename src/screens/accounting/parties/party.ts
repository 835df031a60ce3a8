// Customers and vendors share one list and one form. A `Party` says where one kind differs.
import type { TypedDocumentNode } from '@apollo/client';

import type { ListQuery, PickerSettings } from '@/components/forms/picker/settings';
import { plainText } from '@/components/forms/formState/paths';
import type { Place } from '@/utils/navigation';

import { companySelect } from '../shared/choices';
import { readNumber } from '../shared/figures';

export type PartyRow = { Id: string; Company?: { CompanyName?: string | null } | null } & Record<
  string,
  unknown
>;
export type Values = Record<string, unknown>;

export type TextField = {
  name: string;
  label: string;
  placeholder: string;
  /** How it is sent; as the text without. */
  read?: (text: unknown) => number;
  box?: {
    type?: 'number' | 'decimal' | 'phone';
    autoCapitalize?: 'characters';
    maxLength?: number;
    multiline?: true;
    numberOfLines?: number;
  };
};

/** A choice among other records. The form holds the record under `relation`, and sends its identifier. */
export type Link = { relation: string; select: PickerSettings; hint?: string };
export type Group = { title: string; fields: TextField[]; links?: Link[] };

type Save = TypedDocumentNode<Record<string, { Id: string } | null>, { Input?: unknown }>;

export type Party = {
  /** Its columns and most of its texts are made from this word: `CustomerName`, "Create Customer". */
  word: string;
  query: ListQuery;
  insert: Save;
  update: Save;
  /** The routes of its form and of what a card opens, and the parameter that both take. */
  routes: { form: 'CreateCustomer' | 'CreateVendor'; card: (id: string) => Place };
  /** What a card says below the name; empty lines are left out. `foot` stands apart, behind a wallet. */
  card: (row: PartyRow) => { lines: string[]; foot?: string };
  /** Below the company. */
  links?: Link[];
  /** The group after the bank details. */
  terms: Group;
};

export const field = (
  name: string,
  label: string,
  placeholder: string,
  box?: TextField['box'],
): TextField => ({ name, label, placeholder, box });

export const amountField = (name: string, label: string, placeholder: string): TextField => ({
  ...field(name, label, placeholder, { type: 'decimal' }),
  read: readNumber,
});

const capitals = { autoCapitalize: 'characters' } as const;
const digits = { type: 'number' } as const;
const passage = { multiline: true, numberOfLines: 3 } as const;

const common: Group[] = [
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
      field('Email', 'Email', 'Enter email'),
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
      field('UpiId', 'UPI ID', 'Enter UPI ID'),
    ],
  },
];

export const remarks = field('Remarks', 'Remarks', 'Enter remarks', passage);
export const groupsOf = ({ terms }: Party) => [...common, terms];
export const leadingLinksOf = ({ links = [] }: Party): Link[] => [
  { relation: 'Company', select: companySelect },
  ...links,
];

export const linksOf = (party: Party): Link[] => [...leadingLinksOf(party), ...(party.terms.links ?? [])];

/** What is sent for a form's values. A stored record gives the same, so the two can be compared. */
export function partyInput(party: Party, values: Values): Values {
  const fields = [...groupsOf(party).flatMap((group) => group.fields), remarks];
  const text = (name: string) => plainText(values[name]);
  return {
    ...Object.fromEntries(
      linksOf(party).map(({ relation }) => [
        `${relation}Id`,
        (values[relation] as PartyRow | undefined)?.Id ?? null,
      ]),
    ),
    ...Object.fromEntries([`${party.word}Name`, `${party.word}Type`].map((name) => [name, text(name)])),
    ...Object.fromEntries(fields.map(({ name, read }) => [name, read ? read(values[name]) : text(name)])),
    Country: text('Country') || 'India',
    Status: text('Status') || 'Pending Approval',
    ApprovalStatus: 'Pending',
  };
}
