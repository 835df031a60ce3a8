import dayjs from 'dayjs';

import type { PanelField, RangeValue } from '@/components/forms/filterPanel/fields';
import { filterValToConds, getCond, type Condition, type FieldValues, type Filters } from '@/graphql/filters';
import type { Routes } from '@/utils/navigation';

import { INVESTOR_CHOICES, SCHEME_CHOICES } from './documents';

type List = NonNullable<Routes['MfTxnList']>;

const scheme: PanelField = {
  type: 'AsyncSelect',
  label: 'Scheme',
  name: 'Scheme',
  query: SCHEME_CHOICES,
  display: ['PlanName'],
  itemKey: 'Id',
  filName: 'MfScheme.MfuSchemeId',
  icon: 'trending-up',
};

const investor: PanelField = {
  type: 'AsyncSelect',
  label: 'Investor',
  name: 'Investor',
  query: INVESTOR_CHOICES,
  display: ['InvName', 'Pan', 'MfUser.Mobile'],
  itemKey: 'MfUserId',
  filName: 'MfFolio.MfUserId',
  distinct: ['MfUserId'],
  icon: 'person',
};

const firstWindow = ({ startDate, endDate }: List) => ({
  startDate: dayjs(startDate).toDate(),
  endDate: dayjs(endDate).toDate(),
});

export const fieldsOf = (list: List): PanelField[] => [
  {
    type: 'DateRange',
    label: list.closed ? 'Closed Date' : 'Date',
    name: list.dateField ?? 'TradDt',
    defaultValue: firstWindow(list),
    minDate: dayjs().subtract(400, 'day').toDate(),
    maxDate: new Date(),
  },
  ...(list.kind === 'sip' ? [] : [scheme]),
  investor,
];

export function filtersOf(list: List, values: FieldValues): Filters {
  const { kind, base = [], dateField = 'TradDt', closed, sort } = list;
  const window = (values[dateField] as RangeValue | undefined) ?? firstWindow(list);
  const within = (name: string) => getCond({ type: 'DateRange', name }, window) ?? [];
  // A plan without an end has a date long before 1971.
  const dates: Condition[] = closed
    ? [
        '(',
        '(',
        ...within('CeaseDate'),
        ')',
        'or',
        '(',
        ...within('EndDate'),
        'and',
        'EndDate,>=,1971-01-01',
        ')',
        ')',
      ]
    : within(dateField);
  const picks = filterValToConds([scheme, investor], values);
  return {
    Conditions: [base, dates, picks]
      .flatMap((group): Condition[] => (group.length ? ['and', ...group] : []))
      .slice(1),
    Sort: sort ?? [{ Field: kind === 'sip' ? 'StartDate' : 'TradDt', Order: 'desc' }],
  };
}
