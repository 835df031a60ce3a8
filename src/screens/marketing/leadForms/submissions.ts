import dayjs from 'dayjs';

import type { RowOf } from '@/graphql/builder';
import { under, type Condition, type FieldValues, type Filters } from '@/graphql/filters';
import type { ResultOf } from '@/graphql/tada';
import { palette } from '@/theme/palette';
import { ME } from '@/utils/me';

import type { SUBMISSIONS } from '../documents';
import type { FilterType } from '../routes';

export type Submission = RowOf<ResultOf<typeof SUBMISSIONS>>;

const colours = new Map<string | null, { text: string; ground: string }>([
  ['New', { text: palette.tangerine, ground: '#feeed7' }],
  ['Viewed', { text: '#2196F3', ground: palette.shadowmediumblue }],
  ['Contacted', { text: palette.purple, ground: '#f3d6f8' }],
  ['Converted', { text: palette.grass, ground: '#e1f8e2' }],
  ['Rejected', { text: '#F44336', ground: '#ffe9e7' }],
]);
export const statuses = [...colours.keys()] as string[];
export const getStatusColors = (status: string | null) =>
  colours.get(status) ?? { text: '#757575', ground: '#fee4e4' };

/** The submissions of the user and of everybody below. */
export const mine = () => ({ ...under('SalesPersonId'), UserName: ME()?.UserName ?? '', Id: ME()?.Id ?? '' });

/** The day from which a counter counts. The server expects it in UTC. */
export const firstDayOf = (type: FilterType, now = new Date()) =>
  dayjs(now)
    .subtract(type === 'today' ? 0 : 30, 'day')
    .toISOString()
    .slice(0, 10);

const joined = (...parts: Condition[][]) =>
  parts.filter((part) => part.length).flatMap((part, at): Condition[] => (at ? ['and', ...part] : part));

/** What a counter counts, as far as the filter bar's own choices leave room for it, and then those. */
export function conditionsOf(
  type: FilterType | undefined,
  bar: FieldValues = {},
  chosen: Condition[] = [],
  now = new Date(),
) {
  return joined(
    type === 'pending' && !bar.Status ? ['Status,=,New'] : [],
    type && !bar.SubmittedAt ? [`SubmittedAt,>=,${firstDayOf(type, now)} 00:00`] : [],
    chosen,
  );
}

export const counters = [
  { type: 'last30days', column: 'LastMonthCount', caption: 'Total\nSubmissions', accent: '#40E6CD' },
  { type: 'today', column: 'TodayCount', caption: 'New\nSubmissions', accent: '#FAAA1E' },
  { type: 'pending', column: 'NewCount', caption: 'Not\nViewed Yet', accent: '#579CFF' },
] as const;

export const countersFilter = (): Filters => ({
  UnionAll: counters.map(({ type, column }) => ({
    Conditions: conditionsOf(type),
    Hierarchy: mine(),
    GroupBy: { Groups: [{ Cols: ['SalesPersonId'], SelCols: [], Aggregate: 'Count', RetCol: column }] },
  })),
  Pagination: { Skip: 0, Count: 1 },
});
