import { useEffect, useEffectEvent, useState } from 'react';

import { toISTDate } from './time';

/** The day in India. A screen that stays open learns of midnight within a minute. */
export function useToday(onNewDay?: () => unknown) {
  const [today, setToday] = useState(() => toISTDate());
  const look = useEffectEvent(() => {
    if (toISTDate() === today) return;
    setToday(toISTDate());
    onNewDay?.();
  });
  useEffect(() => {
    const timer = setInterval(look, 60_000);
    return () => clearInterval(timer);
  }, []);
  return today;
}
