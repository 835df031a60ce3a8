import { NavigationRouteContext } from '@react-navigation/native';
import { use, useEffect, useState } from 'react';
import type { ViewStyle } from 'react-native';

import { PlaceContext } from '@/platform/presentations';
import { showField } from '@/utils/resting';

/** For whatever takes an entry: while that is being saved it takes nothing, and has the look that this gives. */
export function useRest(takesEntry = true) {
  const routeKey = use(NavigationRouteContext)?.key;
  const place = use(PlaceContext);
  const [look, rest] = useState<ViewStyle>();
  useEffect(
    () => (takesEntry ? showField({ routeKey, place, rest }) : undefined),
    [takesEntry, routeKey, place],
  );
  return look;
}
