import { ApolloClient, ApolloLink, InMemoryCache, Observable } from '@apollo/client';
import { ApolloProvider } from '@apollo/client/react';
import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { getMutationFromObj } from '@/graphql/builder';
import { fieldOf } from '@/graphql/wishes';
import { logout } from '@/session/session';

import { SavedOption } from './savedFields';
import { SavedText } from './SavedText';
import { useChange } from './useChange';

const mutation = (name: string) => getMutationFromObj(name, null, null, { Input: 'Map' });
const [LEAD, CARD] = [mutation('UpdateMyLead'), mutation('UpdateMyCreditCard')];

/** A server that answers when it is told to, in any order. */
function serve() {
  const ends: ((isSaved: boolean) => Promise<void>)[] = [];
  const link = new ApolloLink(
    (operation) =>
      new Observable((observer) => {
        ends.push((isSaved) =>
          act(async () => {
            observer.next(
              isSaved
                ? { data: { [fieldOf(operation).answered]: 1 } }
                : { errors: [{ message: 'ERR_BUSY' }] },
            );
            observer.complete();
          }),
        );
      }),
  );
  const client = new ApolloClient({ cache: new InMemoryCache(), link, devtools: { enabled: false } });
  return { client, ends };
}

type Stored = { Status: string; Notes: string };

/** As on a line that half works: what is saved shows all the same. */
const neverRead = () => new Promise(() => {});

function Fields({ of = LEAD, ...stored }: Stored & { of?: typeof LEAD }) {
  const change = useChange(of, '7', { reload: neverRead });
  const options = ['Open', 'Closed'].map((value) => ({ label: value, value }));
  return (
    <>
      <SavedOption
        name="Status"
        label="Status"
        options={options}
        inSight
        stored={stored.Status}
        change={change}
      />
      <SavedText name="Notes" label="Notes" stored={stored.Notes} change={change} />
    </>
  );
}

/** The page of a record as it is stored first. */
function open(of?: typeof LEAD, { client, ends } = serve()) {
  const page = (stored: Partial<Stored>) => (
    <ApolloProvider client={client}>
      <Fields Status="Open" Notes="old" of={of} {...stored} />
    </ApolloProvider>
  );
  const { rerender, unmount } = render(page({}));
  return { ends, leave: unmount, read: (stored: Partial<Stored>) => rerender(page(stored)) };
}

const choose = (name: string) => fireEvent.press(screen.getByRole('radio', { name }));
const chosen = () => screen.getByRole('radio', { checked: true }).props.accessibilityLabel as string;
const notes = () => screen.getByLabelText('Notes').props.value as string;
const enter = (text: string) => {
  fireEvent.changeText(screen.getByLabelText('Notes'), text);
  fireEvent.press(screen.getByLabelText('Save Notes'));
};

test('a choice that is taken back at once stands while both are being saved', async () => {
  const { ends, read } = open();
  choose('Closed');
  choose('Open');
  read({ Status: 'Closed' });
  await ends[0]!(true);
  expect(chosen()).toBe('Open');
  read({ Status: 'Open' });
  await ends[1]!(true);
  // From now on the record stands there, whoever changes it.
  read({ Status: 'Closed' });
  expect(chosen()).toBe('Closed');
});

test.each([
  ['until it is saved', true, ['Closed', 'new']],
  ['until it is refused', false, ['Open', 'old']],
])('what is on its way stands there when its page is opened again, %s', async (_when, isSaved, after) => {
  const { ends, leave } = open();
  choose('Closed');
  enter('new');
  leave();
  // Its credit card has the same `Id`, and fields of the same names.
  const card = open(CARD);
  expect([chosen(), notes()]).toEqual(['Open', 'old']);
  card.leave();

  const { read } = open();
  expect([chosen(), notes()]).toEqual(['Closed', 'new']);
  if (isSaved) read({ Status: 'Closed', Notes: 'new' });
  for (const end of ends) await end(isSaved);
  expect([chosen(), notes()]).toEqual(after);
});

test('the next user of the phone sees nothing of it', async () => {
  const { ends, leave } = open();
  choose('Closed');
  leave();
  await logout();
  open();
  expect(chosen()).toBe('Open');
  await ends[0]!(true);
});

test('a text that was refused stays in its field, to be sent again', async () => {
  const { ends } = open();
  enter('new');
  await ends[0]!(false);
  expect(notes()).toBe('new');
  expect(screen.queryByLabelText('Save Notes')).not.toBeNull();
});

test('a field says when its save takes longer', async () => {
  jest.useFakeTimers();
  const { ends } = open();
  const sign = () => screen.queryByLabelText('Loading');
  choose('Closed');
  expect(sign()).toBeNull();
  await act(() => jest.advanceTimersByTimeAsync(500));
  expect(sign()).not.toBeNull();
  await ends[0]!(true);
  expect(sign()).toBeNull();
  jest.useRealTimers();
});
