import { useMemo } from 'react';

import { under, type Condition, type Sort } from '@/graphql/filters';
import { useOnReturn } from '@/hooks/useOnReturn';
import { useRead } from '@/hooks/useRead';

import { CONTACT_FOLLOWUPS } from './documents';
import { toRow } from './rows';

const FOLLOWUP_HIERARCHY = under('ReferrerId', 'OwnerId', 'CreatedById');

/**
 * All follow-ups that match, read anew at each return to the page. Without conditions nothing is asked. A leader has
 * thousands, which would take the cache longer than the network.
 */
export function useFollowups(Conditions: Condition[] | undefined, sort: Sort) {
  const read = useRead(
    CONTACT_FOLLOWUPS,
    { Filters: { Conditions, Sort: [sort], Hierarchy: FOLLOWUP_HIERARCHY } },
    { fetchPolicy: 'no-cache', skip: !Conditions },
  );
  useOnReturn(read.reload);
  const { data } = read;
  const rows = useMemo(() => data?.MyFollowups?.Followups?.map(toRow) ?? [], [data]);
  return { ...read, rows };
}
