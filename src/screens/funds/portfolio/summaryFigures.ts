import { amountOf, compactForm, CRORE, LAKH, THOUSAND } from '@/utils/amounts';

const form = {
  units: [
    [CRORE, ' Cr', 2],
    [LAKH, ' L', 2],
    [THOUSAND, 'K', 1],
  ],
  below: (size: number) => size.toFixed(2),
} as const;

export const compact = compactForm(form);
export const signedCompact = compactForm({ ...form, plus: true });

/** "₹30.0K (30.0%)": an amount and its share of two. */
export function withShare(amount: number | null, other: number | null): string {
  const total = amountOf(amount) + amountOf(other);
  const share = total > 0 ? (amountOf(amount) / total) * 100 : 0;
  return `${amount === null ? '-' : compact(amount)} (${share.toFixed(1)}%)`;
}

export type DayChange = { DayChange: number | null; DayChangePercent: number | null };

/** The first source that knows the day's change. */
export const dayChangeOf = (...sources: (DayChange | null | undefined)[]): DayChange | undefined =>
  sources.find((source) => (source?.DayChange ?? null) !== null) ?? undefined;
