import { createStackNavigator } from '@react-navigation/stack';
import { memo, useEffect, type ReactElement } from 'react';
import { Platform } from 'react-native';

import { lazyScreen, preload } from '@/components/navigation/lazyScreen';
import { ScreenFrame } from '@/components/navigation/ScreenFrame';
import { fade, noFade } from '@/components/navigation/transitions';
import { AboveKeyboard } from '@/components/ui/AboveKeyboard';
import { tellUntold } from '@/graphql/untold';
import { ME } from '@/utils/me';
import { LeadSectionsContext, type Params } from '@/utils/navigation';
import { useAuth } from '@/utils/store';

import { AuthNavigator } from './AuthNavigator';
import { whenIdle } from './idle';
import { fetchedAheadFor, identityOf, leadSections, routeTable } from './routeTable';
import { useUnsent } from './useUnsent';

const Stack = createStackNavigator();
// The browser would take covered screens out of the layout, and their lists would lose their place.
const options = { ...fade(50), ...(Platform.OS === 'web' && { detachPreviousScreen: false }) };
const frame = ({ children }: { children: ReactElement }) => (
  <ScreenFrame>
    <AboveKeyboard>{children}</AboveKeyboard>
  </ScreenFrame>
);

const screens = Object.entries(routeTable).map(([name, route]) => (
  <Stack.Screen
    key={name}
    name={name}
    getComponent={() => lazyScreen(route.load)}
    getId={route.identity && (({ params }) => identityOf(route, params as Params | undefined))}
    options={route.instant && noFade}
  />
));

/** Every screen of a signed-in user, each under its route name. Its code comes when it is first opened. */
export const RuzuraroBottomNavigator = memo(function RuzuraroBottomNavigator() {
  const { token } = useAuth();
  useEffect(fetchAhead, []);
  useEffect(tellUntold, []);
  const isRead = useUnsent();
  if (!isRead) return null;
  return (
    <LeadSectionsContext value={leadSections}>
      <Stack.Navigator screenOptions={options} screenLayout={frame}>
        {/* Signing out passes here for a moment. */}
        {token ? screens : <Stack.Screen name="Auth" component={AuthNavigator} />}
      </Stack.Navigator>
    </LeadSectionsContext>
  );
});

/** The screens that must open at once are fetched one by one while the home screen is at rest. */
function fetchAhead() {
  let stopped = false;
  const fetchAll = async () => {
    for (const { load } of fetchedAheadFor(ME()?.Role)) {
      // oxlint-disable-next-line no-await-in-loop -- one at a time, so that a tap never waits for all
      await new Promise<void>((resolve) => whenIdle(resolve));
      if (stopped) return;
      // oxlint-disable-next-line no-await-in-loop
      await preload(load);
    }
  };
  // The home screen's own requests go first. What a weak network refuses is fetched when it is opened.
  const timer = setTimeout(() => void fetchAll().catch(() => {}), 3000);
  return () => {
    stopped = true;
    clearTimeout(timer);
  };
}
