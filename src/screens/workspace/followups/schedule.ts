import dayjs from 'dayjs';

import { atTimeOf } from '@/utils/dates';

export type Schedule = { start?: Date; end?: Date };
export type Side = keyof Schedule;
export type Mode = 'date' | 'time';

/** Only a new follow-up has an `earliest` start; its end also follows its start. */
export type Limits = { latest: Date; earliest?: Date };

const TOO_SOON = 'Pick a time at least 30 minutes from now.';
const ENDS_FIRST = 'End time must be after the start time.';

const halfHourAfter = (moment: Date) => dayjs(moment).add(30, 'minute').startOf('minute').toDate();

export const limitsOfPlanned = (now = new Date()): Limits => ({ latest: dayjs(now).add(30, 'day').toDate() });
export const limitsOfNew = (now = new Date()): Limits => ({
  ...limitsOfPlanned(now),
  earliest: halfHourAfter(now),
});

/** Where the chooser of a side starts, and the days that it offers. */
export function offerOf(
  side: Side,
  { start, end }: Schedule,
  { latest, earliest }: Limits,
  now = new Date(),
) {
  const dayOf = (moment: Date) => dayjs(moment).startOf('day').toDate();
  // What was planned elsewhere may lie beyond the latest day; a chooser must still offer the day it starts on.
  const offer = (value: Date, minDate?: Date) => ({
    value,
    minDate,
    maxDate: new Date(Math.max(+latest, +(start ?? 0), +value)),
  });
  return side === 'start'
    ? offer(start ?? earliest ?? now, earliest && dayOf(now))
    : offer(end ?? start ?? now, dayOf(start ?? now));
}

/** The schedule after a choice, or the words that refuse it. */
export function afterPick(
  schedule: Schedule,
  { side, mode, picked }: { side: Side; mode: Mode; picked: Date },
  limits: Limits,
  now = new Date(),
): Schedule | string {
  const { value } = offerOf(side, schedule, limits, now);
  const moment = mode === 'date' ? atTimeOf(picked, value) : atTimeOf(value, picked);
  const { start } = schedule;
  if (side === 'end')
    return mode === 'time' && start && moment <= start ? ENDS_FIRST : { start, end: moment };
  if (!limits.earliest) return { ...schedule, start: moment };
  return mode === 'time' && moment < limits.earliest
    ? TOO_SOON
    : { start: moment, end: halfHourAfter(moment) };
}

/** What the choosers of days let through. Times that are `stored` already are nobody's fault. */
export function faultOf({ start, end }: Schedule, stored?: Schedule, now = new Date()): string | undefined {
  if (stored && start?.getTime() === stored.start?.getTime() && end?.getTime() === stored.end?.getTime())
    return undefined;
  if (!stored && start && start < now) return TOO_SOON;
  return start && end && end <= start ? ENDS_FIRST : undefined;
}
