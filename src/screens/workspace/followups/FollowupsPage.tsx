import dayjs from 'dayjs';

import type { PanelField } from '@/components/forms/filterPanel/fields';
import { FilterComp } from '@/components/forms/filterPanel/FilterComp';
import { useFilters } from '@/components/forms/filterPanel/useFilters';
import type { ListQuery } from '@/components/forms/picker/settings';
import { MYUSERS } from '@/graphql/queries';
import { useDay } from '@/hooks/useDay';
import { equals } from '@/utils/string';

import type { PageProps } from '../frame/stacks';
import { useWorkspace } from '../frame/useWorkspace';
import { FOLLOWUP_FEEDBACKS, FOLLOWUP_STATUSES, FOLLOWUP_TYPES } from './documents';
import { ListPage } from './ListPage';
import { isStillDue, withoutReviews } from './rows';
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
    sort: [{ Field: 'UserName', Order: 'asc' }],
  },
  named('Type', FOLLOWUP_TYPES),
  named('Feedback', FOLLOWUP_FEEDBACKS),
  named('Status', FOLLOWUP_STATUSES),
];

/** All follow-ups. The daily action that counts those due today opens on them, each day on its own. */
export default function FollowupsPage({ route }: PageProps<'Followups'>) {
  const day = useDay();
  return route.params.today ? <Followups key={day} today={rangeOf(day)} /> : <Followups />;
}

const rangeOf = (day: string) => ({
  startDate: dayjs(day).toDate(),
  endDate: dayjs(day).endOf('day').toDate(),
});

function Followups({ today }: { today?: ReturnType<typeof rangeOf> }) {
  const { open } = useWorkspace();
  const { filters, ready, panel } = useFilters(
    filterFields,
    // That choice is not kept for the next time.
    today ? { preset: { StartDate: today } } : { persistName: 'lumoraFollowupFilter' },
  );
  const { StartDate, Status } = panel.filterVal.fieldVals;
  const isDue = today && equals(StartDate, today);
  const list = useFollowups(ready ? withoutReviews(filters.Conditions) : undefined, {
    Field: 'CreatedAt',
    Order: 'desc',
  });
  // What is done is no longer due, unless its status was chosen.
  const rows = isDue && !Status ? list.rows.filter(isStillDue) : list.rows;
  return (
    <ListPage
      title={isDue ? 'Due Today' : 'Follow-ups'}
      list={{ ...list, rows, state: ready ? list.state : 'loading' }}
      filterBar={<FilterComp {...panel} />}
      onAdd={() => open('AddFollowup')}
    />
  );
}
