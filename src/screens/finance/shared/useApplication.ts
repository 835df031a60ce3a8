import { skipToken, useQuery } from '@apollo/client/react';
import { useState } from 'react';

import { failureOf } from '@/graphql/failure';
import { under } from '@/graphql/filters';
import { MYLEADS } from '@/screens/leads/shared/finance/documents';

/** One lead with its finance record, always fresh from the server. A reload that fails leaves it as it was. */
export function useApplication(Id: string | undefined) {
  const { data, loading, error, refetch } = useQuery(
    MYLEADS,
    Id
      ? {
          variables: { Filters: { Conditions: [`Id,=,${Id}`], Hierarchy: under('OwnerId', 'ReferrerId') } },
          fetchPolicy: 'no-cache',
        }
      : skipToken,
  );
  const found = data?.MyLeads?.Leads?.[0];
  const [lead, setLead] = useState(found);
  if (found && found !== lead) setLead(found);
  return {
    lead: found ?? lead,
    loading,
    failed: Boolean(failureOf(error)),
    reload: () => refetch().catch(() => undefined),
  };
}

export type FinanceLead = NonNullable<ReturnType<typeof useApplication>['lead']>;
