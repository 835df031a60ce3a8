import dayjs from 'dayjs';

import { toDate } from '@/utils/dates';

export type Planned = { Status?: string | null; StartDate?: string | null; EndDate?: string | null };

/** Statuses after which nobody waits any more. */
const closed = new Set(['Completed', 'Cancelled', 'Closed']);

export type Due = 'Overdue' | 'Now' | 'Today' | 'Tomorrow';

/** When a follow-up is due, as long as that is close or past; nothing for a closed one. */
export function dueOf({ Status, StartDate, EndDate }: Planned, now = new Date()): Due | undefined {
  const start = toDate(StartDate);
  if (!start || closed.has(Status ?? '')) return undefined;
  if (start <= now) return (toDate(EndDate) ?? start) < now ? 'Overdue' : 'Now';
  const days = dayjs(start).startOf('day').diff(dayjs(now).startOf('day'), 'day');
  return (['Today', 'Tomorrow'] as const)[days];
}
