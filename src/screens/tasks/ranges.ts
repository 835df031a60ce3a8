import dayjs, { type Dayjs } from 'dayjs';

import type { Condition } from '@/graphql/filters';

export const rangeLabels = {
  Today: 'Today',
  'This Week': 'This Week',
  ThisMonth: 'This Month',
  LastMonth: 'Last 30 Days',
  'Two Months': '2 Months',
};
export type RangeKey = keyof typeof rangeLabels;
export const firstRange: RangeKey = 'ThisMonth';

const untilTomorrow = (daysBack: number) => (today: Dayjs) => [
  today.subtract(daysBack, 'day'),
  today.add(1, 'day'),
];

const thisMonth = (today: Dayjs) => [today.date(1), today.date(1).add(1, 'month')];

/** Both ends count: "Today" takes in tomorrow, and "This Month" the next first. */
const spans: Record<string, (today: Dayjs) => Dayjs[]> = {
  Today: untilTomorrow(0),
  'This Week': (today) => [today.day(0), today.day(6)],
  ThisMonth: thisMonth,
  'This Month': thisMonth,
  LastMonth: untilTomorrow(30),
  LastWeek: untilTomorrow(6),
  Last3Days: untilTomorrow(2),
  Yesterday: (today) => [today.subtract(1, 'day'), today],
  'Two Months': (today) => [today.date(1).subtract(1, 'month'), today.endOf('month')],
};

/** A range that the table lacks, "Custom" among them, is that of today. */
export function getFromToDate(range: string, now = new Date()) {
  const span = (Object.hasOwn(spans, range) && spans[range]) || untilTomorrow(0);
  const [FromDate = '', ToDate = ''] = span(dayjs(now)).map((day) => day.format('YYYY-MM-DD'));
  return { FromDate, ToDate };
}

const DAY = 'date(TaskCalendar.CalendarDate)';

export function rangeConditions(range: RangeKey): Condition[] {
  const { FromDate, ToDate } = getFromToDate(range);
  return [`${DAY},>=,${FromDate}`, 'and', `${DAY},<=,${ToDate}`];
}

/** The occurrences of one plan, all or those of a day. */
export const ofPlan = (Id: string, day?: string | null): Condition[] =>
  day ? [`Id,=,${Id}`, 'and', `TaskCalendar.CalendarDate,=,${day}`] : [`Id,=,${Id}`];

export type Bucket = 'Pending' | 'Progress' | 'Completed' | 'Overdue';

/** What narrows a list to a bucket, to follow its other conditions. The server counts "Overdue" by the day in UTC. */
export function andBucket(bucket: Bucket | undefined, now = new Date()): Condition[] {
  if (!bucket) return [];
  const noEntryOr = (...other: Condition[]): Condition[] => [
    'and',
    '(',
    'Task.Id,=,null',
    'or',
    ...other,
    ')',
  ];
  if (bucket === 'Pending') return noEntryOr('Task.TaskStatus,=,Pending');
  if (bucket !== 'Overdue') return ['and', `Task.TaskStatus,=,${bucket}`];
  return [
    'and',
    `${DAY},<,${now.toISOString().slice(0, 10)}`,
    ...noEntryOr('(', 'Task.TaskStatus,!=,Completed', 'and', 'Task.TaskStatus,!=,Progress', ')'),
  ];
}
