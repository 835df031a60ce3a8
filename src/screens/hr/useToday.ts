import { useState } from 'react';

import { useDay } from '@/hooks/useDay';
import { toDateStr } from '@/utils/dates';

import { monthOfDay } from './time';

/** The day, as the server takes it. */
export const useToday = (onNewDay?: () => unknown) => useDay(() => toDateStr(), onNewDay);

/** The month that a page shows: the one of today, also when that turns, until another is chosen. */
export function useMonth(today: string) {
  const [chosen, choose] = useState<string>();
  const current = monthOfDay(today);
  const setMonth = (month: string) => choose(month === current ? undefined : month);
  return [chosen ?? current, setMonth] as const;
}
