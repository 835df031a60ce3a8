import { createStackNavigator } from '@react-navigation/stack';
import type { ReactElement } from 'react';

import { lazyScreen } from '@/components/navigation/lazyScreen';
import { fade, noFade } from '@/components/navigation/transitions';
import { AboveKeyboard } from '@/components/ui/AboveKeyboard';
import { authRoutes } from '@/screens/auth/routes';

const Stack = createStackNavigator();
const options = { ...fade(200), gestureEnabled: true, gestureDirection: 'horizontal' } as const;
const screens = Object.entries(authRoutes).map(([name, load]) => (
  <Stack.Screen
    key={name}
    name={name}
    getComponent={() => lazyScreen(load)}
    options={name === 'WebView' ? noFade : undefined}
  />
));

const frame = ({ children }: { children: ReactElement }) => <AboveKeyboard>{children}</AboveKeyboard>;

export const AuthNavigator = () => (
  <Stack.Navigator screenOptions={options} screenLayout={frame}>
    {screens}
  </Stack.Navigator>
);
