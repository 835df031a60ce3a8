import { NavigationRouteContext } from '@react-navigation/native';
import { useContext, useEffect } from 'react';

import { holdScreen, type Held } from './heldScreens';

/**
 * For a screen with input that would be lost: without a network it stays and shows a message, where other screens
 * give way to the offline screen. Forms, wizards and paged lists do this by themselves.
 */
export function useHoldScreen(active = true, held: Held = 'input') {
  const routeKey = useContext(NavigationRouteContext)?.key;
  useEffect(() => (active && routeKey ? holdScreen(routeKey, held) : undefined), [active, routeKey, held]);
}
