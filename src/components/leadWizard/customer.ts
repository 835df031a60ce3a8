import { toDate } from '@/utils/dates';
import type { Me } from '@/utils/me';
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

/** What a form about the customer begins with: a customer's own account, else what the earlier steps know. */
export function startingContact(me: Partial<Me> | null | undefined, { Contact }: { Contact?: Customer }) {
  const own = me?.Role === 'User' ? { ...me, ...me.Profile, ...me.Kyc } : undefined;
  const start = { ...contactOf(Contact), ...chosenIn(contactOf(own)) };
  return { ...start, DoB: toDate(start.DoB) };
}

/** Who somebody is. Other leads are about him too, so no wizard changes what his record says of it. */
const identity = ['FullName', 'Mobile', 'Pan', 'DoB'] as const;
export type Identity = (typeof identity)[number];
export type WithRecord = Pick<LeadAnswers, 'SelectedContact'>;

/** What a known customer's record settles: it is shown, and neither asked nor sent. */
export const settledIn = ({ SelectedContact }: WithRecord): Identity[] =>
  identity.filter((name) => contactOf(SelectedContact)[name]);
