import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useImperativeHandle, type ComponentType } from 'react';

import * as platform from '@/platform/webView';
import { buildConfig } from '@/settings';
import { navigationRef, type Params } from '@/utils/navigation';
import '@/translations';

import WebViewScreen from './WebViewScreen';

jest.mock('@/platform/webView', () => ({ WebView: jest.fn() }));
const WebView = jest.mocked(platform.WebView);
const goBackInPage = jest.fn();
const Stack = createStackNavigator();
const own = `https://${buildConfig.ownWebHosts[0]}/plans`;
const page = () => WebView.mock.lastCall?.[0] as platform.WebViewProps;

function open(params: Params) {
  goBackInPage.mockReset();
  WebView.mockImplementation(function Page({ ref }) {
    useImperativeHandle(ref, () => ({ goBack: goBackInPage }));
    return <></>;
  });
  render(
    <NavigationContainer ref={navigationRef}>
      <Stack.Navigator screenOptions={{ headerShown: false }}>
        <Stack.Screen name="Home">{() => null}</Stack.Screen>
        <Stack.Screen name="Chat">{() => null}</Stack.Screen>
        <Stack.Screen name="WebView" component={WebViewScreen as ComponentType<object>} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  act(() => navigationRef.navigate('WebView', params));
}
const back = () => fireEvent.press(screen.getByRole('button', { name: 'Back' }));
const route = () => navigationRef.getCurrentRoute();

it('walks back through an own page, and leaves it at its beginning', () => {
  open({ url: own, token: 'SECRET' });
  act(() => page().onCanGoBack?.(true));
  back();
  expect(goBackInPage).toHaveBeenCalledTimes(1);
  act(() => page().onCanGoBack?.(false));
  back();
  expect(route()?.name).toBe('Home');
});

it('stays on an outside page with a history until the payment is done', () => {
  open({ url: 'https://pay.example/1' });
  act(() => page().onCanGoBack?.(true));
  back();
  expect([route()?.name, goBackInPage.mock.calls.length]).toEqual(['WebView', 0]);
  act(() => page().onMessage?.('{"type":"paymentSuccess"}'));
  back();
  expect(route()?.name).toBe('Home');
});

it('takes the token out of its scripts as soon as another site is shown', () => {
  open({ url: own, token: 'SECRET' });
  expect(page().scriptBefore).toContain('SECRET');
  act(() => page().onAddress?.('https://pay.example/1'));
  expect(`${page().scriptBefore}${page().scriptAfter}`).not.toContain('SECRET');
});

it('opens the chat of its lead when the page asks for help', () => {
  jest.useFakeTimers();
  open({ url: own, leadId: '7' });
  act(() => page().onMessage?.('no json'));
  act(() => page().onMessage?.('{"type":"openChat"}'));
  act(() => jest.advanceTimersByTime(100));
  expect(route()).toMatchObject({ name: 'Chat', params: { leadId: '7', type: 'lead' } });
  jest.useRealTimers();
});
