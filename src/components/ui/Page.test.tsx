import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';

import '@/translations';
import type { ReadState } from '@/hooks/useRead';

import { Page } from './Page';

const Stack = createStackNavigator();

test.each<[ReadState, boolean]>([
  ['loading', false],
  ['failed', false],
  ['empty', true],
  ['content', true],
])('the foot of a page whose reading is "%s" shows: %s', async (state, shows) => {
  const read = { state, asking: false, reload: jest.fn() };
  const Gifts = () => <Page read={read} empty="No gifts yet" foot={<Text>Add gift</Text>} />;
  render(
    <NavigationContainer>
      <Stack.Navigator screenOptions={{ headerShown: false }}>
        <Stack.Screen name="Gifts" component={Gifts} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  await act(async () => {});
  expect(screen.queryByText('Add gift') !== null).toBe(shows);
});
