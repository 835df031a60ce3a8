import type { WatchQueryFetchPolicy } from '@apollo/client';
import { useQuery } from '@apollo/client/react';

import type { ListQuery } from '@/components/forms/picker/settings';
import { getModelsFromRes, type RowOf } from '@/graphql/builder';
import { failureOf } from '@/graphql/failure';
import type { Filters } from '@/graphql/filters';

type Options = { skip?: boolean; fetchPolicy?: WatchQueryFetchPolicy };

/** The rows of a list that is read whole. It counts as loading only while it has none. */
export function useRows<Data>(document: ListQuery<Data>, filters: Filters, options?: Options) {
  const { data, loading, error, refetch } = useQuery(document as ListQuery, {
    variables: { Filters: filters },
    notifyOnNetworkStatusChange: true,
    ...options,
  });
  const rows = getModelsFromRes(data) as RowOf<Data>[];
  return {
    rows,
    loading: loading && !rows.length,
    error: failureOf(error),
    retry: () => refetch().catch(() => undefined),
  };
}
