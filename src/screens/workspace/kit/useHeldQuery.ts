import type { OperationVariables, TypedDocumentNode } from '@apollo/client';
import { useQuery } from '@apollo/client/react';

import { failureOf } from '@/graphql/failure';

/** A page's query. What was answered before for the same variables stays when asking again fails. */
export function useHeldQuery<Data, Variables extends OperationVariables>(
  document: TypedDocumentNode<Data, Variables>,
  variables?: Variables,
  { skip = false } = {},
) {
  const query = document as TypedDocumentNode<Data>;
  // The empty data of a refusal would take the place of the answer in the cache.
  const answer = useQuery(query, { variables, skip, errorPolicy: 'none', notifyOnNetworkStatusChange: true });
  const error = failureOf(answer.error);
  const held = () => (error || answer.loading ? answer.client.readQuery({ query, variables }) : null);
  return {
    data: (answer.data ?? held() ?? undefined) as Data | undefined,
    loading: answer.loading,
    error,
    reload: async () => (skip ? undefined : answer.refetch().catch(() => undefined)),
  };
}
