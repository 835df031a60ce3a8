import { useQuery } from '@apollo/client/react';

import { MYTASKENTRYSTATS } from './documents';
import { rangeConditions, type RangeKey } from './ranges';

/** How many entries of a range are in each state: the user's own, and those of the user's plans. */
export function useEntryCounts(range: RangeKey, skip = false) {
  const { data, previousData, loading, refetch } = useQuery(MYTASKENTRYSTATS, {
    variables: { Filters: { Conditions: rangeConditions(range) } },
    skip,
  });
  // The figures of the range before stand until the new ones have come.
  const stats = (data ?? previousData)?.MyTaskEntryStats;
  return {
    toMe: stats?.AssignedToMe,
    byMe: stats?.AssignedByMe,
    loading,
    failed: !stats && !loading && !skip,
    reload: () => void (skip || refetch().catch(() => undefined)),
  };
}
