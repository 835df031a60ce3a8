/**
 * Days and times in India, whatever the phone's zone. A shifted instant is read by its UTC fields. The walks read this
 * file too, so it imports nothing that needs a phone.
 */

import type { Condition } from '@/graphql/filters';
import { INDIA_AHEAD_OF_UTC } from '@/utils/india';

type Text = string | null | undefined;
type Translate = (key: string) => string;
export type Month = { month: number; year: number };

const MONTHS = 'January February March April May June July August September October November December'.split(
  ' ',
);
export const WEEKDAYS = 'Sun Mon Tue Wed Thu Fri Sat'.split(' ');
const FULL_WEEKDAYS = 'Sunday Monday Tuesday Wednesday Thursday Friday Saturday'.split(' ');

const two = (value: number) => String(value).padStart(2, '0');
const shifted = (instant: number) => new Date(instant + INDIA_AHEAD_OF_UTC);

function read(text: Text, unset: RegExp): Date | undefined {
  const instant = !text || unset.test(text) ? Number.NaN : Date.parse(text);
  return Number.isNaN(instant) ? undefined : shifted(instant);
}

export const toISTDate = (instant: Date | number = Date.now()) =>
  shifted(Number(instant)).toISOString().slice(0, 10);

/** "HH:MM" of 24 hours. The server writes a time that is not set into the year 1 or 1900. */
export const clockTime = (text: Text) =>
  read(text, /^(0001|1900)/)
    ?.toISOString()
    .slice(11, 16);

export function fmtTime(text: Text): string | null {
  const time = clockTime(text);
  if (!time) return null;
  const hour = Number(time.slice(0, 2));
  return `${two(hour % 12 || 12)}${time.slice(2)} ${hour < 12 ? 'AM' : 'PM'}`;
}

export function fmtDate(text: Text): string {
  const date = read(text, /^0001/);
  if (!date) return '—';
  return `${two(date.getUTCDate())} ${MONTHS[date.getUTCMonth()]?.slice(0, 3)} ${date.getUTCFullYear()}`;
}

export const fmtMinutes = (minutes: number) => `${Math.floor(minutes / 60)}h ${minutes % 60}m`;

const monthAt = (date: Date): Month => ({ month: date.getUTCMonth() + 1, year: date.getUTCFullYear() });
export const monthOfDay = (day: string) => monthAt(new Date(day));
export const addMonths = ({ month, year }: Month, count: number) =>
  monthAt(new Date(Date.UTC(year, month - 1 + count)));
export const isSameMonth = (one: Month, other: Month) => one.month === other.month && one.year === other.year;
export const dayOfMonth = ({ month, year }: Month, day: number) => `${year}-${two(month)}-${two(day)}`;
export const monthTitle = ({ month, year }: Month, t: Translate) => `${t(MONTHS[month - 1] ?? '')} ${year}`;

export function monthTitleOf(text: Text, t: Translate): string {
  const date = read(text, /^0001/);
  return date ? monthTitle(monthAt(date), t) : '';
}

export const getMonthBounds = (month: number, year: number) => ({
  firstDay: dayOfMonth({ month, year }, 1),
  lastDay: dayOfMonth({ month, year }, new Date(Date.UTC(year, month, 0)).getUTCDate()),
});

export function inMonth({ month, year }: Month): { Conditions: Condition[] } {
  const { firstDay, lastDay } = getMonthBounds(month, year);
  return { Conditions: [`Date,>=,${firstDay}`, 'and', `Date,<=,${lastDay}`] };
}

/** 0 is Sunday. */
export const weekdayOf = (day: string) => new Date(day).getUTCDay();

/** "Tuesday, 4 March" */
export const spokenDay = (day: string, t: Translate) =>
  `${t(FULL_WEEKDAYS[weekdayOf(day)] ?? '')}, ${Number(day.slice(8))} ${t(MONTHS[monthOfDay(day).month - 1] ?? '')}`;

/** "Tue, 04 March 2025" */
export const writtenDay = (day: string, t: Translate) =>
  `${t(WEEKDAYS[weekdayOf(day)] ?? '')}, ${day.slice(8)} ${monthTitle(monthOfDay(day), t)}`;
