import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { Page } from '@/components/ui/Page';
import { PagedList } from '@/components/ui/PagedList';
import { under } from '@/graphql/filters';
import { usePagedList } from '@/hooks/usePagedList';
import { useTheme } from '@/theme';
import { term } from '@/translations';
import { isAlike } from '@/utils/alike';
import type { ScreenProps } from '@/utils/navigation';

import { updatedWithin } from '../shared/dateBounds';
import { callFor, useDueFeedback } from '../shared/dialling';
import { leadModels } from '../shared/documents';
import { NoCalls } from '../shared/StatusCounts';
import { LeadData, type LeadRow } from './LeadData';

const dialLead = (lead: LeadRow) => callFor({ lead });

const renderItem = ({ item }: { item: LeadRow }) => <LeadData item={item} onCall={dialLead} />;

/** The leads of one status, to be called one after the other. */
export default function LeadCall({ route: { params } }: ScreenProps<'LeadCall'>) {
  const { t } = useTranslation();
  const { Gutters } = useTheme();
  const { state } = params;
  const list = usePagedList(leadModels.Calls.queries.myLeads, {
    filters: {
      Sort: [{ Field: 'UpdatedAt', Order: 'desc' }],
      Conditions: [...updatedWithin(state), 'and', `Status,=,${state.status}`],
      Hierarchy: under('OwnerId', 'ReferrerId', 'TcallerId'),
    },
    pageSize: 30,
    fetchPolicy: 'network-only',
    reloadOnFocus: true,
  });

  // Whom he has called since has another status by now, however late the list is read again.
  const [called, setCalled] = useState<Record<string, unknown>>({});
  const data = list.rows.filter(({ Id }) => !(Id in called) || isAlike(called[Id], state.status));
  useDueFeedback({ refetch: ({ Id, Status }) => setCalled((others) => ({ ...others, [Id]: Status })) });

  return (
    <Page title={t(term(state.status))} fixed>
      <PagedList
        list={{ ...list, rows: data, listProps: { ...list.listProps, data } }}
        renderItem={renderItem}
        contentContainerStyle={Gutters.defVPadding}
        ListEmptyComponent={NoCalls}
      />
    </Page>
  );
}
