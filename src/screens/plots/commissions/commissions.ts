import dayjs from 'dayjs';

import type { ResultOf } from '@/graphql/tada';
import { amountOf, compactForm, CRORE, LAKH, THOUSAND } from '@/utils/amounts';

import type { MY_PLOT_USER_COMMISSIONS } from '../shared/documents';

type Answer = NonNullable<ResultOf<typeof MY_PLOT_USER_COMMISSIONS>['MyPlotUserCommissions']>;
export type Commission = NonNullable<Answer['PlotUserCommissions']>[number];
export type StatusChoice = 'All' | 'Paid' | 'Pending';

export const compact = compactForm({
  units: [
    [CRORE, 'Cr', 1],
    [LAKH, 'L', 1],
    [THOUSAND, 'K', 1],
  ],
  below: (size) => String(Math.round(size)),
});

/** Over every period and status. */
export function totalsOf(rows: readonly Partial<Commission>[], Count?: number | null) {
  const sum = (column: 'NetAmount' | 'Amount' | 'TdsAmount') =>
    rows.reduce((total, row) => total + amountOf(row[column]), 0);
  const number = (status: string) => rows.filter(({ Status }) => Status === status).length;
  return {
    net: sum('NetAmount'),
    gross: sum('Amount'),
    tds: sum('TdsAmount'),
    counts: { All: Count || rows.length, Paid: number('Paid'), Pending: number('Pending') },
  };
}
export type Totals = ReturnType<typeof totalsOf>;

/** With a `month`, only what was earned in that date's month by the phone's clock. */
export const narrowed = <Row extends Partial<Commission>>(
  rows: readonly Row[],
  status: StatusChoice,
  month?: Date,
): Row[] =>
  rows.filter(
    ({ Status, CreatedAt }) =>
      (status === 'All' || Status === status) && (!month || dayjs(CreatedAt || null).isSame(month, 'month')),
  );
