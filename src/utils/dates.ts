import dayjs from 'dayjs';
import advancedFormat from 'dayjs/plugin/advancedFormat';
import calendar from 'dayjs/plugin/calendar';

import { ZERO_DATE, ZERO_DAY } from './string';

// Adds the day with its ending to the patterns: "Do" is "5th".
dayjs.extend(advancedFormat);
dayjs.extend(calendar);

const zeroTime = Date.parse(ZERO_DATE);

/**
 * The server writes the year first. Of other texts each engine makes its own: a phone takes "28-12-2026" for a day of
 * the year 34.
 */
export const readDate = (value: Date | string) =>
  dayjs(typeof value === 'string' && !/^\d{4}/.test(value) ? Number.NaN : value);

/** A date or the text of one as a date; nothing for what is none and for the server's zero date. */
export function toDate(value: unknown): Date | undefined {
  if (!(value instanceof Date) && (typeof value !== 'string' || !value || value.startsWith(ZERO_DAY)))
    return undefined;
  const date = value instanceof Date ? value : readDate(value).toDate();
  const time = date.getTime();
  return Number.isNaN(time) || time === zeroTime ? undefined : date;
}

/** The same where "none" may be any moment before 1971: in the fund registers and in the times of attendance. */
export function knownDate(value: unknown): Date | undefined {
  const date = toDate(value);
  return date && date.getTime() >= Date.UTC(1971, 0, 1) ? date : undefined;
}

/**
 * A date, or the text of one, in a display pattern. Null when there is none or it is the server's zero date; a text
 * that is no date gives "Invalid Date". The year may be written "yyyy" too.
 */
export function getMomentDate(value: unknown, format = 'DD/MM/YYYY'): string | null {
  if (typeof value === 'string' && value && !readDate(value).isValid()) return 'Invalid Date';
  const date = toDate(value);
  return date ? dayjs(date).format(format.replace('yyyy', 'YYYY')) : null;
}

const nearDays = Object.entries({
  sameDay: '[Today at] h:mm A',
  lastDay: '[Yesterday at] h:mm A',
  nextDay: '[Tomorrow at] h:mm A',
  lastWeek: '[Last] dddd [at] h:mm A',
  nextWeek: 'dddd [at] h:mm A',
});

/**
 * A moment in the words for days near today: "Yesterday at 4:05 PM", "Last Monday at …", else as a date. `t` gives the
 * patterns in the user's language.
 */
export const calendarTime = (value: unknown, t: (pattern: string) => string, far = 'DD/MM/YYYY'): string => {
  const date = toDate(value);
  const near = Object.fromEntries(nearDays.map(([day, pattern]) => [day, t(pattern)]));
  return date ? dayjs(date).calendar(undefined, { ...near, sameElse: t(far) }) : '';
};

/** One moment's day at the other's hour and minute. */
export const atTimeOf = (day: Date, time: Date): Date =>
  dayjs(day).hour(time.getHours()).minute(time.getMinutes()).startOf('minute').toDate();

/** The latest birthday of somebody who is of age. */
export const adultSince = (today = new Date()): Date => dayjs(today).subtract(18, 'year').toDate();

/** The server keeps a day as its midnight in UTC or as any moment of it. Both lie on that day in India. */
export function dayFromServer(text: string | null | undefined): Date | null {
  const date = toDate(text);
  return date ? dayjs(date).startOf('day').toDate() : null;
}

/** A day as the app writes it, "05 Mar 2025", or a dash. */
export function writeDay(value: unknown): string {
  const date = toDate(value);
  return (date && date.getFullYear() > 1 && getMomentDate(date, 'DD MMM YYYY')) || '—';
}

/** A calendar day where the server keeps no time beside it: "2026-03-05", today's without one. */
export const toDateStr = (day?: Date | string | null): string => dayjs(day ?? undefined).format('YYYY-MM-DD');

export const dayToServer = (day: Date): string =>
  new Date(Date.UTC(day.getFullYear(), day.getMonth(), day.getDate())).toISOString();
