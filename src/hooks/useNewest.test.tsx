import { ApolloClient, ApolloLink } from '@apollo/client';
import { ApolloProvider } from '@apollo/client/react';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { Subject } from 'rxjs';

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

/** A form that another screen has opened with a record, and with what the phone has kept of it. */
function open(record: Contact | undefined, shelf?: Shelf) {
  const answers = new Subject<ApolloLink.Result>();
  const client = new ApolloClient({
    cache: createCache(),
    link: new ApolloLink(() => answers),
    devtools: { enabled: false },
  });
  const answerOf = (stored: Contact) => ({
    MyContacts: { __typename: 'ContactList', Count: 1, Contacts: [stored] },
  });
  // A list has read it long ago.
  client.writeQuery({ query: CONTACTS, data: answerOf({ ...contact, FullName: 'A.' }) });
  const { result } = renderHook(() => useEntries(useNewest(CONTACTS, record)[0], entriesOf), {
    wrapper: ({ children }) => (
      <ApolloProvider client={client}>
        <ShelfContext value={shelf}>{children}</ShelfContext>
      </ApolloProvider>
    ),
  });
  return {
    entries: () => result.current[0],
    enter: (name: string) => act(() => result.current[1]((held) => ({ ...held, name }))),
    answer: (stored: Contact) =>
      act(() => {
        answers.next({ data: answerOf(stored) });
        answers.complete();
      }),
  };
}

test('a form starts from what it was given, and what has changed since fills what was left alone', async () => {
  const form = open(contact);
  expect(form.entries()).toEqual({ name: 'Asha', email: '' });
  form.enter('Asha N');
  form.answer({ ...contact, FullName: 'A. Natarajan', Email: 'asha@example.in' });
  await waitFor(() => expect(form.entries()).toEqual({ name: 'Asha N', email: 'asha@example.in' }));
});

test('the form of a new record starts empty', () => {
  expect(open(undefined).entries()).toEqual({ name: '', email: '' });
});

test('after the phone has ended the app the form stands at once, and follows its record when that was read', async () => {
  const before = entriesOf(contact);
  const form = open(contact, new Shelf({ ' name email': { before, now: { ...before, name: 'Asha N' } } }));
  expect(form.entries()).toEqual({ name: 'Asha N', email: '' });
  form.answer({ ...contact, Email: 'new@example.in' });
  await waitFor(() => expect(form.entries()).toEqual({ name: 'Asha N', email: 'new@example.in' }));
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
