import { ApolloClient, ApolloLink, InMemoryCache, Observable } from '@apollo/client';
import { ApolloProvider } from '@apollo/client/react';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useEffect, useState } from 'react';
import { Text, TextInput } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';

import '@/translations';
import { Input } from '@/components/forms/fields/Input';
import { readUnsent, restoreUnsent, shelfOf, keepUnsent } from '@/entries/unsent';
import { ShelfContext } from '@/entries/useKept';

import { answersFor, type Customer } from './customer';
import { LeadWizard, type LeadStepProps } from './LeadWizard';
import { useCustomerForm } from './useCustomerForm';

jest.mock('@/components/ui/ScreenHeader', () => ({ ScreenHeader: () => null }));
jest.mock('@/hooks/useNav', () => ({ useNav: () => ({ navigate: jest.fn() }) }));
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual<object>('@react-navigation/native'),
  useRoute: () => ({ params: mockParams }),
}));
let mockParams: object | undefined;

type Answers = { Amount: number };
let now: LeadStepProps<Answers>;

const ravi = { Id: 'c1', FullName: 'Ravi', Mobile: '9840012345', Pan: 'ABCPK1234L', Pincode: 600017 };
const unknown = Object.fromEntries(
  'Mobile Pan Pincode Email District State ProfessionType OtherProfession EmploymentType DoB Sex MonthlyIncome MaritalStatus CreatedAt FollowupCount'
    .split(' ')
    .map((name) => [name, null]),
);
/** What the server has of him by now. */
let known: Customer[] = [ravi];
const customers = new ApolloLink(
  ({ variables }) =>
    new Observable((answer) => {
      const asked = JSON.stringify(variables);
      const Contacts = known
        .filter(({ Id, Mobile }) => asked.includes(`"Id,=,${Id}"`) || asked.includes(`contains,${Mobile}`))
        .map((record) => ({ ...unknown, ...record, __typename: 'Contact' }));
      answer.next({ data: { MyContacts: { __typename: 'ContactList', Count: Contacts.length, Contacts } } });
      answer.complete();
    }),
);
const client = new ApolloClient({
  cache: new InMemoryCache(),
  link: customers,
  devtools: { enabled: false },
});
const frame = { x: 0, y: 0, width: 360, height: 640 };
const metrics = { frame, insets: { top: 0, left: 0, right: 0, bottom: 0 } };

let opened = 0;

function open(selectedContact: Customer, key = `screen ${++opened}`) {
  mockParams = { selectedContact };
  const steps = [
    {
      component: function Amount(step: LeadStepProps<Answers>) {
        useEffect(() => {
          now = step;
        });
        const [text, setText] = useState('');
        const { control } = useCustomerForm({ FullName: step.getState().Contact?.FullName, Plan: '' });
        return (
          <>
            <Text>Second step</Text>
            <TextInput aria-label="Own text" value={text} onChangeText={setText} />
            <Input control={control} name="Plan" label="Plan" />
            <Input control={control} name="FullName" label="Insured" />
          </>
        );
      },
    },
  ];
  render(
    <ApolloProvider client={client}>
      <SafeAreaProvider initialMetrics={metrics}>
        <ShelfContext value={shelfOf(key)}>
          <LeadWizard<Answers> steps={steps} customer={{ type: 'Health' }} stateData={{ Amount: 5 }} />
        </ShelfContext>
      </SafeAreaProvider>
    </ApolloProvider>,
  );
  return key;
}

const button = (name: string | RegExp) => screen.getByRole('button', { name });
/** The rules are checked a moment after the event. */
const press = (name: string | RegExp) => act(async () => fireEvent.press(button(name)));

test('a known customer passes the step over; a new one chosen later leaves nothing of him', async () => {
  // The opener knows less of him than his record holds.
  open({ Id: 'c1', FullName: 'Ravi' });
  await screen.findByText('Second step');
  expect(now.getState()).toEqual({
    Amount: 5,
    ContactId: 'c1',
    SelectedContact: expect.objectContaining(ravi),
    Contact: {
      FullName: 'Ravi',
      Mobile: '9840012345',
      Pan: 'ABCPK1234L',
      DoB: '',
      Email: '',
      Pincode: '600017',
    },
  });

  const textsIn = () => ['Own text', 'Plan'].map((name) => screen.getByLabelText(name).props.value as string);
  await act(async () => now.saveState({ Id: 'lead of Ravi', Amount: 7 }));
  for (const name of ['Own text', 'Plan']) fireEvent.changeText(screen.getByLabelText(name), `his ${name}`);
  await act(async () => now.back());
  await press('Continue');
  expect([now.getState().Id, ...textsIn()]).toEqual(['lead of Ravi', 'his Own text', 'his Plan']);

  await act(async () => now.back());
  await screen.findByText('Select customer for Health');
  expect(screen.queryByText('Second step')).toBeNull();
  expect(button('Continue')).toBeEnabled();

  await press(/^Mobile/);
  fireEvent.changeText(await screen.findByLabelText(/^Search Name/), '+91 98765 43210');
  await press('Add "+91 98765 43210"');
  expect(button('Add Customer')).toBeDisabled();
  await act(async () => fireEvent.changeText(screen.getByLabelText('Full Name'), 'Meena Iyer'));
  expect(button('Add Customer')).toBeEnabled();
  await press('Add Customer');

  await screen.findByText('Second step');
  const { Contact, ContactId, SelectedContact, Id, Amount } = now.getState();
  expect(Contact).toEqual({
    FullName: 'Meena Iyer',
    Mobile: '9876543210',
    Pan: '',
    DoB: '',
    Email: '',
    Pincode: '',
  });
  expect([ContactId, SelectedContact, Id]).toEqual([undefined, undefined, undefined]);
  expect([Amount, ...textsIn()]).toEqual([5, '', '']);

  // What an earlier step says otherwise is taken over, and nothing else.
  const typed = { 'Own text': 'hers', Plan: 'Gold', Insured: 'Meena I' };
  for (const [name, text] of Object.entries(typed)) fireEvent.changeText(screen.getByLabelText(name), text);
  await act(async () => now.back());
  await act(async () => fireEvent.changeText(screen.getByLabelText('Full Name'), 'Meena Ayer'));
  await press('Add Customer');
  expect([...textsIn(), screen.getByLabelText('Insured').props.value]).toEqual([
    'hers',
    'Gold',
    'Meena Ayer',
  ]);

  // While the step is in sight, the answers take nothing from it that was typed.
  await act(async () => fireEvent.changeText(screen.getByLabelText('Insured'), 'Meena Iyengar'));
  await act(async () => now.saveState({ Contact: { FullName: 'Meena I' } }));
  expect(screen.getByLabelText('Insured').props.value).toBe('Meena Iyengar');

  // She was tapped by mistake: the first one finds his own lead, and what was entered for him.
  await act(async () => now.back());
  await press(/^Mobile/);
  fireEvent.changeText(await screen.findByLabelText(/^Search Name/), '9840012345');
  await screen.findByText('Ravi');
  await press(/^Ravi, /);
  const ravis = now.getState();
  expect([ravis.Id, ravis.ContactId, ravis.Amount]).toEqual(['lead of Ravi', 'c1', 7]);
  expect(screen.getByLabelText('Plan').props.value).toBe('his Plan');
});

test.each([
  ['a known customer', { Id: 'c2', FullName: 'Bala' }],
  ['somebody new', { Id: undefined, FullName: 'Meena Iyer' }],
])(
  'after the phone has ended the app a wizard that went on to %s is still about him',
  async (_case, other) => {
    known = [ravi, { Id: 'c2', FullName: 'Bala' }];
    const key = open({ Id: 'c1' });
    await screen.findByText('Second step');
    act(() => now.refresh(answersFor(other), 1));
    await keepUnsent({ routes: [{ key, name: 'Healthform' }] }, key);
    screen.unmount();
    restoreUnsent((await readUnsent())!);
    open({ Id: 'c1' }, key);
    await screen.findByText('Second step');
    const { Contact, ContactId } = now.getState();
    expect([Contact?.FullName, ContactId]).toEqual([other.FullName, other.Id]);
  },
);

test.each([
  ['as he is now', [{ ...ravi, Pan: 'ZZZPK1234L' }], [7, 'ZZZPK1234L', 'ravi@example.in']],
  ['not at all when he is gone', [], [5, '', '']],
])(
  'after the phone has ended the app the wizard comes back with its customer, %s',
  async (_case, later, seen) => {
    known = [ravi];
    const key = open({ Id: 'c1' });
    await screen.findByText('Second step');
    const { Contact } = now.getState();
    act(() => now.saveState({ Amount: 7, Contact: { ...Contact, Email: 'ravi@example.in' } }));
    await keepUnsent({ routes: [{ key, name: 'Healthform' }] }, key);
    screen.unmount();

    known = later;
    await client.clearStore();
    restoreUnsent((await readUnsent())!);
    open({ Id: 'c1' }, key);
    await screen.findByText('Second step');
    const { Amount, Contact: back } = now.getState();
    expect([Amount, back?.Pan, back?.Email]).toEqual(seen);
  },
);
