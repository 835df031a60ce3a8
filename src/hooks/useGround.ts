import { createContext, useMemo, useState } from 'react';

import { useCovered } from './useCovered';

/** A screen as its modals see it: whether another lies over it, and where they say that they are open. */
type Ground = { covered: boolean; enter: () => () => void };

export const GroundContext = createContext<Ground | undefined>(undefined);

/**
 * For what draws a screen. A covered one may rest, but not before its modals are gone: a phone keeps a modal open that
 * can no longer be drawn, and the app under it takes no taps.
 */
export function useGround() {
  const covered = useCovered();
  const [modals, setModals] = useState(0);
  const [enter] = useState(() => () => {
    setModals((count) => count + 1);
    return () => setModals((count) => count - 1);
  });
  const ground = useMemo(() => ({ covered, enter }), [covered, enter]);
  return { ground, rests: covered && !modals };
}
