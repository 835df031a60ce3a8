import { createStackNavigator } from '@react-navigation/stack';
import { memo, useEffect, type ReactElement } from 'react';
import { Platform } from 'react-native';

import type { Params } from '@/utils/navigation';
import { useAuth } from '@/utils/store';

import { AuthNavigator } from './AuthNavigator';
import { Frozen } from './Frozen';
import { whenIdle } from './idle';
import { lazyScreen, preload } from './lazyScreen';
import { fetchedAhead, identities, routeTable } from './routeTable';
import { fade } from './transitions';

const Stack = createStackNavigator();
// The browser would take covered screens out of the layout, and their lists would lose their place.
const options = { ...fade(50), ...(Platform.OS === 'web' && { detachPreviousScreen: false }) };
const noAnimation = { animation: 'none' } as const;
const frozen = ({ children }: { children: ReactElement }) => <Frozen>{children}</Frozen>;

const { CommonDashboard, ...others } = routeTable;
const screens = Object.entries({ CommonDashboard, ...others }).map(([name, load]) => {
  const identity = identities[name];
  return (
    <Stack.Screen
      key={name}
      name={name}
      getComponent={() => lazyScreen(load)}
      getId={identity && (({ params }) => identity((params ?? {}) as Params))}
      options={name === 'FormPicker' ? noAnimation : undefined}
    />
  );
});

/** Every screen of a signed-in user, each under its route name. Its code comes when it is first opened. */
export const RuzuraroBottomNavigator = memo(function RuzuraroBottomNavigator() {
  const { token } = useAuth();
  useEffect(fetchAhead, []);
  return (
    <Stack.Navigator screenOptions={options} screenLayout={frozen}>
      {/* Signing out passes here for a moment. */}
      {token ? screens : <Stack.Screen name="Auth" component={AuthNavigator} />}
    </Stack.Navigator>
  );
});

/** The screens that must open at once are fetched one by one while the home screen is at rest. */
function fetchAhead() {
  let stopped = false;
  const fetchAll = async () => {
    for (const name of fetchedAhead) {
      const load = routeTable[name];
      if (!load) continue;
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
