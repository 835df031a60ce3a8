import { amountOf, readAmount, writeNumber } from '@/utils/amounts';

import { DASH } from '../../shared/figures';
import type { NavPoint } from '../../shared/returns';

/** `Date` is "YYYY-MM-DD", so that texts compare as days do. */
export type DayNav = { Date: string; Nav: number };

export const navTableOf = (points: readonly NavPoint[]): DayNav[] =>
  points.map(({ Dates, Navs }) => ({ Date: Dates.slice(0, 10), Nav: Navs }));

/** A minus stands between the rupee sign and the digits here. */
export const fmtINR = (value: unknown): string =>
  readAmount(value) === undefined ? DASH : `₹${writeNumber(value, { fixed: 2 })}`;

/** 0 for what is no number above 0. */
export const unitsOf = (text: unknown): number => Math.max(amountOf(text), 0);

/** The latest NAV on or before a day; of two for one day, the first. */
export function navOn(table: readonly DayNav[], day: string): DayNav | undefined {
  let best: DayNav | undefined;
  for (const point of table) if (point.Date <= day && point.Date > (best?.Date ?? '')) best = point;
  return best;
}

/** Both days count. */
export function navWindow(table: readonly DayNav[], from: string, to: string) {
  const points = table.filter(({ Date: day }) => day >= from && day <= to);
  const [opening, closing] = [points[0], points.at(-1)];
  if (!opening || !closing) return undefined;
  const absolute = opening.Nav > 0 ? ((closing.Nav - opening.Nav) / opening.Nav) * 100 : undefined;
  return { opening, closing, absolute, count: points.length };
}
