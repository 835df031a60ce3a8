import { useEffect, useEffectEvent, useState } from 'react';

/** Long enough to look up the next digits of a number. */
export const PAUSE = 1200;

/**
 * Whether the user has stopped at a value that is wrong. From then on the field says why, so that a button which
 * waits for a valid form is not grey without a reason.
 */
export function usePause(value: unknown, isWrong: boolean, onPause: () => void): boolean {
  const [paused, setPaused] = useState(false);
  const pause = useEffectEvent(() => {
    setPaused(true);
    onPause();
  });
  useEffect(() => {
    if (!isWrong) return;
    const timer = setTimeout(() => pause(), PAUSE);
    return () => clearTimeout(timer);
    // oxlint-disable-next-line react/exhaustive-effect-dependencies -- each change starts the wait again
  }, [value, isWrong]);
  return paused;
}
