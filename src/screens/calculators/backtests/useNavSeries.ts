import { useQuery } from '@apollo/client/react';
import { useMemo } from 'react';

import { failureOf } from '@/graphql/failure';

import { MFNAV } from './documents';
import { pointsOf } from './replay';

/** A scheme's NAVs on these days. Without an answer for just this scheme and these days there are no points. */
export function useNavSeries(Isin: string | undefined, Dates: string[]) {
  const skip = !Isin || Dates.length === 0;
  const { data, error, refetch } = useQuery(MFNAV, {
    variables: { MfNavInput: { Isin, Dates } },
    skip,
    // The page shows it in the place of the figures.
    context: { silent: true },
  });
  const series = skip ? undefined : data?.MfNav;
  const points = useMemo(() => pointsOf(series), [series]);
  const failed = !skip && !data && !!failureOf(error);
  return { points, loading: !skip && !data && !error, failed, refetch };
}
