import { ApolloClient, ApolloLink, gql, type TypedDocumentNode } from '@apollo/client';
import { ApolloProvider } from '@apollo/client/react';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { of } from 'rxjs';

import { Clashes } from '@/entries/clashes';
import { useEntries } from '@/entries/useEntries';
import { createCache } from '@/graphql/cache';
import '@/translations';
import { getMomentDate } from '@/utils/dates';
import { FlashMessageManager } from '@/utils/flash';

import { useCorrection } from './useCorrection';

type Contact = { FullName: string; Email: string };
const UPDATE: TypedDocumentNode<{ UpdateContact: object }, { Input: Contact }> = gql`
  mutation ($Input: Map) {
    UpdateContact(Input: $Input) {
      Id
    }
  }
`;

const told: (string | undefined)[] = [];
FlashMessageManager.register({
  showFlashMessage: ({ message }) => void told.push(message),
  closeFlashMessage: () => {},
});
beforeEach(() => void (told.length = 0));

/** The form of a record of which somebody else has made `by then`, when it is read again. */
function open(start: Contact, byThen: (stored: Contact) => Contact) {
  let stored = start;
  const sent: Contact[] = [];
  const client = new ApolloClient({
    cache: createCache(),
    link: new ApolloLink(({ variables }) => {
      sent.push(variables.Input as Contact);
      return of({ data: { UpdateContact: { __typename: 'Contact', Id: 'c' } } });
    }),
    devtools: { enabled: false },
  });
  const { result, rerender } = renderHook(
    ({ record }: { record: Contact }) => {
      const [entries, setEntries, form] = useEntries(record, ({ FullName, Email }) => ({ FullName, Email }));
      const readAgain = async () => {
        stored = byThen(stored);
        act(() => rerender({ record: stored }));
      };
      const variables = () => ({ Input: entries });
      const [save] = useCorrection(UPDATE, { forms: [form], readAgain, variables });
      return { entries, setEntries, save };
    },
    {
      initialProps: { record: start },
      wrapper: ({ children }) => <ApolloProvider client={client}>{children}</ApolloProvider>,
    },
  );
  return {
    sent,
    enter: (entered: Partial<Contact>) =>
      act(() => result.current.setEntries((held) => ({ ...held, ...entered }))),
    async save() {
      const before = sent.length + told.length;
      void result.current.save();
      await waitFor(() => expect(sent.length + told.length).toBe(before + 1));
      await act(async () => {});
    },
  };
}

const asha = { FullName: 'Asha', Email: '' };

test('a save takes along what somebody else has changed since', async () => {
  const form = open(asha, (stored) => ({ ...stored, Email: 'asha@example.in' }));
  form.enter({ FullName: 'Asha N' });
  await form.save();
  expect(form.sent).toEqual([{ FullName: 'Asha N', Email: 'asha@example.in' }]);
});

test('where both have changed the same, its user is told once, and then has his way', async () => {
  const form = open(asha, (stored) => ({ ...stored, FullName: 'A. Natarajan' }));
  form.enter({ FullName: 'Asha N' });
  await form.save();
  expect(told).toEqual([expect.stringContaining('Full Name “A. Natarajan”')]);
  await form.save();
  expect(form.sent).toEqual([{ FullName: 'Asha N', Email: '' }]);
});

test('who types again what stands there has entered it, whatever the record says by now', async () => {
  const form = open(asha, (stored) => ({ ...stored, FullName: 'Asha Rao' }));
  form.enter({ FullName: 'Usha' });
  form.enter({ FullName: 'Asha' });
  await form.save();
  expect(told).toEqual([expect.stringContaining('Full Name “Asha Rao”')]);
  await form.save();
  expect(form.sent).toEqual([asha]);
});

test('who alone changes a thing and changes it back has it as it was, also where his form has not followed', async () => {
  const form = open(asha, (stored) => ({ ...stored }));
  form.enter({ FullName: 'Asha N' });
  await form.save();
  form.enter({ FullName: 'Asha' });
  await form.save();
  expect(form.sent.map(({ FullName }) => FullName)).toEqual(['Asha N', 'Asha']);
  expect(told).toEqual([]);
});

test('who has once sent a value is told when somebody else puts it back there', async () => {
  const first = open(asha, (stored) => stored);
  first.enter({ FullName: 'Asha N' });
  await first.save();
  const next = open({ ...asha, FullName: 'Asha Rao' }, (stored) => ({ ...stored, FullName: 'Asha N' }));
  next.enter({ FullName: 'Usha' });
  await next.save();
  expect(told).toEqual([expect.stringContaining('Full Name “Asha N”')]);
});

test('nobody is told of his own save, also where its answer comes when the form is open again', async () => {
  const first = open(asha, (stored) => stored);
  first.enter({ FullName: 'Asha N' });
  await first.save();
  const next = open(asha, (stored) => ({ ...stored, FullName: 'Asha N' }));
  next.enter({ FullName: 'Usha' });
  await next.save();
  expect(next.sent).toEqual([{ FullName: 'Usha', Email: '' }]);
});

test.each([
  ['his own day, whatever its hour', getMomentDate, new Date(1976, 2, 15, 11, 30), '1976-03-15T00:00:00Z', 0],
  ['another day', getMomentDate, new Date(1976, 2, 15, 11, 30), '1976-03-16T00:00:00Z', 1],
  ["his customer's namesake", () => 'Ravi Kumar', { Id: 'a' }, { Id: 'b' }, 1],
])('who finds %s in the record', (_case, write, entered, theirs, clashing) => {
  const form = { before: {}, now: { entered } };
  const clashes = new Clashes(() => form);
  clashes.wordings.set('entered', { write });
  clashes.look();
  form.before = { entered: theirs };
  expect(clashes.take('')).toHaveLength(clashing);
});
