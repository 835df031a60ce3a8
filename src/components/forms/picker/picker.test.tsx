import { ApolloClient, ApolloLink, InMemoryCache, Observable } from '@apollo/client';
import { ApolloProvider } from '@apollo/client/react';
import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import type { ComponentType } from 'react';

import { getQueryFromObj } from '@/graphql/builder';
import type { Filters } from '@/graphql/filters';
import PickerScreen from '@/screens/shell/picker/PickerScreen';
import { i18n } from '@/translations';

import type { FormControl } from '../formState/types';
import { useForm } from '../formState/useForm';
import { usePlatformForm } from '../formState/usePlatformForm';
import { ASelect } from '../selects/ASelect';
import { FormSelect } from '../selects/FormSelect';
import { MultiSelect } from '../selects/MultiSelect';

jest.mock('@shopify/flash-list', () => ({ FlashList: require('react-native').FlatList }));

type User = { Id: string; Name: string; City: string };
const USERS = getQueryFromObj<{ Users: { Count: number; Users: User[] } }, { Filters: Filters }>(
  'Users',
  { Count: true, Users: { Id: true, Name: true, City: true } },
  null,
  { Filters: 'Filters' },
);

const users = ['Ravi', 'Asha', 'Kiran'].map((Name, at) => ({
  __typename: 'User',
  Id: `u${at}`,
  Name,
  City: 'Chennai',
}));
let asked: Filters[];
let failing: boolean;
const link = new ApolloLink(
  ({ variables }) =>
    new Observable((answer) => {
      const filters = variables.Filters as Filters;
      asked.push(filters);
      const typed = String(filters.Conditions?.[0]).split(',')[2]?.replace('%', '') ?? '';
      const found = users.filter(({ Name }) => Name.startsWith(typed));
      if (failing) answer.error(new Error('No network'));
      else answer.next({ data: { Users: { __typename: 'UserList', Count: found.length, Users: found } } });
      answer.complete();
    }),
);

type Form = { Kind: string; Term: unknown; User: unknown; Here: unknown; Team: User[] };
const changed = jest.fn();
const picker = {
  query: USERS,
  itemKey: 'Id',
  disp: ['Name'],
  newScreen: true,
} as const;

function Fields() {
  const { control, formState } = useForm<Form>({ mode: 'all' });
  const { fieldVals } = formState;
  changed(fieldVals);
  return (
    <>
      <ASelect control={control} name="User" label="User" title="Users" required {...picker} />
      <ASelect control={control} name="Term" label="Term" title="Terms" terms {...picker} />
      <ASelect
        control={control}
        name="Here"
        label="Here"
        title="Here"
        {...picker}
        disp={['Name', 'City']}
        defaultCondition={false}
      />
      <MultiSelect control={control} name="Team" label="Team" {...picker} />
      <Kind control={control} />
    </>
  );
}

const Kind = ({ control }: { control: FormControl<Form> }) => (
  <FormSelect
    control={control}
    name="Kind"
    label="Kind"
    options={[
      { label: 'Loan', value: 'L' },
      { label: 'Card', value: 'C' },
    ]}
  />
);
const defaultValues = { Kind: 'L' };
const OwnForm = () => <Kind control={useForm<Form>({ defaultValues }).control} />;
const PlatformForm = () => <Kind control={usePlatformForm<Form>({ defaultValues }).control} />;

const Stack = createStackNavigator();
function show(Before: ComponentType = Fields) {
  // As with records that share a key: a list that went through this cache would show one user three times.
  const cache = new InMemoryCache({ typePolicies: { User: { keyFields: [] } } });
  const client = new ApolloClient({ cache, link, devtools: { enabled: false } });
  render(
    <ApolloProvider client={client}>
      <NavigationContainer>
        <Stack.Navigator screenOptions={{ animation: 'none' }}>
          <Stack.Screen name="Before" component={Before} />
          <Stack.Screen name="FormPicker" component={PickerScreen as never} />
        </Stack.Navigator>
      </NavigationContainer>
    </ApolloProvider>,
  );
}
const open = (name: RegExp) => fireEvent.press(screen.getByRole('button', { name }));
const values = () => changed.mock.lastCall[0] as Form;

beforeEach(() => {
  jest.useFakeTimers();
  // Settings with functions travel as parameters on purpose.
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  asked = [];
  failing = false;
});
afterEach(() => {
  // An iPhone takes its time to close a dialog.
  act(() => jest.advanceTimersByTime(1000));
  jest.useRealTimers();
});

test('a record is searched by typing, chosen once and shown in its field', async () => {
  show();
  open(/^User/);
  await screen.findByRole('option', { name: 'Asha' });
  const search = screen.getByLabelText('Search Users');
  fireEvent.changeText(search, 'K');
  fireEvent.changeText(search, 'Ki');
  await waitFor(() => expect(screen.queryAllByRole('option', { name: 'Asha' }).length).toBe(0));
  expect(asked.map(({ Conditions }) => Conditions?.[0])).toEqual(['Name,ilike,%', 'Name,ilike,Ki%']);
  const row = await screen.findByRole('option', { name: 'Kiran' });
  fireEvent.press(row);
  fireEvent.press(row);
  expect(values().User).toEqual({ value: 'u2', label: 'Kiran' });
  // Two taps leave one screen: the form is still there.
  expect(await screen.findByRole('button', { name: /^User, Kiran/ })).toBeTruthy();
});

test("a term is found by the user's word for it, and by the server's", async () => {
  i18n.addResource('en', 'common', 'Kiran (term)', 'கிரண்');
  show();
  open(/^Term/);
  await screen.findByRole('option', { name: 'Asha' });
  for (const typed of ['கிர', 'kir']) {
    fireEvent.changeText(screen.getByLabelText('Search Terms'), typed);
    await waitFor(() => expect(screen.queryAllByRole('option').length).toBe(1));
    screen.getByRole('option', { name: 'கிரண், Kiran' });
    fireEvent.changeText(screen.getByLabelText('Search Terms'), '');
    await screen.findByRole('option', { name: 'Asha' });
  }
});

test('where the server cannot search, the phone finds words that stand apart', async () => {
  show();
  open(/^Here/);
  await screen.findByRole('option', { name: /^Asha/ });
  fireEvent.changeText(screen.getByLabelText('Search Here'), 'nai ki');
  await waitFor(() => expect(screen.queryAllByRole('option').length).toBe(1));
  screen.getByRole('option', { name: /^Kiran/ });
  expect(asked.map(({ Conditions }) => Conditions)).toEqual([[]]);
});

test('several records are toggled one by one', async () => {
  show();
  open(/^Team/);
  fireEvent.press(await screen.findByRole('checkbox', { name: 'Ravi' }));
  open(/^Team, Ravi/);
  expect(await screen.findByRole('checkbox', { name: 'Ravi', checked: true })).toBeTruthy();
  fireEvent.press(screen.getByRole('checkbox', { name: 'Asha' }));
  expect(values().Team.map(({ Name }) => Name)).toEqual(['Ravi', 'Asha']);
  open(/^Team, Ravi, Asha/);
  fireEvent.press(await screen.findByRole('checkbox', { name: 'Ravi' }));
  expect(values().Team.map(({ Name }) => Name)).toEqual(['Asha']);
});

test('a list that fails says so and can be asked again', async () => {
  failing = true;
  show();
  open(/^User/);
  expect(await screen.findByText('No network')).toBeTruthy();
  failing = false;
  fireEvent.press(screen.getByRole('button', { name: 'Try again' }));
  expect(await screen.findByRole('option', { name: 'Asha' })).toBeTruthy();
});

test('a fixed choice is made in place', async () => {
  show();
  open(/^Kind/);
  fireEvent.press(screen.getByRole('radio', { name: 'Card' }));
  expect(values().Kind).toBe('C');
  act(() => jest.advanceTimersByTime(1000));
  expect(screen.queryByRole('radio', { name: 'Card' })).toBeNull();
  expect(screen.getByRole('button', { name: /^Kind, Card/ })).toBeTruthy();
});

test.each([OwnForm, PlatformForm])('a choice that is not required can be taken back (%p)', (Before) => {
  show(Before);
  fireEvent.press(screen.getByRole('button', { name: 'Clear Kind' }));
  expect(screen.getByRole('button', { name: 'Kind, Select Kind' })).toBeTruthy();
  expect(screen.queryByRole('button', { name: 'Clear Kind' })).toBeNull();
});

test('without its settings the picker screen leaves', async () => {
  render(
    <NavigationContainer
      initialState={{ index: 1, routes: [{ name: 'Before' }, { name: 'FormPicker', params: { props: {} } }] }}
    >
      <Stack.Navigator screenOptions={{ animation: 'none' }}>
        <Stack.Screen name="Before" component={Fields} />
        <Stack.Screen name="FormPicker" component={PickerScreen as never} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  expect(await screen.findByRole('button', { name: /^Kind/ })).toBeTruthy();
});
