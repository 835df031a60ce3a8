import { toDate } from '@/utils/dates';
import type { RouteName } from '@/utils/navigation';
import type { Person } from '@/utils/sameCustomer';

import type { LeadInput } from './leadInput';

type Field = 'FullName' | 'Mobile' | 'Pan' | 'DoB' | 'Email' | 'Pincode';

/** A customer as a wizard's opener or the list hands it over. Without an `Id` it is a new one. */
export type Customer = { Id?: string | null } & {
  [Name in 'District' | 'Sex' | 'MaritalStatus']?: string | null;
} & {
  [Name in Field]?: string | number | null;
};

/** What the step leaves among the answers of its wizard. */
export type CustomerAnswers = {
  Contact: Record<Field, string>;
  /** Missing for a new customer, like `SelectedContact`. */
  ContactId?: string;
  SelectedContact?: Customer;
};

/** What every lead wizard may hold besides its product's own answers. */
export type LeadAnswers = Omit<CustomerAnswers, 'Contact'> & {
  /** Later steps add what they ask. */
  Contact: Customer & Record<string, unknown>;
  ReferrerId?: string;
  ReferrerName?: string;
  /** The lead, once a step has made it. */
  Id?: string;
  /** What the server has been told of the lead and its customer. */
  Saved?: LeadInput;
};

export const contactOf = (customer?: Customer): CustomerAnswers['Contact'] => {
  const text = (name: Field) => String(customer?.[name] || '');
  return {
    FullName: text('FullName'),
    Mobile: text('Mobile'),
    Pan: text('Pan'),
    DoB: toDate(customer?.DoB) ? text('DoB') : '',
    Email: text('Email'),
    Pincode: text('Pincode'),
  };
};

/** What was entered of somebody. A form says "Single" before anybody has chosen, which must not replace his record. */
export const chosenIn = (entered: object) =>
  Object.fromEntries(Object.entries(entered).filter(([, value]) => value && value !== 'Single'));

/** The answers about a customer. Of one with a record, nothing that was entered changes who he is. */
export function answersFor(customer: Customer | undefined, entered: object = {}): CustomerAnswers {
  const stored = contactOf(customer);
  const { Email: _email, Pincode: _pincode, ...identity } = stored;
  const record = customer?.Id ? customer : undefined;
  return {
    Contact: { ...stored, ...chosenIn(entered), ...chosenIn(identity) },
    ContactId: record?.Id ?? undefined,
    SelectedContact: record,
  };
}

/** Whom the answers are about. A new customer has a record as soon as his lead is stored. */
export const personIn = ({ Contact, ContactId, Saved }: Partial<LeadAnswers>): Person => ({
  ...Contact,
  Id: ContactId ?? Saved?.ContactId,
});

/** What a partner can earn for a new customer, in rupees as they are shown. */
const earnings: Record<string, string> = {
  Personal: '5,000',
  Business: '50,000',
  'Two Wheeler': '500',
  'Pvt Car': '5,000',
  Commercial: '7,000',
  Health: '15,000',
  'Life Insurance': '35,000',
  Term: '35,000',
};
const at = <Value>(table: Record<string, Value>, type: string | undefined, otherwise: Value): Value =>
  (type !== undefined && Object.hasOwn(table, type) && table[type]) || otherwise;

export const earningOf = (type?: string): string => at(earnings, type, '1000');

/** The wizard that makes a lead of each type. */
const wizards = {
  Personal: 'Loan',
  Home: 'Loan',
  Business: 'Loan',
  Property: 'Loan',
  CreditCard: 'CreditCard',
  Lumpsum: 'MutualFund',
  SIP: 'MutualFund',
  CreditFix: 'CreditFix',
  'Life Insurance': 'Lifeform',
  'Two Wheeler': 'Motor',
  'Pvt Car': 'Motor',
  Health: 'Healthform',
  Term: 'Termform',
  Commercial: 'Commercial',
  Travel: 'Travelform',
  Other: 'Othersform',
} satisfies Record<string, RouteName>;
export const wizardOf = (type?: string) => at(wizards, type, 'Motor');
