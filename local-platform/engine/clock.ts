/**
 * The country's clock. Days begin and end by it, and a time without a zone is read in it, wherever the platform
 * runs. A day is a text, "YYYY-MM-DD", so days compare with `<`; a moment is an ISO text or milliseconds since 1970.
 */

export const minuteMs = 60_000;
export const hourMs = 3_600_000;
export const dayMs = 24 * hourMs;
const offset = '+05:30';
const offsetMs = 5.5 * hourMs;

const dayOnly = /^\d{4}-\d{2}-\d{2}$/;
const localTime = /^(\d{4}-\d{2}-\d{2})(?: (\d{2}:\d{2}:\d{2})|T(\d{2}:\d{2}(?::\d{2}(?:\.\d+)?)?))$/;
/** The lead-form dashboard cuts its days from UTC times and writes them without seconds. */
const utcMinute = /^(\d{4}-\d{2}-\d{2}) (\d{2}:\d{2})$/;
const instant = /^\d{4}-\d{2}-\d{2}T\d{2}:\d{2}(:\d{2}(\.\d+)?)?(Z|[+-]\d{2}:\d{2})$/;

const utcDay = (time: number) => new Date(time).toISOString().slice(0, 10);
const onWall = (moment: string | number) => new Date(new Date(moment).getTime() + offsetMs).toISOString();

/** Whether a text is a day that the calendar has: "2025-02-30" is none. */
export function isDay(text: unknown): text is string {
  if (typeof text !== 'string' || !dayOnly.test(text)) return false;
  const time = Date.parse(text);
  return !Number.isNaN(time) && utcDay(time) === text;
}

/** Milliseconds since 1970 of any date form that is sent or stored, or nothing. */
export function timeOf(text: unknown): number | undefined {
  if (typeof text !== 'string') return undefined;
  let iso = text;
  if (isDay(text)) iso = `${iso}T00:00:00${offset}`;
  else if (localTime.test(iso)) iso = iso.replace(localTime, `$1T$2$3${offset}`);
  else if (utcMinute.test(iso)) iso = iso.replace(utcMinute, '$1T$2:00Z');
  else if (!instant.test(iso)) return undefined;
  const time = Date.parse(iso);
  return Number.isNaN(time) ? undefined : time;
}

/** The day on which a moment falls; nothing for what is no date. */
export function dayOf(moment: number): string;
export function dayOf(moment: unknown): string | undefined;
export function dayOf(moment: unknown): string | undefined {
  const time = typeof moment === 'number' ? moment : timeOf(moment);
  return time === undefined ? undefined : utcDay(time + offsetMs);
}

export const today = () => dayOf(Date.now());

/** "HH:mm" of a moment. */
export const timeOfDay = (moment: string | number) => onWall(moment).slice(11, 16);

/** An hour of a day as a moment in UTC: 18.5 is half past six, and without an hour the day's beginning. */
export const momentOf = (day: string, hour = 0) =>
  new Date(Date.parse(day) - offsetMs + Math.round(hour * hourMs)).toISOString();

/** The last millisecond of a day. */
export const endOf = (day: string) => new Date(Date.parse(day) - offsetMs + dayMs - 1).toISOString();

/** A moment written so that its first ten characters are its day: "2025-04-01T00:00:00+05:30". */
export const withZone = (moment: string | number) => onWall(moment).slice(0, 19) + offset;

export const addDays = (day: string, days: number) => utcDay(Date.parse(day) + days * dayMs);

export const daysBetween = (from: string, to: string) => (Date.parse(to) - Date.parse(from)) / dayMs;

/** Every day from one to another, both included. */
export const daysFrom = (from: string, to: string) =>
  Array.from({ length: Math.max(daysBetween(from, to) + 1, 0) }, (_, at) => addDays(from, at));

/** Whether a moment falls into a span of days, both ends included. */
export type Span = (moment: unknown) => boolean;

export const during =
  (from: string, to: string): Span =>
  (moment) => {
    const day = dayOf(moment);
    return day !== undefined && day >= from && day <= to;
  };

/** 0 is Sunday. */
export const weekdayOf = (day: string) => new Date(day).getUTCDay();

export const firstOfMonth = (day: string) => `${day.slice(0, 7)}-01`;

export const lastOfMonth = (day: string) =>
  utcDay(Date.UTC(Number(day.slice(0, 4)), Number(day.slice(5, 7)), 0));

/** The same day of another month, or the last one of a month that is too short. */
export function addMonths(day: string, months: number): string {
  const first = utcDay(Date.UTC(Number(day.slice(0, 4)), Number(day.slice(5, 7)) - 1 + months, 1));
  const [same, last] = [first.slice(0, 8) + day.slice(8), lastOfMonth(first)];
  return same < last ? same : last;
}

/** The year in whose April the day's fiscal year began. */
export const fiscalYearOf = (day: string) => Number(day.slice(0, 4)) - Number(day.slice(5) < '04');

/** Milliseconds since a moment; NaN without one. */
export const since = (moment?: string | null) => Date.now() - Date.parse(moment ?? '');

/** What the server writes for a moment that is not set. */
export const noDate = '0001-01-01T00:00:00Z';
