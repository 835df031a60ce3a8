import { NavigationRouteContext } from '@react-navigation/native';
import { useContext, useEffect } from 'react';

import { holdScreen } from '@/utils/heldScreens';

/**
 * For a screen with input that would be lost: without a network it stays and shows a message, where other screens
 * give way to the offline screen. Forms and wizards do this by themselves.
 */
export function useHoldScreen(active = true) {
  const routeKey = useContext(NavigationRouteContext)?.key;
  useEffect(() => (active && routeKey ? holdScreen(routeKey) : undefined), [active, routeKey]);
}
