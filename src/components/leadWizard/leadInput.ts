import { toDate } from '@/utils/dates';
import type { Me } from '@/utils/me';
import { isRoleGreaterOrEqual } from '@/utils/roles';

import { buildMissingContactFields } from './buildMissingContactFields';
import type { Customer, LeadAnswers } from './customer';

type Values = Record<string, unknown>;
type Answers = Pick<LeadAnswers, 'ContactId' | 'SelectedContact' | 'ReferrerId'> & { Contact?: object };
type User = Pick<Me, 'Role' | 'FullName' | 'Email' | 'Mobile' | 'Profile' | 'Kyc'> | null | undefined;
/** What a customer's own account can know besides the mobile number. */
type Known = 'Email' | 'DoB' | 'Pan';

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

/**
 * Whom a lead is for. A known customer is named and only has his blanks filled; a new one goes as entered. A
 * customer's own lead carries the account's mobile number, and of `fromAccount` whatever the account holds.
 */
export function customerPart(
  me: User,
  { Contact, ContactId, SelectedContact, ReferrerId }: Answers,
  entered: Values = {},
  fromAccount: readonly Known[] = [],
): { Contact: Values | null; ContactId?: string; ReferrerId?: string } {
  const contact: Values = { ...Contact, ...entered };
  if (!isAdvisor(me)) {
    const account = { Email: me?.Email, DoB: birthday(me?.Profile?.DoB), Pan: me?.Kyc?.Pan };
    const held = fromAccount.filter((name) => account[name]).map((name) => [name, account[name]]);
    return { Contact: { ...contact, ...Object.fromEntries(held), Mobile: me?.Mobile } };
  }
  const referrer = ReferrerId ? { ReferrerId } : undefined;
  if (!ContactId) return { ...referrer, Contact: contact };
  const stored = { ...SelectedContact, DoB: birthday(SelectedContact?.DoB) };
  return { ...referrer, ContactId, Contact: buildMissingContactFields(stored, contact) };
}

/** The same with all other answers of the wizard beside it, an `Id` that an earlier submission saved included. */
export function leadInput<Given extends Answers>(
  me: User,
  answers: Given,
  entered?: Values,
  fromAccount?: readonly Known[],
) {
  const { SelectedContact: _record, Contact: _contact, ContactId: _id, ...rest } = answers;
  return { ...rest, ...customerPart(me, answers, entered, fromAccount) };
}
