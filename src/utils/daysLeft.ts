import { toDate } from './dates';

const DAY = 86_400_000;

/** Days until a moment, a part of a day counted as one; 0 or less once it has passed, nothing without a date. */
export function daysLeft(moment: unknown, now = Date.now()): number | undefined {
  const date = toDate(moment);
  // Without the zero's sign: "-0 days" reads oddly.
  return date && Math.ceil((date.getTime() - now) / DAY) + 0;
}
