import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { act, render } from '@testing-library/react-native';

import { navigationRef } from '@/utils/navigation';
import { markWish } from '@/utils/presses';

import { useNav, type Nav } from './useNav';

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

test.each<[string, () => Promise<unknown>, string]>([
  [
    'a late answer closes no other screen',
    async () => {
      await user(() => of('Form').goBack());
      await user(() => of('Home').navigate('Other'));
      await user(() => of('Form').goBack());
    },
    'Home Other',
  ],
  [
    'a covered screen opens nothing',
    async () => {
      await user(() => of('Form').navigate('Other'));
      await user(() => of('Form').reset('Done'));
    },
    'Home Form Other',
  ],
  [
    'a tap reaches a covered screen through its callback',
    async () => {
      await user(() => of('Form').navigate('Other'));
      await user(() => {
        markWish();
        of('Form').navigate('Done');
      });
    },
    'Home Form Other Done',
  ],
  [
    'one move may follow straight on another',
    () =>
      user(() => {
        of('Form').popToTop();
        of('Form').navigate('Done');
      }),
    'Home Done',
  ],
  [
    'a reset to two screens',
    () => user(() => of('Form').resetTo([{ name: 'Other' }, { name: 'Done' }])),
    'Other Done',
  ],
])('%s', async (_what, moves, open) => {
  render(
    <NavigationContainer ref={navigationRef}>
      <Stack.Navigator screenOptions={{ headerShown: false, animation: 'none' }}>
        {['Home', 'Form', 'Other', 'Done'].map((name) => (
          <Stack.Screen key={name} name={name} component={Screen} />
        ))}
      </Stack.Navigator>
    </NavigationContainer>,
  );
  await user(() => of('Home').navigate('Form'));
  await moves();
  expect(
    navigationRef
      .getRootState()
      ?.routes.map(({ name }) => name)
      .join(' '),
  ).toBe(open);
});
