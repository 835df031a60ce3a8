import { ApolloClient, ApolloLink, InMemoryCache } from '@apollo/client';
import { ApolloProvider } from '@apollo/client/react';
import { NavigationContainer } from '@react-navigation/native';
import { act, render, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { DeviceEventEmitter, StyleSheet, View, type ViewStyle } from 'react-native';
import { Provider } from 'react-redux';

import { navigationRef } from '@/utils/navigation';
import { store } from '@/utils/store';

import { AuthNavigator } from './AuthNavigator';
import { RuzuraroBottomNavigator } from './MainStack';

jest.useFakeTimers();

const mockForm = async () => {
  const { Text } = jest.requireActual<typeof import('react-native')>('react-native');
  return { default: () => <Text>Form</Text> };
};
jest.mock('./routeTable', () => ({
  routeTable: { LeadForm: { load: () => mockForm() } },
  fetchedAheadFor: () => [],
  leadSections: {},
}));
jest.mock('@/screens/auth/routes', () => ({ authRoutes: { Login: () => mockForm() } }));
jest.mock('@/utils/store', () => ({
  ...jest.requireActual<object>('@/utils/store'),
  useAuth: () => ({ token: 'token', me: null }),
}));

const client = new ApolloClient({
  link: ApolloLink.empty(),
  cache: new InMemoryCache(),
  devtools: { enabled: false },
});
const screenHeight = 844;
const keyboard = { screenX: 0, screenY: 508, width: 390, height: 336 };

it.each<[string, () => ReactElement]>([
  ['signed in', () => <RuzuraroBottomNavigator />],
  ['signed out', () => <AuthNavigator />],
])('every screen ends where the keyboard begins: %s', async (_who, draw) => {
  jest
    .spyOn(View.prototype, 'measureInWindow')
    .mockImplementation((tell) => tell(0, 47, 390, screenHeight - 47));
  render(
    <ApolloProvider client={client}>
      <Provider store={store}>
        <NavigationContainer ref={navigationRef}>{draw()}</NavigationContainer>
      </Provider>
    </ApolloProvider>,
  );
  await screen.findByText('Form');
  const isShort = () =>
    screen
      .UNSAFE_getAllByType(View)
      .some(
        ({ props }) =>
          StyleSheet.flatten(props.style as ViewStyle)?.paddingBottom === screenHeight - keyboard.screenY,
      );
  expect(isShort()).toBe(false);
  act(() => {
    DeviceEventEmitter.emit('keyboardWillShow', { endCoordinates: keyboard, duration: 0 });
  });
  expect(isShort()).toBe(true);
});
