import { NavigationContext } from '@react-navigation/native';
import { use, useEffect, useEffectEvent, useState } from 'react';

import { whileInFront } from './useCovered';

const onThisPhone = () => new Date(new Date().setHours(0, 0, 0, 0)).toISOString();

/**
 * The day, as `dayOf` names it, else as the moment at which it began for the user. A screen that stays open, as phones
 * keep it overnight, learns of midnight within a minute, a covered one on return.
 */
export function useDay(dayOf = onThisPhone, onNewDay?: () => unknown): string {
  const [day, setDay] = useState(dayOf);
  const look = useEffectEvent(() => {
    const now = dayOf();
    if (now === day) return;
    setDay(now);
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
  return day;
}
