import { NavigationRouteContext } from '@react-navigation/native';
import { use, useEffect, useState, type RefObject } from 'react';
import type { ViewStyle } from 'react-native';

import { PlaceContext } from '@/platform/presentations';

import { showField } from './resting';

/**
 * For whatever takes an entry: while that is being saved it takes nothing, and has the look that this gives. `isResting`
 * tells the same at once, before it is drawn.
 */
export function useRest(takesEntry = true, isResting?: RefObject<boolean>) {
  const routeKey = use(NavigationRouteContext)?.key;
  const place = use(PlaceContext);
  const [look, setLook] = useState<ViewStyle>();
  useEffect(() => {
    if (!takesEntry) return;
    const rest = (next?: ViewStyle) => {
      if (isResting) isResting.current = Boolean(next);
      setLook(next);
    };
    return showField({ routeKey, place, rest });
  }, [takesEntry, routeKey, place, isResting]);
  return look;
}
