import { productUpdates, type Changes } from '@/graphql/correctLead';
import { dayToServer, toDate } from '@/utils/dates';
import type { Me } from '@/utils/me';
import { isRoleGreaterOrEqual } from '@/utils/roles';
import { equals } from '@/utils/string';

import { buildMissingContactFields, contactFields } from './buildMissingContactFields';
import type { Customer, LeadAnswers } from './customer';

type Values = Record<string, unknown>;
type Answers = Partial<
  Pick<LeadAnswers, 'Id' | 'ContactId' | 'SelectedContact' | 'Saved' | 'ReferrerId'> & { Contact: object }
>;
type User = Pick<Me, 'Role' | 'FullName' | 'Email' | 'Mobile' | 'Profile' | 'Kyc'> | null | undefined;
/** What a customer's own account can hold besides the mobile number. */
type OfAccount = 'Email' | 'DoB' | 'Pan';

/** Partners and staff make leads for others; everybody else for themselves. */
export const isAdvisor = (me: User): boolean => isRoleGreaterOrEqual(me?.Role, 'POS');

/** The server keeps a missing birthday as a date in the year 1. */
const birthday = (stored: unknown) => (toDate(stored) ? stored : undefined);

/** What a form about the customer begins with: a customer's own account, else what the earlier steps know. */
export function startingContact(me: User, { Contact }: Pick<Answers, 'Contact'>) {
  const own = me?.Role === 'User' ? me : undefined;
  const earlier: Customer = Contact ?? {};
  const text = (mine: unknown, name: keyof Customer) =>
    String((mine as string | undefined) || earlier[name] || '');
  return {
    FullName: text(own?.FullName, 'FullName'),
    Mobile: text(own?.Mobile, 'Mobile'),
    Email: text(own?.Email, 'Email'),
    Pan: text(own?.Kyc?.Pan, 'Pan'),
    Pincode: text(own?.Profile?.Pincode, 'Pincode'),
    DoB: toDate(own?.Profile?.DoB) ?? toDate(earlier.DoB),
  };
}

/** Who somebody is. Other leads are about him too, so no wizard changes what his record says of it. */
const identity = ['FullName', 'Mobile', 'Pan', 'DoB'] as const;
export type Identity = (typeof identity)[number];
export type WithRecord = Pick<Answers, 'SelectedContact'>;

/** What a known customer's record settles: it is shown, and neither asked nor sent. */
export const settledIn = ({ SelectedContact: record }: WithRecord): Identity[] =>
  identity.filter((name) => (name === 'DoB' ? birthday(record?.DoB) : record?.[name]));

/** How two values of a contact are compared: the server writes a day with a time, and a pincode as a number. */
const plain = (value: unknown) => {
  const text = typeof value === 'string' ? value : value ? JSON.stringify(value) : '';
  return /^\d{4}-\d\d-\d\dT/.test(text) ? dayToServer(toDate(text) ?? new Date(0)) : text;
};

/** What a wizard may ask beside the fields that fill a customer's blanks. */
const alsoAsked = ['FullName', 'Mobile', 'Sex', 'Employer'];

/** Nobody types these: they are empty while the directory has not answered for the pincode. */
const byPincode = ['District', 'State'];

/** A lead clears nothing of its customer. Only a former place must not stand beside another pincode. */
const withoutClearing = (contact: Values): Values =>
  Object.fromEntries(
    Object.entries(contact).filter(
      ([name, value]) => value || (value === '' && contact.Pincode && byPincode.includes(name)),
    ),
  );

/** What was entered otherwise than the server has it. */
function correctionsOf(stored: Values, contact: Values): Values {
  const corrected = [...alsoAsked, ...contactFields].filter(
    (name) =>
      // Blanks are filled by the rule beside this one.
      (stored[name] || alsoAsked.includes(name)) && plain(stored[name]) !== plain(contact[name]),
  );
  return withoutClearing(Object.fromEntries(corrected.map((name) => [name, contact[name]])));
}

/** A lead as it is sent. */
export type LeadInput = {
  ContactId?: string | null;
  Contact?: object | null;
  ReferrerId?: string;
  Description?: string;
  Finance?: object;
  Insurance?: object;
  [name: string]: unknown;
};

/**
 * Whom a lead is for. A new customer goes as entered; of a known one only what his record lacks, and what was corrected
 * of how he is reached and what he earns; on a second pass, only what was corrected since. A customer's own lead carries
 * the account's mobile number, and of `fromAccount` what the form did not ask.
 */
export function customerPart(
  me: User,
  { Contact, ContactId, SelectedContact, Saved, ReferrerId }: Answers,
  entered: Values = {},
  fromAccount: readonly OfAccount[] = [],
): { Contact: Values | null; ContactId?: string; ReferrerId?: string } {
  const contact: Values = { ...Contact, ...entered };
  if (!isAdvisor(me)) {
    const account = { Email: me?.Email, DoB: birthday(me?.Profile?.DoB), Pan: me?.Kyc?.Pan };
    for (const name of fromAccount) contact[name] ||= account[name];
    contact.Mobile = me?.Mobile;
  }
  const referrer = ReferrerId && isAdvisor(me) ? { ReferrerId } : undefined;
  if (!ContactId && !Saved) return { ...referrer, Contact: contact };
  const record: Values = { ...SelectedContact, DoB: birthday(SelectedContact?.DoB) };
  for (const name of settledIn({ SelectedContact })) delete contact[name];
  // A loan or a card asks for no more than a band of incomes, which is no news of one that is known.
  const isBand = Boolean(contact.ModeOfSalaryCredit);
  if (isBand && record.MonthlyIncome) delete contact.MonthlyIncome;
  const stored = { ...record, ...Saved?.Contact };
  const news = { ...buildMissingContactFields(stored, contact), ...correctionsOf(stored, contact) };
  return { ...referrer, ContactId, Contact: Object.keys(news).length ? news : null };
}

/** The same with all other answers of the wizard beside it. */
export function leadInput<Given extends Answers>(
  me: User,
  answers: Given,
  entered?: Values,
  fromAccount?: readonly OfAccount[],
) {
  const {
    Id: _lead,
    Saved: _saved,
    SelectedContact: _record,
    Contact: _contact,
    ContactId: _id,
    ...rest
  } = answers;
  return { ...rest, ...customerPart(me, answers, entered, fromAccount) };
}

/** What the server has been told of a lead, once this is saved too. */
export const savedLead = (before: LeadInput | undefined, sent: LeadInput): LeadInput => ({
  ...before,
  ...sent,
  Contact: { ...before?.Contact, ...sent.Contact },
});

const changed = (before: object | null | undefined, now: object | null | undefined) =>
  Object.fromEntries(
    Object.entries(now ?? {}).filter(
      ([name, value]) => value !== undefined && !equals(value, (before as Values | undefined)?.[name]),
    ),
  );

/** What an input says otherwise than the server has been told; all of it, when that is not known. */
export function changesIn(
  { ReferrerId, Description, Contact, ...now }: LeadInput,
  saved: LeadInput = {},
): Changes {
  const records = Object.entries({ ...now.Finance, ...now.Insurance }).filter(
    ([name]) => name in productUpdates,
  );
  const told: Values = { ...saved.Finance, ...saved.Insurance };
  return {
    lead: changed(saved, { ReferrerId, Description }),
    contact: withoutClearing(changed(saved.Contact, Contact)),
    product: Object.fromEntries(
      records.map(([name, record]) => [name, changed(told[name] as object | undefined, record as object)]),
    ),
  };
}
