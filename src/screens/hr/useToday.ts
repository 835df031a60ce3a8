import { NavigationContext } from '@react-navigation/native';
import { use, useEffect, useEffectEvent, useState } from 'react';

import { whileInFront } from '@/hooks/useCovered';

import { toISTDate } from './time';

/** The day in India. A screen that stays open learns of midnight within a minute, a covered one on return. */
export function useToday(onNewDay?: () => unknown) {
  const [today, setToday] = useState(() => toISTDate());
  const look = useEffectEvent(() => {
    if (toISTDate() === today) return;
    setToday(toISTDate());
    onNewDay?.();
  });
  const screen = use(NavigationContext);
  useEffect(
    () =>
      whileInFront(screen, () => {
        look();
        const timer = setInterval(look, 60_000);
        return () => clearInterval(timer);
      }),
    [screen],
  );
  return today;
}
