import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';

import '@/translations';
import { Shelf } from '@/entries/unsent';
import { ShelfContext, useKept } from '@/entries/useKept';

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

it('hands empty parameters to a screen that was opened without any', async () => {
  const Screen = ({ route }: { route: { params: { Id?: string } } }) => (
    <Text>{route.params.Id ?? 'No lead'}</Text>
  );
  show(() => Promise.resolve({ default: Screen }));
  await screen.findByText('No lead');
});

it('keeps a failure to the screen or the section that threw', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  let broken = true;
  const Broken = () => {
    if (broken) throw new Error('broken');
    return <Text>Mended</Text>;
  };
  const load = () => Promise.resolve({ default: Broken });
  show(load);
  await screen.findByText('Oops! an error occured');
  screen.getByRole('button', { name: 'Back' });

  const Section = lazyScreen(load);
  show(() =>
    Promise.resolve({
      default: () => (
        <>
          <Text>Lead 7</Text>
          <Section />
        </>
      ),
    }),
  );
  await screen.findByText('Lead 7');
  // The section fetches its own code once its screen is drawn.
  await screen.findByText('Oops! an error occured');
  broken = false;
  fireEvent.press(screen.getByRole('button', { name: 'Try Again' }));
  await screen.findByText('Mended');
});

it('begins anew where it cannot draw what an earlier version of the app has kept', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  const Plan = () => {
    const [{ steps }] = useKept(() => ({ steps: ['Choose a plan'] }));
    return <Text>{steps.join(', ')}</Text>;
  };
  const Screen = lazyScreen(() => Promise.resolve({ default: Plan }));
  render(
    <ShelfContext value={new Shelf({ ' steps': { before: {}, now: { steps: 'Choose a plan' } } })}>
      <Screen />
    </ShelfContext>,
  );
  fireEvent.press(await screen.findByRole('button', { name: 'Try Again' }));
  await screen.findByText('Choose a plan');
});
