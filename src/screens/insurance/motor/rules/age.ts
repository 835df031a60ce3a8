import { readDate, toDate } from '@/utils/dates';
import { isValidDate } from '@/utils/string';

export type Moment = Date | string | null | undefined;

/** The steps of the no-claim bonus, in per cent. */
export const prevNcbArr = [0, 20, 25, 35, 45, 50] as const;

/** Whole years from the second day to the first. An absent date is now; an unreadable one gives no number. */
function dateDiffInYears(later: Moment, earlier: Moment): number {
  const [to, from] = [readDate(later ?? new Date()), readDate(earlier ?? new Date())];
  return to.isValid() && from.isValid() ? to.startOf('day').diff(from.startOf('day'), 'year') : Number.NaN;
}

/** A date in the future is age 0. */
export const ageOf = (registered: Moment): number => Math.max(0, dateDiffInYears(new Date(), registered));

/** The first steps of the bonus; none for a count that is no number. */
export const ncbSteps = (count: number): number[] => prevNcbArr.slice(0, count || 0);

/** The bonus that a vehicle without claims gets on its new policy. */
export const assumedNcb = (registered: Moment): number | undefined => ncbSteps(ageOf(registered) + 2).at(-1);

/** The bonus that it had on the expiring one. */
export const assumedPrevNcb = (registered: Moment): number | undefined => ncbSteps(ageOf(registered)).at(-1);

/** Vehicles registered after this day came with several years of third-party cover. */
const LONG_COVER_SINCE = new Date(2018, 11, 31);

function isOlderThan(years: number, registered: Moment): boolean {
  const date = toDate(registered);
  return !date || date <= LONG_COVER_SINCE || ageOf(date) >= years;
}

export const isOlderVehicle = (registered: Moment): boolean => isOlderThan(4, registered);
export const isOlderPvtCarVehicle = (registered: Moment): boolean => isOlderThan(2, registered);

/** Whether a vehicle has outlived its first third-party cover. A commercial one never had more than a year of it. */
export const isOlder = (motorType: string | null | undefined, registered: Moment): boolean =>
  motorType === 'Commercial Vehicle' ||
  (motorType === 'Pvt Car' ? isOlderPvtCarVehicle(registered) : isOlderVehicle(registered));

// No screen uses what follows.

/** The same day some years on. Without a date it counts from now; a date that was given is moved itself. */
export function offsetYears(date: unknown, years: number): Date {
  const moved = isValidDate(date) ? date : new Date();
  moved.setFullYear(moved.getFullYear() + years);
  return moved;
}
