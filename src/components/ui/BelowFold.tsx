import { useDeferredValue, type ReactNode } from 'react';

/** What lies below the fold is drawn once the rest stands, and without drawing the rest again. */
export function BelowFold({ children }: { children: ReactNode }) {
  return useDeferredValue(true, false) ? children : null;
}
