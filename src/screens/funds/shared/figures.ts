import dayjs from 'dayjs';

import { amountOf, readAmount, writeAmount } from '@/utils/amounts';
import { knownDate } from '@/utils/dates';
import { joined } from '@/utils/string';

/** How the fund screens read and write names, dates and figures. */

export const DASH = '—';

export const schemeName = (
  scheme: { PrefName?: string | null; SufName?: string | null } | null | undefined,
): string => joined(' ', scheme?.PrefName, scheme?.SufName).trim();

/** Empty for what is no date and for the years before 1971, which the registrars send in place of none. */
export function fundDate(value: unknown, format = 'DD/MM/YYYY'): string {
  const date = knownDate(value);
  return date ? dayjs(date).format(format) : '';
}

/** The number that a text begins with, its commas dropped: "10,000 units" is 10000. */
export function leadingNumber(value: unknown): number | undefined {
  return readAmount(typeof value === 'string' ? Number.parseFloat(value.replaceAll(',', '')) : value);
}

/** "12.50%", and "-0.00%" for the smallest loss. */
export function percentText(value: unknown): string {
  const percent = readAmount(value);
  return percent === undefined ? DASH : `${percent.toFixed(2)}%`;
}

/** The same with a plus from 0 upwards; what is missing counts as 0. */
export const signedPercent = (value: unknown): string =>
  (amountOf(value) >= 0 ? '+' : '') + percentText(amountOf(value));

/** "+₹120.5 (+0.25%)"; a percentage of 0 is left out. */
export function changeText(
  change: unknown,
  percent?: unknown,
  write = (amount: unknown) => writeAmount(amount, { plus: true }),
): string {
  return write(change) + (amountOf(percent) ? ` (${signedPercent(percent)})` : '');
}
