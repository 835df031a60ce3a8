/** A day is written as the server takes it, "2025-03-04", and a month as the beginning of its days, "2025-03". */

import dayjs from 'dayjs';

import { monthTitle as titleOf } from '@/components/ui/calendar';
import type { Condition } from '@/graphql/filters';
import { getMomentDate, knownDate, toDate } from '@/utils/dates';

type Text = string | null | undefined;
type Translate = (key: string) => string;

/** "HH:MM" of 24 hours. */
export const clockTime = (text: Text) => getMomentDate(knownDate(text), 'HH:mm');
export const fmtTime = (text: Text) => getMomentDate(knownDate(text), 'hh:mm A');
export const fmtMinutes = (minutes: number) => `${Math.floor(minutes / 60)}h ${minutes % 60}m`;

export const monthOfDay = (day: string) => day.slice(0, 7);
export const addMonths = (month: string, count: number) => dayjs(month).add(count, 'month').format('YYYY-MM');

/** What the server takes beside a day's text: the month's number and its year. */
export const numbersOf = (month: string) => ({ Month: dayjs(month).month() + 1, Year: dayjs(month).year() });

/** "March 2025", of a month or of any moment in it. */
export function monthTitle(text: Text, t: Translate): string {
  const date = toDate(text);
  return date ? titleOf(dayjs(date), t) : '';
}

export const inMonth = (month: string): { Conditions: Condition[] } => ({
  Conditions: [`Date,>=,${month}-01`, 'and', `Date,<=,${dayjs(month).endOf('month').format('YYYY-MM-DD')}`],
});

/** "Tuesday, 4 March" */
export const spokenDay = (day: string, t: Translate) =>
  `${t(dayjs(day).format('dddd'))}, ${dayjs(day).date()} ${t(dayjs(day).format('MMMM'))}`;

/** "Tue, 04 March 2025" */
export const writtenDay = (day: string, t: Translate) =>
  `${t(dayjs(day).format('ddd'))}, ${dayjs(day).format('DD')} ${monthTitle(day, t)}`;
