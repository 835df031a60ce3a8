import dayjs from 'dayjs';

import type { RowOf } from '@/graphql/builder';
import type { ResultOf } from '@/graphql/tada';

import { getFiscalYearStart, sumOf } from '../shared/figures';
import type { PAYOUT_DASHBOARD_STATS } from './documents';

export const periods = [
  { value: 'thisWeek', label: 'This Week' },
  { value: 'thisMonth', label: 'This Month' },
  { value: 'thisFY', label: 'This Financial Year' },
  { value: 'prevFY', label: 'Previous Financial Year' },
  { value: 'custom', label: 'Custom Range' },
] as const;

export type Period = (typeof periods)[number]['value'];
export type Days = { startDate: Date; endDate: Date };

/** Until days are chosen, the custom range is the running fiscal year. */
export function getDateRange(period: Period, custom?: Days, now = new Date()): Days {
  const today = dayjs(now).startOf('day');
  const april = dayjs(new Date(getFiscalYearStart(now), 3, 1));
  const [first, last] = (
    {
      thisWeek: [today.subtract(today.day(), 'day'), today],
      thisMonth: [today.startOf('month'), today],
      thisFY: [april, today],
      prevFY: [april.subtract(1, 'year'), april.subtract(1, 'day')],
      custom: [dayjs(custom?.startDate ?? april), dayjs(custom?.endDate ?? today)],
    } as const
  )[period];
  return { startDate: first.toDate(), endDate: last.endOf('day').toDate() };
}

type Group = Partial<RowOf<ResultOf<typeof PAYOUT_DASHBOARD_STATS>>>;

const figureOf = (groups: readonly Group[]) => ({
  count: sumOf(groups, (group) => group.Count),
  amount: sumOf(groups, (group) => group.TotalAmount),
});

const keyOf = (group: Group) => `${group.CompanyId} ${group.ApprovalStatus} ${group.PaymentStatus}`;

/** Every rupee that went out counts as paid, but a payout only once all of it has. */
export function figuresOf(rows: readonly Group[]) {
  const groups = rows.filter((row, at) => rows.findIndex((one) => keyOf(one) === keyOf(row)) === at);
  const total = figureOf(groups);
  const paid = {
    count: figureOf(groups.filter((group) => group.PaymentStatus === 'Paid')).count,
    amount: sumOf(groups, (group) => group.PaidAmountSum),
  };
  return {
    total,
    approved: figureOf(groups.filter((group) => group.ApprovalStatus)),
    pending: figureOf(groups.filter((group) => !group.ApprovalStatus)),
    paid,
    unpaid: { count: total.count - paid.count, amount: Math.max(0, total.amount - paid.amount) },
  };
}
