import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';

import '@/translations';

import { lazyScreen, preload } from './lazyScreen';

const module = { default: () => <Text>Lead 7</Text> };
const Stack = createStackNavigator();
const show = (load: Parameters<typeof lazyScreen>[0]) =>
  render(
    <NavigationContainer>
      <Stack.Navigator screenOptions={{ headerShown: false }}>
        <Stack.Screen name="LeadView" component={lazyScreen(load)} />
      </Stack.Navigator>
    </NavigationContainer>,
  );

it('offers to try again when the network was too weak for the code of a screen', async () => {
  const load = jest.fn().mockRejectedValueOnce(new Error('offline')).mockResolvedValue(module);
  show(load);
  fireEvent.press(await screen.findByRole('button', { name: 'Try Again' }));
  await screen.findByText('Lead 7');
});

it('draws a screen at once when its code is there', async () => {
  const load = jest.fn().mockResolvedValue(module);
  await Promise.all([preload(load), preload(load)]);
  show(load);
  screen.getByText('Lead 7');
  expect(load).toHaveBeenCalledTimes(1);
});
