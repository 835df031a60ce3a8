import { useMemo } from 'react';

import { useRead } from '@/hooks/useRead';

import { MFNAV } from './documents';
import { pointsOf } from './replay';

/** A scheme's NAVs on these days. Without an answer for just this scheme and these days there are no points. */
export function useNavSeries(Isin: string | undefined, Dates: string[]) {
  const skip = !Isin || Dates.length === 0;
  // The page shows a failure in the place of the figures.
  const read = useRead(MFNAV, { MfNavInput: { Isin, Dates } }, { skip, silent: true });
  const points = useMemo(() => pointsOf(read.answer), [read.answer]);
  return { ...read, points };
}
