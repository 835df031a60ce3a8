import { useQuery } from '@apollo/client/react';
import { useCallback } from 'react';

import { under } from '@/graphql/filters';
import { useOnReturn } from '@/hooks/useOnReturn';
import type { Routes } from '@/utils/navigation';

import { MYLEADS, RECENT_FOLLOWUPS } from '../shared/view/documents';

const hierarchy = under('OwnerId', 'ReferrerId', 'TcallerId');

/** The lead of the screen, the one that renews it, and the latest follow-ups. */
export function useLead(params: Routes['LeadView']) {
  const { Id } = params;
  const document = MYLEADS(params, 'MyLeads');
  const { data, previousData, loading, error, refetch } = useQuery(document, {
    variables: { Filters: { Conditions: [`Id,=,${Id}`], Hierarchy: hierarchy } },
  });
  const renewals = useQuery(document, {
    variables: {
      Filters: {
        Conditions: [`ParentId,=,${Id}`],
        Pagination: { Skip: 0, Count: 1 },
        Hierarchy: hierarchy,
      },
    },
    skip: !Id,
  });
  const planned = useQuery(RECENT_FOLLOWUPS, {
    variables: {
      Filters: {
        Pagination: { Skip: 0, Count: 5 },
        Sort: [{ Field: 'CreatedAt', Order: 'desc' }],
        Conditions: [`LeadId,=,${Id}`],
        Hierarchy: under('ReferrerId', 'OwnerId', 'CreatedById'),
      },
    },
    skip: !Id,
  });

  const lrefetch = useCallback(async () => {
    await refetch();
  }, [refetch]);

  // Follow-ups are planned and finished on other screens, from which the user comes back to this one.
  useOnReturn(() => planned.refetch());

  const recent = (planned.data ?? planned.previousData)?.MyFollowups;
  const followups = recent?.Followups ?? [];
  return {
    // A failed reload leaves no data: what was read before then stays.
    lead: (data ?? previousData)?.MyLeads?.Leads?.find((lead) => lead.Id === Id),
    loading,
    error,
    lrefetch,
    renewal: renewals.data?.MyLeads?.Leads?.[0],
    followups,
    followupCount: recent?.Count || followups.length,
  };
}
