import { useQuery } from '@apollo/client/react';
import { useMemo, useState } from 'react';

import { failureOf } from '@/graphql/failure';
import { under, type Condition, type Sort } from '@/graphql/filters';
import { useOnReturn } from '@/hooks/useOnReturn';

import { CONTACT_FOLLOWUPS, type Followup } from './documents';
import { toRow } from './rows';

const FOLLOWUP_HIERARCHY = under('ReferrerId', 'OwnerId', 'CreatedById');

/** All follow-ups that match, read anew at each return to the page. Without conditions nothing is asked. */
export function useFollowups(Conditions: Condition[] | undefined, sort: Sort) {
  const { data, loading, error, refetch } = useQuery(CONTACT_FOLLOWUPS, {
    variables: { Filters: { Conditions, Sort: [sort], Hierarchy: FOLLOWUP_HIERARCHY } },
    fetchPolicy: 'no-cache',
    notifyOnNetworkStatusChange: true,
    skip: !Conditions,
  });
  const retry = () => Conditions && refetch().catch(() => undefined);
  useOnReturn(retry);

  // Nothing is cached, so a failed return would take the rows away.
  const request = JSON.stringify(Conditions);
  const failure = failureOf(error);
  const answered = data?.MyFollowups?.Followups ?? undefined;
  const [held, setHeld] = useState<{ request: string; followups?: readonly Followup[] }>({ request });
  if (!loading && !failure && answered !== held.followups) setHeld({ request, followups: answered });
  const followups = answered ?? (held.request === request ? held.followups : undefined);

  const rows = useMemo(() => followups?.map(toRow) ?? [], [followups]);
  return { rows, loading, error: failure, retry };
}
