import dayjs from 'dayjs';
import { useState } from 'react';

import type { PanelField } from '@/components/forms/filterPanel/fields';
import { FilterComp } from '@/components/forms/filterPanel/FilterComp';
import { useFilters } from '@/components/forms/filterPanel/useFilters';
import type { ListQuery } from '@/components/forms/picker/settings';
import { MYUSERS } from '@/graphql/queries';

import type { PageProps } from '../frame/stacks';
import { useWorkspace } from '../frame/useWorkspace';
import { FOLLOWUP_FEEDBACKS, FOLLOWUP_STATUSES, FOLLOWUP_TYPES } from './documents';
import { ListPage } from './ListPage';
import { stillDue, withoutReviews } from './rows';
import { useFollowups } from './useFollowups';

const named = (name: string, query: ListQuery): PanelField => ({
  type: 'AsyncSelect',
  label: name,
  name,
  query,
  itemKey: 'Name',
  display: ['Name'],
});

const filterFields = (): PanelField[] => [
  // Unlike most lists, this one reaches into the days to come.
  { type: 'DateRange', label: 'Date', name: 'StartDate', maxDate: dayjs().add(30, 'day').toDate() },
  {
    type: 'AsyncSelect',
    label: 'Executive',
    name: 'OwnerId',
    query: MYUSERS,
    itemKey: 'Id',
    display: ['FullName', 'UserName'],
    sort: [{ Field: 'FullName', Order: 'asc' }],
  },
  named('Type', FOLLOWUP_TYPES),
  named('Feedback', FOLLOWUP_FEEDBACKS),
  named('Status', FOLLOWUP_STATUSES),
];

const today = () => ({
  StartDate: { startDate: dayjs().startOf('day').toDate(), endDate: dayjs().endOf('day').toDate() },
});

export default function FollowupsPage({ route }: PageProps<'Followups'>) {
  const { open } = useWorkspace();
  // The daily action that counts today's opens on these. That choice is not kept for the next time.
  const [start] = useState(() =>
    route.params.today ? { preset: today() } : { persistName: 'lumoraFollowupFilter' },
  );
  const { filters, ready, panel } = useFilters(filterFields, start);
  const chosen = route.params.today ? stillDue(filters.Conditions) : filters.Conditions;
  const list = useFollowups(ready ? withoutReviews(chosen) : undefined, {
    Field: 'CreatedAt',
    Order: 'desc',
  });
  return (
    <ListPage
      title="Follow-ups"
      list={{ ...list, state: ready ? list.state : 'loading' }}
      filterBar={<FilterComp {...panel} />}
      onAdd={() => open('AddFollowup')}
    />
  );
}
