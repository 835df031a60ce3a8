import { useDay } from '@/hooks/useDay';
import { useRead } from '@/hooks/useRead';

import { MYTASKENTRYSTATS } from './documents';
import { rangeConditions, type RangeKey } from './ranges';

/** How many entries of a range are in each state: the user's own, and those of the user's plans. */
export function useEntryCounts(range: RangeKey, skip = false) {
  // Draws the screen anew on each day, and with it all that its range begins or ends with.
  useDay();
  const Filters = { Conditions: rangeConditions(range) };
  const { answer, ...read } = useRead(MYTASKENTRYSTATS, { Filters }, { skip });
  return { ...read, toMe: answer?.AssignedToMe, byMe: answer?.AssignedByMe };
}
