import { under } from '@/graphql/filters';
import { useOnReturn } from '@/hooks/useOnReturn';
import { useRead } from '@/hooks/useRead';
import type { Routes } from '@/utils/navigation';

import { MYLEADS, RECENT_FOLLOWUPS } from '../shared/view/documents';

const hierarchy = under('OwnerId', 'ReferrerId', 'TcallerId');

/** The lead of the screen, the one that renews it, and the latest follow-ups. */
export function useLead(params: Routes['LeadView']) {
  const { Id } = params;
  const document = MYLEADS(params, 'MyLeads');
  const { rows, ...read } = useRead(document, {
    Filters: { Conditions: [`Id,=,${Id}`], Hierarchy: hierarchy },
  });
  const renewals = useRead(
    document,
    {
      Filters: {
        Conditions: [`ParentId,=,${Id}`],
        Pagination: { Skip: 0, Count: 1 },
        Hierarchy: hierarchy,
      },
    },
    { skip: !Id },
  );
  const latest = useRead(
    RECENT_FOLLOWUPS,
    {
      Filters: {
        Pagination: { Skip: 0, Count: 5 },
        Sort: [{ Field: 'CreatedAt', Order: 'desc' }],
        Conditions: [`LeadId,=,${Id}`],
        Hierarchy: under('ReferrerId', 'OwnerId', 'CreatedById'),
      },
    },
    { skip: !Id },
  );

  // Follow-ups are planned and finished on other screens, from which the user comes back to this one.
  useOnReturn(latest.reload);

  const followups = latest.rows;
  return {
    lead: rows.find((lead) => lead.Id === Id),
    read,
    renewal: renewals.rows[0],
    followups,
    followupCount: latest.data?.MyFollowups?.Count || followups.length,
  };
}
