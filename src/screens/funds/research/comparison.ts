import { amountOf } from '@/utils/amounts';
import { toDateStr } from '@/utils/dates';

export type ComparisonValues = { start: Date; end: Date; amount: string };

/** The `Input` of a comparison, or the first thing that is wrong with it. */
export function comparisonOf({ start, end, amount }: ComparisonValues, schemes: readonly { Id: string }[]) {
  const [StartDate, EndDate, InvestedAmt] = [toDateStr(start), toDateStr(end), amountOf(amount)];
  if (EndDate <= StartDate) return 'End Date must be after Start Date';
  if (InvestedAmt <= 0) return 'Enter an Invested Amount > 0';
  if (!schemes.length) return 'Add at least one fund to compare';
  return { StartDate, EndDate, InvestedAmt, MfuSchemes: schemes.map(({ Id }) => ({ Id })) };
}
