import { ApolloClient, ApolloLink } from '@apollo/client';
import { ApolloProvider } from '@apollo/client/react';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { NEVER, of } from 'rxjs';

import { useForm } from '@/components/forms/formState/useForm';
import { usePlatformForm } from '@/components/forms/formState/usePlatformForm';
import { Shelf } from '@/entries/unsent';
import { useEntries, withNewer } from '@/entries/useEntries';
import { ShelfContext } from '@/entries/useKept';
import { getQueryFromObj } from '@/graphql/builder';
import { createCache } from '@/graphql/cache';

import { useNewest } from './useNewest';

const CONTACTS = getQueryFromObj('MyContacts', {
  Count: true,
  Contacts: { Id: true, FullName: true, Email: true, Owner: { Id: true, FullName: true } },
});
const contact = {
  __typename: 'Contact',
  Id: 'c',
  FullName: 'Asha',
  Email: null as string | null,
  Owner: null,
};
type Contact = typeof contact;
const entriesOf = (record?: Contact) => ({ name: record?.FullName ?? '', email: record?.Email ?? '' });

/** A form that a list has opened with a record of its own. */
function open(record: Contact | undefined, isListed = true) {
  const client = new ApolloClient({
    cache: createCache(),
    link: new ApolloLink(() => NEVER),
    devtools: { enabled: false },
  });
  const save = (saved: Contact) =>
    client.writeQuery({
      query: CONTACTS,
      data: { MyContacts: { __typename: 'ContactList', Count: 1, Contacts: [saved] } },
    });
  if (isListed) save(contact);
  const { result } = renderHook(() => useEntries(useNewest(CONTACTS, record)[0], entriesOf), {
    wrapper: ({ children }) => <ApolloProvider client={client}>{children}</ApolloProvider>,
  });
  return { save, entries: () => result.current[0], enter: (name: string) => enter(name) };

  function enter(name: string) {
    const [, setEntries] = result.current;
    act(() => setEntries((held) => ({ ...held, name })));
  }
}

test('a save that lands late fills what was left alone, and keeps what was typed since', async () => {
  const form = open(contact);
  form.enter('Asha N');
  act(() => void form.save({ ...contact, FullName: 'A. Natarajan', Email: 'asha@example.in' }));
  await waitFor(() => expect(form.entries()).toEqual({ name: 'Asha N', email: 'asha@example.in' }));
});

test.each([
  ['a record that the cache has lost', contact, 'Asha'],
  ['a new one', undefined, ''],
])('the form of %s starts from what it was given', (_case, record, name) => {
  expect(open(record, false).entries()).toEqual({ name, email: '' });
});

test('after the phone has ended the app the form stands at once, and follows its record when that was read', async () => {
  const stored = { ...contact, Email: 'new@example.in' };
  const data = { MyContacts: { __typename: 'ContactList', Count: 1, Contacts: [stored] } };
  const client = new ApolloClient({
    cache: createCache(),
    link: new ApolloLink(() => of({ data })),
    devtools: { enabled: false },
  });
  const before = entriesOf(contact);
  const shelf = new Shelf({ ' name email': { before, now: { ...before, name: 'Asha N' } } });
  const { result } = renderHook(() => useEntries(useNewest(CONTACTS, contact)[0], entriesOf), {
    wrapper: ({ children }) => (
      <ApolloProvider client={client}>
        <ShelfContext value={shelf}>{children}</ShelfContext>
      </ApolloProvider>
    ),
  });
  expect(result.current[0]).toEqual({ name: 'Asha N', email: '' });
  await waitFor(() => expect(result.current[0]).toEqual({ name: 'Asha N', email: 'new@example.in' }));
});

type Entries = ReturnType<typeof entriesOf>;
const newer = { name: 'A. Natarajan', email: 'asha@example.in' };
const followed = { name: 'Asha N', email: 'asha@example.in' };

test("the library's forms follow a newer record in the same way", () => {
  const { result, rerender } = renderHook((defaultValues: Entries) => usePlatformForm({ defaultValues }), {
    initialProps: entriesOf(contact),
  });
  act(() => {
    result.current.register('name');
    result.current.register('email');
    result.current.control.setValue('name', 'Asha N');
  });
  rerender(newer);
  expect(result.current.getValues()).toEqual(followed);
});

test('and so do those whose state lies in the cache', () => {
  const { result, rerender } = renderHook((defaultValues: Entries) => useForm<Entries>({ defaultValues }), {
    initialProps: entriesOf(contact),
  });
  act(() => {
    result.current.register('name');
    result.current.register('email');
    result.current.setValue('name', 'Asha N');
  });
  rerender(newer);
  expect(result.current.watch()).toEqual(followed);
});

const line = (id: string, text = id) => ({ id, text });

test.each([
  ['that nobody has touched follows', [line('a'), line('b')], [line('b')]],
  ['with a changed line stays whole', [line('a'), line('b', 'typed')], [line('a'), line('b', 'typed')]],
])('a list %s', (_case, lines, expected) => {
  const before = { lines: [line('a'), line('b')] };
  expect(withNewer({ lines }, before, { lines: [line('b')] })).toEqual({ lines: expected });
});
