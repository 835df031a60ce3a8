import dayjs from 'dayjs';

import { toDate } from '@/utils/dates';
import { joined } from '@/utils/string';

type Person = { FullName?: string | null; UserName?: string | null };

export const nameOf = (person: Person | null | undefined) => person?.FullName || person?.UserName || '';

/** "Asha, Bala +2". */
export function namesOf(people: readonly Person[] | null, most: number): string {
  const names = (people ?? []).map(nameOf).filter(Boolean);
  return names.slice(0, most).join(', ') + (names.length > most ? ` +${names.length - most}` : '');
}

/** A moment in a pattern; the empty text for what is none. */
export function written(moment: unknown, pattern = 'MMM D, YYYY'): string {
  const date = toDate(moment);
  return date ? dayjs(date).format(pattern) : '';
}

/** When a plan's turns begin or end. The server writes that time bare, "09:05:00", or as a moment of some day. */
export function timeOfDay(stored: string | null | undefined): Date | undefined {
  const [, hour, minute] = /^(?:0000-01-01T)?(\d\d):(\d\d)/.exec(stored ?? '') ?? [];
  return hour ? dayjs().hour(Number(hour)).minute(Number(minute)).toDate() : toDate(stored);
}

/** "Jan 5, 2026 → Jan 9, 2026", or the one day. */
export function daySpan(start: unknown, end: unknown, endPattern?: string): string {
  const first = written(start);
  return first && joined(' → ', first, written(end) !== first && written(end, endPattern));
}

/** "9:00 AM – 10:30 AM", or the start alone. */
export function timeSpan(start: unknown, end: unknown): string {
  const first = written(start, 'h:mm A');
  return first && joined(' – ', first, written(end, 'h:mm A'));
}
