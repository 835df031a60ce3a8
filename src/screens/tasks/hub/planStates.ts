import { toDate } from '@/utils/dates';

import type { Schedule } from '../documents';
import { isPast } from '../status';

export type PlanState = 'Active' | 'Upcoming' | 'Overdue' | 'Done';
type Plan = Pick<Schedule, 'TaskCount' | 'CompletedCount' | 'StartDate' | 'EndDate'>;

export function stateOf(
  { TaskCount, CompletedCount, StartDate, EndDate }: Plan,
  now = Date.now(),
): PlanState {
  if (TaskCount && (CompletedCount ?? 0) >= TaskCount) return 'Done';
  if (isPast(EndDate, now)) return 'Overdue';
  return (toDate(StartDate)?.getTime() ?? 0) > now ? 'Upcoming' : 'Active';
}

export function countStates(plans: readonly Plan[]): Record<PlanState, number> {
  const counts = { Active: 0, Upcoming: 0, Overdue: 0, Done: 0 };
  for (const plan of plans) counts[stateOf(plan)] += 1;
  return counts;
}
