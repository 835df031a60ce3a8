import { amountOf, compactForm, CRORE, LAKH, THOUSAND, writeAmount } from '@/utils/amounts';

/** A result as text. What rounds to nothing has no sign. */
export const fixed = (value: number, decimals = 2): string =>
  value.toFixed(decimals).replace(/^-(?=[0.]+$)/, '');

export const rounded = (value: number, decimals = 2): number => Number(fixed(value, decimals));

export const rupees = (value: number): string => writeAmount(value, { fixed: 2 });

/** "56.01 Lac", "-3.80 K", "505.00". */
export const signedCompact = compactForm({
  symbol: '',
  units: [
    [CRORE, ' Cr', 2],
    [LAKH, ' Lac', 2],
    [THOUSAND, ' K', 2],
  ],
  below: (size) => size.toFixed(2),
});

/** "56.01 Lac" from a thousand upwards. Below that, and below 0, the amount stands with so many decimals. */
export function formatCompactAmount(value: number, decimals?: number): string {
  const text = decimals === undefined ? String(rounded(amountOf(value))) : fixed(amountOf(value), decimals);
  return Number(text) >= THOUSAND ? signedCompact(text) : text;
}

/** A rate as per cent, without the sign "%". A gain over a few days can have hundreds of digits. */
export function inPercent(rate: number | undefined, decimals = 2): string {
  const percent = (rate ?? Number.NaN) * 100;
  if (!Number.isFinite(percent)) return 'N/A';
  return percent < 1e9 ? fixed(percent, decimals) : percent.toExponential(2);
}

export const withPercentSign = (text: string): string => (text === 'N/A' ? text : `${text}%`);

export const sum = (values: readonly number[]): number => values.reduce((total, value) => total + value, 0);

/** 1, 2, … up to the count. */
export const countTo = (count: number): number[] => Array.from({ length: count }, (_, index) => index + 1);
