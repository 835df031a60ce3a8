import { toDate } from '@/utils/dates';
import type { RouteName } from '@/utils/navigation';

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
  /** The lead, once a step has made it. Another customer drops it. */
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

/** The answers for a customer whose record the server has. */
export const answersFor = (record: Customer): CustomerAnswers => ({
  Contact: contactOf(record),
  ContactId: record.Id ?? undefined,
  SelectedContact: record,
});

export const withoutBlanks = (contact: object) =>
  Object.fromEntries(Object.entries(contact).filter(([, value]) => value));

/** Somebody who was typed and is a customer already: who he is stands in his record, which may lack what was typed. */
export function recognised(record: Customer, typed?: object): CustomerAnswers {
  const answers = answersFor(record);
  return { ...answers, Contact: { ...answers.Contact, ...typed, ...withoutBlanks(answers.Contact) } };
}

/**
 * The answers after the customer step. What later steps have made and asked is his, also once his name or number is
 * mended: a new customer is a known one as soon as his lead is stored.
 */
export function withCustomer(
  before: Partial<LeadAnswers>,
  chosen: CustomerAnswers,
): CustomerAnswers & Pick<LeadAnswers, 'Id' | 'Saved'> {
  const { Contact: was } = before;
  const { Contact: now, ContactId, SelectedContact } = chosen;
  const his = before.ContactId ?? (ContactId && before.Saved?.ContactId);
  const isSame = his
    ? ContactId === his
    : now.Mobile === was?.Mobile || (!ContactId && now.FullName === was?.FullName);
  return {
    ...(!isSame && { Id: undefined, Saved: undefined }),
    Contact: { ...(isSame && was), ...now },
    ContactId,
    SelectedContact,
  };
}

/** The typed text without the signs that mean something in a condition. */
export const termOf = (typed: string): string => typed.replace(/[',\\]/g, '').trim();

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
