import { NavigationContext } from '@react-navigation/native';
import { use, useEffect, useEffectEvent, useState } from 'react';
import { AppState } from 'react-native';

import { whileInFront } from './useCovered';

const looks = new Set<() => void>();
let stop: (() => void) | undefined;

function start() {
  const lookAll = () => looks.forEach((look) => look());
  const minutes = setInterval(lookAll, 60_000);
  // The phone stops timers overnight: whoever comes back in the morning must not read yesterday's for a minute.
  const returns = AppState.addEventListener('change', (state) => state === 'active' && lookAll());
  return () => {
    clearInterval(minutes);
    returns.remove();
  };
}

/** One timer for all: each row of a list may go by the day. */
function eachMinute(look: () => void) {
  looks.add(look);
  stop ??= start();
  return () => {
    looks.delete(look);
    if (looks.size) return;
    stop?.();
    stop = undefined;
  };
}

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
        return eachMinute(() => look());
      }),
    [screen],
  );
  return day;
}
