import Feather from '@expo/vector-icons/Feather';
import { createBottomTabNavigator, type BottomTabBarProps } from '@react-navigation/bottom-tabs';
import { createStackNavigator } from '@react-navigation/stack';
import type { ReactElement } from 'react';
import { I18nextProvider } from 'react-i18next';
import { Platform, StyleSheet, View } from 'react-native';

import { lazyScreen } from '@/components/navigation/lazyScreen';
import { ScreenFrame } from '@/components/navigation/ScreenFrame';
import { fade } from '@/components/navigation/transitions';
import { useStayOffline } from '@/entries/useStayOffline';
import { useInbox } from '@/hooks/useInbox';
import { useNav } from '@/hooks/useNav';
import { CREAM, screenIn } from '@/theme/workspace';
import { i18n } from '@/translations';
import type { Loader } from '@/utils/navigation';

import { LumoraTabBar } from './BottomNav';
import { pages } from './pages';
import { routeOf, STACKS, TABS, type Tab } from './stacks';
import { ExitContext, TabContext } from './useWorkspace';

// Every page moves and has these icons. Both are set up with this file, which comes while the home is still at rest.
screenIn();
Feather.loadFont().catch(() => {});

const Tabs = createBottomTabNavigator();
const Stack = createStackNavigator();

/** The workspace speaks English, and so do the app's shared pieces on its pages. */
const english = i18n.cloneInstance({ lng: 'en' });

const styles = StyleSheet.create({ ground: { flex: 1, backgroundColor: CREAM } });

// The browser would take covered pages out of the layout, and their lists would lose their place.
const detaches = Platform.OS !== 'web';
const tabOptions = { headerShown: false };
const pageOptions = {
  ...fade(120),
  cardStyle: styles.ground,
  ...(!detaches && { detachPreviousScreen: false }),
};
const tabBar = (props: BottomTabBarProps) => <LumoraTabBar {...props} />;
const pageLayout = ({ children }: { children: ReactElement }) => <Held>{children}</Held>;

/** The advisor's workspace: five tabs, each with a stack of pages. */
export default function Orbisk() {
  const { goBack } = useNav();
  useInbox({ chats: true });
  return (
    <ExitContext value={goBack}>
      <View style={styles.ground}>
        <Tabs.Navigator
          screenOptions={tabOptions}
          tabBar={tabBar}
          backBehavior="history"
          detachInactiveScreens={detaches}
        >
          {TABS.map((tab) => (
            <Tabs.Screen key={tab} name={tab}>
              {() => <TabStack tab={tab} />}
            </Tabs.Screen>
          ))}
        </Tabs.Navigator>
      </View>
    </ExitContext>
  );
}

function TabStack({ tab }: { tab: Tab }) {
  return (
    <TabContext value={tab}>
      <I18nextProvider i18n={english}>
        <Stack.Navigator screenOptions={pageOptions} screenLayout={pageLayout}>
          {STACKS[tab].pages.map((page) => (
            <Stack.Screen
              key={page}
              name={routeOf(tab, page)}
              getComponent={() => lazyScreen(pages[page] as Loader)}
            />
          ))}
        </Stack.Navigator>
      </I18nextProvider>
    </TabContext>
  );
}

/** Every page stays when the network goes: the offline screen could not lead back into a tab. */
function Held({ children }: { children: ReactElement }) {
  useStayOffline();
  return <ScreenFrame>{children}</ScreenFrame>;
}
