import type { TypedDocumentNode } from '@apollo/client';
import { useQuery } from '@apollo/client/react';

import { failureOf } from '@/graphql/failure';
import { under, type Filters } from '@/graphql/filters';

/** A product's record carries its lead's `Id`. Every screen asks in these words, and so reads one answer in the cache. */
export const recordVariables = (Id: string): { Filters: Filters } => ({
  Filters: { Conditions: [`Id,=,${Id}`], Hierarchy: under('Lead.OwnerId', 'Lead.ReferrerId') },
});

/** The answer of a list for one lead. What was read stays while it is read again, and when that fails. */
export function useRecord<Data>(
  list: TypedDocumentNode<Data, { Filters?: Filters | null }>,
  Id: string | undefined,
) {
  const { data, previousData, loading, error, refetch } = useQuery(list, {
    variables: recordVariables(Id ?? ''),
    skip: !Id,
  });
  const answer = data ?? previousData;
  const reload = async () => {
    // A failure has been reported where it happened.
    if (Id) await refetch().catch(() => undefined);
  };
  return {
    answer,
    loading: loading && !answer,
    /** Also while an earlier answer is shown. */
    asking: loading,
    failed: !loading && Boolean(failureOf(error)),
    reload,
  };
}
