import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { StatusBar } from 'expo-status-bar';
import { useCallback, useEffect, useLayoutEffect, useState } from 'react';
import { Dimensions, StyleSheet, View } from 'react-native';
import { initialWindowMetrics, SafeAreaProvider, SafeAreaView } from 'react-native-safe-area-context';

import { fade } from '@/components/navigation/transitions';
import { DrawerContext } from '@/components/ui/DrawerContext';
import { FlashMessage } from '@/components/ui/FlashMessage';
import { startCacheCleanup, stopCacheCleanup } from '@/graphql/cleanup';
import { onLongRest } from '@/hooks/onLongRest';
import { BackHandler } from '@/platform/backHandler';
import { keepUp } from '@/screens/onboarding/shared/keepUp';
import { Loading } from '@/screens/shell/Loading';
import { NotifModal } from '@/screens/shell/NotifModal';
import { NotRegisteredScreen } from '@/screens/shell/NotRegisteredScreen';
import { firstPages } from '@/session/codePage';
import { linking } from '@/session/links';
import { SocketContext } from '@/session/socket';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import { navigationRef } from '@/utils/navigation';
import { useAuth } from '@/utils/store';

import { AppLockGate } from './AppLockGate';
import { AuthNavigator } from './AuthNavigator';
import { handleBack } from './back';
import { chooseNavigator } from './choice';
import { Later } from './Later';
import { RuzuraroBottomNavigator } from './MainStack';
import { SideDrawer } from './SideDrawer';
import { useChatSocket } from './useChatSocket';
import { useDrawerControls } from './useDrawerControls';

const Root = createStackNavigator();
const Refused = createStackNavigator();

const navy = palette.navyDeep;
const rootOptions = fade(200);

const loadForceUserName = () => import('@/screens/shell/ForceUserNameModal');
const loadWelcome = () => import('@/screens/shell/WelcomePopup');

export function ApplicationNavigator({ onReady }: { onReady: () => void }) {
  const auth = useAuth();
  const { token } = auth;
  const choice = chooseNavigator(auth);
  const signedIn = choice === 'signedIn';
  const { Colors, NavigationTheme } = useTheme();
  const socket = useChatSocket(token);
  // Somebody else may have approved, blocked or promoted the user meanwhile.
  useEffect(() => (token ? onLongRest(() => void keepUp()) : undefined), [token]);
  const drawer = useDrawerControls(signedIn);
  const [welcomed, setWelcomed] = useState(false);
  const closeWelcome = useCallback(() => setWelcomed(true), []);
  // Each sign-in is greeted again; a renewed token is not one.
  if (welcomed && !token) setWelcomed(false);

  useEffect(() => {
    startCacheCleanup();
    return stopCacheCleanup;
  }, []);

  // Before the screens add theirs, which are asked first.
  useLayoutEffect(() => {
    const listener = BackHandler.addEventListener('hardwareBackPress', handleBack);
    return () => listener.remove();
  }, []);

  return (
    <SafeAreaProvider initialMetrics={metrics}>
      <SocketContext value={socket}>
        <SafeAreaView
          edges={['top', 'left', 'right']}
          style={[styles.fill, { backgroundColor: token ? navy : Colors.white }]}
        >
          <StatusBar style={token ? 'light' : 'dark'} />
          <DrawerContext value={drawer}>
            <NavigationContainer
              ref={navigationRef}
              theme={NavigationTheme}
              linking={linking}
              initialState={firstPages()}
              fallback={<Waiting />}
              onReady={onReady}
              onUnhandledAction={ignore}
            >
              {choice === 'notRegistered' && (
                <Refused.Navigator screenOptions={hidden}>
                  <Refused.Screen name="NotRegistered" component={NotRegisteredScreen} />
                </Refused.Navigator>
              )}
              {signedIn && (
                // No screen reader sees that the menu covers the screens.
                <View aria-hidden={drawer.open} style={styles.fill}>
                  <Root.Navigator screenOptions={rootOptions}>
                    <Root.Screen name="Ruzuraroing" component={RuzuraroBottomNavigator} />
                  </Root.Navigator>
                </View>
              )}
              {choice === 'signedOut' && <AuthNavigator />}
              {signedIn && <SideDrawer open={drawer.open} />}
              <AppLockGate active={signedIn}>
                {signedIn && (
                  <>
                    <Later load={loadForceUserName} />
                    {!welcomed && <Later load={loadWelcome} visible onClose={closeWelcome} />}
                    <NotifModal />
                  </>
                )}
              </AppLockGate>
            </NavigationContainer>
          </DrawerContext>
        </SafeAreaView>
      </SocketContext>
      <FlashMessage />
    </SafeAreaProvider>
  );
}

// With sizes known from the start, the first picture need not wait for them. The browser has none to offer.
const { width, height } = Dimensions.get('window');
const metrics = initialWindowMetrics ?? {
  frame: { x: 0, y: 0, width, height },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
};

/** A name that no screen owns opens nothing, and says nothing. */
const ignore = () => {};
const hidden = { headerShown: false };

const Waiting = () => (
  <View style={styles.center}>
    <Loading />
  </View>
);

const styles = StyleSheet.create({
  fill: { flex: 1 },
  center: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
