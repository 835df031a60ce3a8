import type { ReactNode } from 'react';

import { useHeadStart } from '@/hooks/useHeadStart';

/** What lies below the fold is drawn once the rest stands, and without drawing the rest again. */
export function BelowFold({ children }: { children: ReactNode }) {
  return useHeadStart(true) ? children : null;
}
