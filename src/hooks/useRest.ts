import { NavigationRouteContext } from '@react-navigation/native';
import { use, useEffect, useMemo, useSyncExternalStore } from 'react';

import { PlaceContext } from '@/platform/presentations';
import { onRest, restOf, showField } from '@/utils/resting';

/** For whatever takes an entry: while that is being saved it takes nothing, and has the look that this gives. */
export function useRest(takesEntry = true) {
  const routeKey = use(NavigationRouteContext)?.key;
  const place = use(PlaceContext);
  const field = useMemo(() => ({ routeKey, place }), [routeKey, place]);
  useEffect(() => (takesEntry ? showField(field) : undefined), [takesEntry, field]);
  return useSyncExternalStore(onRest, () => restOf(field));
}
