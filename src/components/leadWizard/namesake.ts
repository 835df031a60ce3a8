import type { ApolloClient } from '@apollo/client';

import type { Filters } from '@/graphql/filters';
import { outcomeOf, type Outcome } from '@/graphql/outcome';
import { MYCONTACTS } from '@/graphql/queries';
import { isAlike } from '@/utils/alike';
import { ME } from '@/utils/me';

import type { Customer } from './customer';
import { customerPart, isAdvisor, type LeadInput } from './leadInput';

type Typed = { FullName?: string | null; Mobile?: string | null };

/** The user's own customers with a number: somebody below him may have the same ones. */
export const withNumber = (mobile?: string | null): { Filters: Filters } => ({
  Filters: { Conditions: [`Mobile,=,${mobile}`, 'and', `OwnerId,=,${ME()?.Id}`] },
});

/** A family may share a phone, so the name decides too. Somebody without one is only taken for want of a better match. */
export const namesakeIn = <Known extends Customer>(known: readonly Known[], { FullName }: Typed) =>
  known.find((customer) => customer.FullName && isAlike(customer.FullName, FullName)) ??
  known.find((customer) => !customer.FullName);

/**
 * The first step cannot tell who was typed while the network is slow. If he is a customer already, nothing that was
 * entered takes the place of what his record says of him. What that step has found out is not asked again.
 */
export async function recognisedIn(client: ApolloClient, Input: LeadInput): Promise<Outcome<LeadInput>> {
  const asTyped = { ok: true, data: Input } as const;
  const typed: Typed | null | undefined = Input.Contact;
  if (Input.ContactId || !typed || !isAdvisor(ME())) return asTyped;
  const outcome = await outcomeOf(
    client.query({
      query: MYCONTACTS,
      variables: withNumber(typed.Mobile),
      fetchPolicy: 'cache-first',
      context: { silent: true },
    }),
  );
  if (!outcome.ok) return outcome.unanswered ? outcome : asTyped;
  const record = namesakeIn(outcome.data.MyContacts?.Contacts ?? [], typed);
  if (!record) return asTyped;
  const known = { Contact: typed, ContactId: record.Id ?? undefined, SelectedContact: record };
  return { ok: true, data: { ...Input, ...customerPart(ME(), known) } };
}
