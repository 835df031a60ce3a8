import { useEffect, useMemo } from 'react';

const PERIOD = 2000;

function createLock() {
  let locked = false;
  const timers = new Set<ReturnType<typeof setTimeout>>();
  return {
    /** Runs the action unless one has run just before: a second tap does nothing. */
    debounce: (action: () => void) => {
      const timer = setTimeout(() => {
        timers.delete(timer);
        locked = false;
      }, PERIOD);
      timers.add(timer);
      if (locked) return;
      locked = true;
      action();
    },
    release: () => {
      timers.forEach(clearTimeout);
      timers.clear();
      locked = false;
    },
  };
}

/**
 * One lock for many controls, such as the rows of a list of which only one may be chosen, by finger or by key. A
 * double tap needs none: `Press` takes it for one.
 */
export function useDebounce() {
  const lock = useMemo(() => createLock(), []);
  useEffect(() => lock.release, [lock]);
  return lock;
}
