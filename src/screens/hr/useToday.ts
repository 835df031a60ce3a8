import { useState } from 'react';

import { useDay } from '@/hooks/useDay';

import { isSameMonth, monthOfDay, toISTDate, type Month } from './time';

/** The day in India. */
export const useToday = (onNewDay?: () => unknown) => useDay(() => toISTDate(), onNewDay);

/** The month that a page shows: the one of today, also when that turns, until another is chosen. */
export function useMonth(today: string) {
  const [chosen, choose] = useState<Month>();
  const current = monthOfDay(today);
  const setMonth = (month: Month) => choose(isSameMonth(month, current) ? undefined : month);
  return [chosen ?? current, setMonth] as const;
}
