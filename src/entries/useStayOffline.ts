import { NavigationRouteContext } from '@react-navigation/native';
import { useContext, useEffect } from 'react';

import { stayOffline, type Reason } from './offlineScreens';

/**
 * For a screen with entries that would be lost: without a network it stays and shows a message, where other screens
 * give way to the offline screen. Forms, wizards, paged lists and `useKept` do this by themselves.
 */
export function useStayOffline(active = true, reason: Reason = 'entries') {
  const routeKey = useContext(NavigationRouteContext)?.key;
  useEffect(
    () => (active && routeKey ? stayOffline(routeKey, reason) : undefined),
    [active, routeKey, reason],
  );
}
