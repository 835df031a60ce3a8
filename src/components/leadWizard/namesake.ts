import type { ApolloClient } from '@apollo/client';

import { noteSaving } from '@/entries/resting';
import type { RowOf } from '@/graphql/builder';
import type { Filters } from '@/graphql/filters';
import { MYCONTACTS } from '@/graphql/queries';
import { readVisibleRows } from '@/graphql/readRows';
import type { ResultOf } from '@/graphql/tada';
import { i18n } from '@/translations';
import { showMessage } from '@/utils/flash';
import { ME } from '@/utils/me';
import { NO_CONNECTION } from '@/utils/plainWords';
import { isSameCustomer, type Person } from '@/utils/sameCustomer';

import { answersFor, chosenIn, type Customer } from './customer';
import { customerPart, isAdvisor, type LeadInput } from './leadInput';

/** The user's customers with a number. */
export const withNumber = (mobile: Person['Mobile']): Filters => ({ Conditions: [`Mobile,=,${mobile}`] });

/** The record of somebody who was typed, among those with his number. One without a name may be a colleague's customer. */
export const namesakeIn = <Row extends Customer>(rows: readonly Row[], typed: Person) =>
  rows.find((row) => isSameCustomer(row, typed));

/** A lead as it is to be sent, and the record of a customer who was typed though he is known. */
type Checked = { Input: LeadInput; record?: RowOf<ResultOf<typeof MYCONTACTS>> };

/**
 * Who is typed may be a partner's customer already. Then nothing that was entered takes the place of what his record says
 * of him, and what was left empty clears nothing that nobody has seen. Where the server does not tell, he goes as typed.
 * Nothing when its answer was lost, as the user has read.
 */
export async function recognisedIn(
  client: ApolloClient,
  Input: LeadInput,
  saved?: LeadInput,
): Promise<Checked | undefined> {
  noteSaving();
  const typed: Person | null | undefined = Input.Contact;
  const isSaved = saved?.Contact && typed && isSameCustomer(saved.Contact, typed);
  if (Input.ContactId || !typed || isSaved || !isAdvisor(ME())) return { Input };
  const rows = await readVisibleRows(client, MYCONTACTS, withNumber(typed.Mobile));
  if (!rows) {
    showMessage({ message: i18n.t(NO_CONNECTION), type: 'danger' });
    return undefined;
  }
  const others = rows.filter(({ Id }) => Id !== saved?.ContactId);
  const record = namesakeIn(others, typed);
  if (!record) return { Input };
  const known = customerPart(ME(), { ...answersFor(record), Contact: chosenIn(typed) });
  return { Input: { ...Input, ...known }, record };
}
