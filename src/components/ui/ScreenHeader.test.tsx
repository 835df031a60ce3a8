import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentProps, ReactNode } from 'react';
import { AccessibilityInfo, BackHandler } from 'react-native';

import { stayOffline } from '@/entries/offlineScreens';
import { i18n } from '@/translations';
import { navigationRef } from '@/utils/navigation';

import { ScreenHeader } from './ScreenHeader';

jest.useFakeTimers();

type Listener = Parameters<typeof BackHandler.addEventListener>[1];
let listeners: Listener[] = [];
beforeEach(() => {
  listeners = [];
  jest.spyOn(BackHandler, 'addEventListener').mockImplementation((_event, listener) => {
    listeners.push(listener);
    return { remove: () => void (listeners = listeners.filter((entry) => entry !== listener)) };
  });
});
// The newest listener is asked first.
const hardwareBack = () =>
  act(() => expect(listeners.findLast((listener) => listener({} as Parameters<Listener>[0]))).toBeDefined());

type Props = ComponentProps<typeof ScreenHeader>;
const Stack = createStackNavigator();

const tree = (props: Props, extra?: ReactNode) => (
  <NavigationContainer ref={navigationRef}>
    <Stack.Navigator screenOptions={{ headerShown: false }}>
      <Stack.Screen name="Lead">{() => <ScreenHeader {...props} />}</Stack.Screen>
      <Stack.Screen name="CommonDashboard">{() => extra ?? null}</Stack.Screen>
    </Stack.Navigator>
  </NavigationContainer>
);
const route = () => navigationRef.getCurrentRoute()?.name;

it.each([
  ['the arrow', () => fireEvent.press(screen.getByRole('button', { name: 'Back' }))],
  ['the phone’s back button', hardwareBack],
  ['the home button', () => fireEvent.press(screen.getByRole('button', { name: 'Home' }))],
])('leaves the first screen of a stack for the dashboard: %s', (_name, press) => {
  render(tree({ headerName: 'Lead', onPress: 'not a function' }));
  press();
  expect(route()).toBe('CommonDashboard');
  expect(navigationRef.getRootState()?.routes).toHaveLength(1);
});

it('leads home by a right button without an icon, also from a form', () => {
  render(tree({ home: false }));
  const release = stayOffline(navigationRef.getCurrentRoute()!.key);
  fireEvent.press(screen.getByRole('button', { name: 'Home' }));
  expect(route()).toBe('CommonDashboard');
  release();
});

it('goes back one screen, and leaves the back button to the screen in front', () => {
  const onPress = jest.fn();
  render(tree({ onPress }, <ScreenHeader headerName="Above" backicon={false} />));
  act(() => navigationRef.navigate('CommonDashboard'));
  hardwareBack();
  expect(route()).toBe('Lead');
  expect(onPress).not.toHaveBeenCalled();
  hardwareBack();
  expect(onPress).toHaveBeenCalledTimes(1);
});

it('follows its title, and runs the newest action', () => {
  const [first, second] = [jest.fn(), jest.fn()];
  const { rerender } = render(tree({ headerName: 'One', onPress: first }));
  rerender(tree({ headerName: 'Two', onPress: second }));
  screen.getByRole('heading', { name: 'Two' });
  fireEvent.press(screen.getByRole('button', { name: 'Back' }));
  expect([first.mock.calls.length, second.mock.calls.length]).toEqual([0, 1]);
});

it('follows the language', async () => {
  render(tree({ headerName: 'Calculators' }));
  await act(() => i18n.changeLanguage('ta'));
  screen.getByRole('heading', { name: 'கால்குலேட்டர்கள்' });
  await act(() => i18n.changeLanguage('en'));
});

it('leads a screen reader to the title of each screen that opens, and to none that lies below', () => {
  const focus = jest.mocked(AccessibilityInfo.sendAccessibilityEvent).mockClear();
  render(tree({ headerName: 'Lead' }, <ScreenHeader headerName="Above" />));
  act(() => navigationRef.navigate('CommonDashboard'));
  act(() => jest.advanceTimersByTime(1000));
  expect(focus.mock.calls).toEqual([[expect.anything(), 'focus']]);
});
