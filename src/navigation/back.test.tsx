import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { act, render } from '@testing-library/react-native';

import { navigationRef } from '@/utils/navigation';

import { handleBack } from './back';

const Stack = createStackNavigator();
const Empty = () => null;

function open(first: string, ...further: string[]) {
  const names = [...new Set([first, ...further, first === 'Login' ? 'Otp' : 'CommonDashboard'])];
  render(
    <NavigationContainer ref={navigationRef} onUnhandledAction={() => {}}>
      <Stack.Navigator initialRouteName={first}>
        {names.map((name) => (
          <Stack.Screen key={name} name={name} component={Empty} />
        ))}
      </Stack.Navigator>
    </NavigationContainer>,
  );
  for (const name of further) act(() => navigationRef.navigate(name));
}

function press() {
  let used: boolean | undefined;
  act(() => {
    used = handleBack();
  });
  return [used, navigationRef.getCurrentRoute()?.name];
}

it.each([
  ['goes back where it can', ['CommonDashboard', 'MyLeads'], [true, 'CommonDashboard']],
  ['leads from a screen without history to the home', ['MyLeads'], [true, 'CommonDashboard']],
  ['leaves the app from the home', ['CommonDashboard'], [false, 'CommonDashboard']],
  ['ends at the first sign-in screen', ['Login'], [true, 'Login']],
])('%s', (_what, [first = '', ...further], outcome) => {
  open(first, ...further);
  expect(press()).toEqual(outcome);
});
