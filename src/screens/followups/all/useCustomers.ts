import { useQuery } from '@apollo/client/react';

import type { Condition } from '@/graphql/filters';
import { MYCONTACTS } from '@/graphql/queries';
import { isIdNull } from '@/utils/string';

import type { ListedFollowup } from '../shared/documents';

export type Customer = { FullName?: string | null; Mobile?: string | null };

/** The customers of the follow-ups by their `Id`, asked for in one go. */
export function useCustomers(followups: readonly ListedFollowup[]): ReadonlyMap<string, Customer> {
  const ids = [...new Set(followups.map(({ Lead }) => Lead?.ContactId).filter((id) => !isIdNull(id)))];
  const Conditions = ids.flatMap((id, at): Condition[] => [...(at ? (['or'] as const) : []), `Id,=,${id}`]);
  const { data, previousData } = useQuery(MYCONTACTS, {
    variables: { Filters: { Conditions } },
    fetchPolicy: 'cache-and-network',
    skip: !ids.length,
  });
  const contacts = (data ?? previousData)?.MyContacts?.Contacts ?? [];
  return new Map(contacts.map((contact) => [contact.Id, contact]));
}
