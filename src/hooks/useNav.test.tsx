import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { act, render } from '@testing-library/react-native';

import { navigationRef } from '@/utils/navigation';
import { markWish } from '@/utils/presses';

import { useNav, type Nav } from './useNav';

jest.useFakeTimers();

const Stack = createStackNavigator();
const navs = new Map<string, Nav>();
const of = (name: string) => navs.get(name)!;

function Screen({ route }: { route: { name: string } }) {
  navs.set(route.name, useNav());
  return null;
}

const later = () => act(async () => {});
const user = async (move: () => void) => {
  act(move);
  await later();
};

const show = () =>
  render(
    <NavigationContainer ref={navigationRef}>
      <Stack.Navigator screenOptions={{ headerShown: false, animation: 'none' }}>
        {['Home', 'AppLock', 'Language', 'Profile'].map((name) => (
          <Stack.Screen key={name} name={name} component={Screen} />
        ))}
      </Stack.Navigator>
    </NavigationContainer>,
  );

test.each<[string, () => Promise<unknown>, string]>([
  [
    'a late answer closes no other screen',
    async () => {
      await user(() => of('AppLock').goBack());
      await user(() => of('Home').navigate('Language'));
      await user(() => of('AppLock').goBack());
    },
    'Home Language',
  ],
  [
    'a covered screen opens nothing',
    async () => {
      await user(() => of('AppLock').navigate('Language'));
      await user(() => of('AppLock').reset('Profile'));
    },
    'Home AppLock Language',
  ],
  [
    'a covered screen ends once the user is back, and takes nobody further',
    async () => {
      await user(() => of('AppLock').navigate('Language'));
      await user(() => of('Language').navigate('Profile'));
      await user(() => of('Language').goBack());
      await user(() => of('Language').goBack());
      await user(() => of('Profile').goBack());
    },
    'Home AppLock',
  ],
  [
    'a tap reaches a covered screen through its callback',
    async () => {
      await user(() => of('AppLock').navigate('Language'));
      await user(() => {
        markWish();
        of('AppLock').navigate('Profile');
      });
    },
    'Home AppLock Language Profile',
  ],
  [
    'one move may follow straight on another',
    () =>
      user(() => {
        of('AppLock').popToTop();
        of('AppLock').navigate('Profile');
      }),
    'Home Profile',
  ],
  [
    'a reset to two screens',
    () => user(() => of('AppLock').resetTo([{ screen: 'Language' }, { screen: 'Profile' }])),
    'Language Profile',
  ],
])('%s', async (_what, moves, open) => {
  show();
  await user(() => of('Home').navigate('AppLock'));
  await moves();
  expect(
    navigationRef
      .getRootState()
      ?.routes.map(({ name }) => name)
      .join(' '),
  ).toBe(open);
});

test('an open screen is found again with what it was opened for', async () => {
  show();
  await user(() => of('Home').navigate('AppLock', { resetFilter: true } as never));
  await user(() => of('AppLock').navigate('Profile'));
  await user(() => of('Profile').popTo('AppLock'));
  expect(navigationRef.getCurrentRoute()).toMatchObject({ name: 'AppLock', params: { resetFilter: true } });
});
