import dayjs from 'dayjs';

import { atTimeOf } from '@/utils/dates';

/** The planned time of a follow-up while it is being chosen. */
export type Span = { start?: Date; end?: Date };
/** The new span, or why the choice cannot stand. */
type Choice = Span | { refused: string };

const HALF_HOUR = 30;

export const latestDay = (now = new Date()): Date => dayjs(now).add(30, 'day').toDate();

const from = (start: Date): Span => ({ start, end: dayjs(start).add(HALF_HOUR, 'minute').toDate() });

export const handleStartDateChange = ({ start }: Span, day: Date, now = new Date()): Span =>
  from(atTimeOf(day, start ?? now));

export function handleStartTimeChange({ start }: Span, time: Date, now = new Date()): Choice {
  const chosen = atTimeOf(start ?? now, time);
  return chosen > dayjs(now).add(HALF_HOUR, 'minute').toDate()
    ? from(chosen)
    : { refused: 'Please select a time at least 30 minutes from now.' };
}

export const handleEndDateChange = (span: Span, day: Date): Span => ({
  ...span,
  end: atTimeOf(day, span.end ?? span.start ?? day),
});

export function handleEndTimeChange(span: Span, time: Date, now = new Date()): Choice {
  const { start, end = now } = span;
  const chosen = atTimeOf(end, time);
  return start && dayjs(start).isSame(end, 'day') && chosen <= start
    ? { refused: 'End time must be after the start time.' }
    : { ...span, end: chosen };
}
