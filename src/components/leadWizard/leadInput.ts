import { productUpdates, type Changes } from '@/graphql/correctLead';
import { dayToServer, toDate } from '@/utils/dates';
import type { Me } from '@/utils/me';
import { isRoleGreaterOrEqual } from '@/utils/roles';

import { contactFields } from './buildMissingContactFields';
import { settledIn, type LeadAnswers } from './customer';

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

/** How two values are compared: the server writes a day with a time, and a pincode as a number. */
const plain = (value: unknown) => {
  const text = typeof value === 'string' ? value : value ? JSON.stringify(value) : '';
  return /^\d{4}-\d\d-\d\dT/.test(text) ? dayToServer(toDate(text) ?? new Date(0)) : text;
};

const changed = (before: object | null | undefined, now: object | null | undefined): Values =>
  Object.fromEntries(
    Object.entries(now ?? {}).filter(
      ([name, value]) =>
        value !== undefined && plain(value) !== plain((before as Values | undefined)?.[name]),
    ),
  );

/** What a wizard may ask of somebody who is known. */
const asked = ['FullName', 'Mobile', 'Sex', 'Employer', ...contactFields];

/** A place follows from its pincode. While the directory does not answer, that of the same pincode stays. */
const withPlace = (before: Values, now: Values): Values =>
  now.District || plain(now.Pincode) !== plain(before.Pincode)
    ? now
    : { ...now, District: before.District, State: before.State };

/** Where the bands of monthly incomes end that a loan or a card offers. */
const bandEnds = [25_000, 50_000, 100_000];

/** They tell their turnover, and all others what they are paid. */
const isSelfEmployed = ({ EmploymentType }: Values) => plain(EmploymentType).startsWith('Self Employed');

/** A band is no news of an income that lies in it and is earned in the same way. */
function isInBand(record: Values, entered: Values) {
  const [known, band] = [Number(record.MonthlyIncome), Number(entered.MonthlyIncome)];
  const from = bandEnds.findLast((end) => end < band) ?? 0;
  const to = bandEnds.find((end) => end >= band) ?? Infinity;
  const isSameWork = !record.EmploymentType || isSelfEmployed(record) === isSelfEmployed(entered);
  return Boolean(entered.ModeOfSalaryCredit && known) && isSameWork && from <= known && known <= to;
}

/** Where a loan or a card asks how somebody earns, "Salaried" is all that they can answer. */
const salaried = ['Defence', 'NRI', 'Pensioners', 'Retired'];

/**
 * What a lead says of a known customer: what his record lacks, and what was corrected of how he is reached and what he
 * earns. An empty field leaves his record as it is. What a first pass has `told` is said again, whatever it is by now.
 */
function newsOf(record: Values, contact: Values, told: object) {
  const { District = '', State = '', ...entered } = contact;
  if (isInBand(record, contact)) delete entered.MonthlyIncome;
  if (entered.EmploymentType === 'Salaried' && salaried.includes(plain(record.EmploymentType)))
    delete entered.EmploymentType;
  const filled = Object.fromEntries(Object.entries(entered).filter(([, value]) => value));
  const now = withPlace(record, { ...record, ...filled, District, State });
  const settled: string[] = settledIn({ SelectedContact: record });
  const news = changed(record, now);
  const names = asked.filter((name) => !settled.includes(name) && (name in news || name in told));
  return names.length ? Object.fromEntries(names.map((name) => [name, now[name] ?? ''])) : null;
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
 * Whom a lead is for, on the first pass and on each later one. A new customer goes as entered, a known one by what is new
 * of him. A customer's own lead carries the account's mobile number, and of `fromAccount` what the form did not ask.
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
  if (!ContactId) return { ...referrer, Contact: contact };
  const record = { ...SelectedContact, DoB: birthday(SelectedContact?.DoB) };
  return { ...referrer, ContactId, Contact: newsOf(record, contact, Saved?.Contact ?? {}) };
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

/**
 * What the server has been told, once a correction has failed: it may stand all the same, or in part. So all that it was about
 * is told anew, also by a user who takes it back.
 */
export function inDoubt(saved: LeadInput | undefined, { lead, contact }: Changes): LeadInput {
  const unlike = (values: Values) => Object.fromEntries(Object.keys(values).map((name) => [name, '?']));
  const Contact = { ...saved?.Contact, ...unlike(contact) };
  return { ...saved, ...unlike(lead), Contact, Finance: undefined, Insurance: undefined };
}

/** What a lead says otherwise than the server has been told; all of it, when that is not known. */
export function changesIn(
  { ReferrerId, Description, Status, Contact, ...now }: LeadInput,
  saved: LeadInput = {},
): Changes {
  const records = Object.entries({ ...now.Finance, ...now.Insurance }).filter(
    ([name]) => name in productUpdates,
  );
  const told: Values = { ...saved.Finance, ...saved.Insurance };
  const before: Values = { ...saved.Contact };
  return {
    lead: changed(saved, { ReferrerId, Description, Status }),
    contact: changed(before, withPlace(before, { ...Contact })),
    product: Object.fromEntries(
      records.map(([name, record]) => [name, changed(told[name] as object | undefined, record as object)]),
    ),
  };
}
