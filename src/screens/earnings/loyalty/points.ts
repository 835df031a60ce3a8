import type { ResultOf } from '@/graphql/tada';
import { palette } from '@/theme/palette';
import { amountOf, compactForm, CRORE, LAKH, THOUSAND } from '@/utils/amounts';
import { getMomentDate, knownDate } from '@/utils/dates';
import { isIdNull } from '@/utils/string';

import { NONE } from '../figures';
import type { MY_MF_DASHBOARD } from '../shared/documents';

export type Summary = NonNullable<ResultOf<typeof MY_MF_DASHBOARD>['MyMfDashboard']>;

export const formatCompactPoints = compactForm({
  symbol: '',
  units: [
    [CRORE, 'Cr', 1],
    [LAKH, 'L', 1],
    [THOUSAND, 'K', 1],
  ],
  below: (size) => size.toFixed(1),
});

const shades = [
  palette.indigo500,
  palette.rose500,
  palette.amber500,
  palette.emerald500,
  palette.violet500,
  palette.cyan500,
  palette.pink500,
  palette.lime500,
] as const;

/** What the dashboard draws of a summary. Everything keeps the server's order. */
export function figuresOf(summary: Partial<Summary> | null | undefined) {
  const credits = summary?.RecentLedger ?? [];
  const slices = (summary?.AmcBreakdown ?? [])
    .filter(({ Amount }) => amountOf(Amount) > 0)
    .map(({ Label, Code, Amount }, index) => ({
      name: Label || Code || NONE,
      value: amountOf(Amount),
      color: shades[index % shades.length] ?? shades[0],
    }));
  const top = (summary?.ClientBreakdown ?? []).slice(0, 10);
  const largest = Math.max(1, ...top.map(({ Amount }) => amountOf(Amount)));
  return {
    month: getMomentDate(knownDate(summary?.AccDate), 'MMM YYYY'),
    labels: credits.map(({ AccDate }) => getMomentDate(knownDate(AccDate), 'MMM YY') ?? ''),
    values: credits.map(({ Amount }) => amountOf(Amount)),
    slices,
    total: slices.reduce((sum, { value }) => sum + value, 0),
    clients: top.map(({ Label, Amount }) => ({
      name: Label ?? '',
      points: amountOf(Amount),
      share: Math.max(6, Math.round((100 * amountOf(Amount)) / largest)),
    })),
  };
}

export type Client = ReturnType<typeof figuresOf>['clients'][number];

type Text = string | null;
/** An entry of either ledger. */
export type Entry = {
  Id: string;
  Amount?: number | null;
  Balance?: number | null;
  Description?: Text;
  AccDate?: Text;
  CreatedAt?: Text;
  PayoutId?: Text;
  FromId?: Text;
  ToId?: Text;
};

export const fundKindOf = ({ Amount }: Entry) => (amountOf(Amount) > 0 ? 'Credit' : 'Debit');

export function lifeKindOf(entry: Entry) {
  if (!isIdNull(entry.PayoutId)) return 'Payout';
  return isIdNull(entry.FromId) && isIdNull(entry.ToId) ? fundKindOf(entry) : 'Transfer';
}
