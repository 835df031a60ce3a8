import type { ApolloClient } from '@apollo/client';

import { noteSaving } from '@/entries/resting';
import type { RowOf } from '@/graphql/builder';
import { isFinal } from '@/graphql/failure';
import type { Filters } from '@/graphql/filters';
import { outcomeOf, type Outcome } from '@/graphql/outcome';
import { MYCONTACTS } from '@/graphql/queries';
import type { ResultOf } from '@/graphql/tada';
import { ME } from '@/utils/me';
import { isSameCustomer, type Person } from '@/utils/sameCustomer';

import { answersFor, chosenIn, type Customer } from './customer';
import { customerPart, isAdvisor, type LeadInput } from './leadInput';

/** The user's own customers with a number: somebody below him may have the same ones. */
export const withNumber = (mobile: Person['Mobile']): { Filters: Filters } => ({
  Filters: { Conditions: [`Mobile,=,${mobile}`, 'and', `OwnerId,=,${ME()?.Id}`] },
});

/** The record of somebody who was typed, among those with his number. One without a name is taken for want of his. */
export const namesakeIn = <Row extends Customer>(rows: readonly Row[], typed: Person) =>
  rows.find((row) => isSameCustomer(row, typed)) ?? rows.find(({ FullName }) => !FullName);

/** A lead as it is to be sent, and the record of a customer who was typed though he is known. */
type Checked = { Input: LeadInput; record?: RowOf<ResultOf<typeof MYCONTACTS>> };

/**
 * The first step cannot tell who was typed while the network is slow, and he may be corrected in a later one. If he is a
 * customer already, nothing that was entered takes the place of what his record says of him, and what was left empty clears
 * nothing that nobody has seen. The user has been told of a failure: then nothing may be sent.
 */
export async function recognisedIn(
  client: ApolloClient,
  Input: LeadInput,
  saved?: LeadInput,
): Promise<Outcome<Checked>> {
  noteSaving();
  const asTyped = { ok: true, data: { Input } } as const;
  const typed: Person | null | undefined = Input.Contact;
  const isSaved = saved?.Contact && typed && isSameCustomer(saved.Contact, typed);
  if (Input.ContactId || !typed || isSaved || !isAdvisor(ME())) return asTyped;
  const variables = withNumber(typed.Mobile);
  // What the first step has found out is not asked again. A customer who is new now is known to his next lead.
  const outcome = await outcomeOf(client.query({ query: MYCONTACTS, variables, fetchPolicy: 'cache-first' }));
  client.cache.evict({ id: 'ROOT_QUERY', fieldName: 'MyContacts', args: variables });
  if (!outcome.ok) return isFinal(outcome.error) ? asTyped : outcome;
  const others = outcome.data.MyContacts?.Contacts?.filter(({ Id }) => Id !== saved?.ContactId);
  const record = namesakeIn(others ?? [], typed);
  if (!record) return asTyped;
  const known = customerPart(ME(), { ...answersFor(record), Contact: chosenIn(typed) });
  return { ok: true, data: { Input: { ...Input, ...known }, record } };
}
