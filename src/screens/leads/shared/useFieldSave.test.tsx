import { ApolloClient, ApolloLink, InMemoryCache } from '@apollo/client';
import { ApolloProvider } from '@apollo/client/react';
import { NavigationRouteContext } from '@react-navigation/native';
import { act, renderHook } from '@testing-library/react-native';
import { Subject } from 'rxjs';

import '@/translations';
import { getMutationFromObj } from '@/graphql/builder';
import { filledOn, noteTyped } from '@/utils/typed';

import { useFieldSave } from './useFieldSave';

const SAVE = getMutationFromObj<{ Save: number }, { Input: object }>('Save', null, null, { Input: 'Map' });

function open() {
  const sent: unknown[] = [];
  const answers: Subject<ApolloLink.Result>[] = [];
  const link = new ApolloLink((operation) => {
    sent.push(operation.variables.Input);
    answers.push(new Subject());
    return answers.at(-1)!;
  });
  const client = new ApolloClient({ cache: new InMemoryCache(), link, devtools: { enabled: false } });
  const { result } = renderHook(() => useFieldSave(SAVE), {
    wrapper: ({ children }) => (
      <NavigationRouteContext value={{ key: 'lead', name: 'LeadView' }}>
        <ApolloProvider client={client}>{children}</ApolloProvider>
      </NavigationRouteContext>
    ),
  });
  const answer = (index: number, outcome: ApolloLink.Result) =>
    act(async () => {
      answers[index]!.next(outcome);
      answers[index]!.complete();
    });
  return { sent, result, answer };
}

test('a correction waits until the change before it has its answer', async () => {
  const { sent, result, answer } = open();
  await act(async () => {
    void result.current.save({ Name: 'Mena' });
    void result.current.save({ Name: 'Meena' });
  });
  expect(sent).toEqual([{ Name: 'Mena' }]);
  // Also after a refusal.
  await answer(0, { errors: [{ message: 'ERR_INTERNAL' }] });
  expect(sent).toEqual([{ Name: 'Mena' }, { Name: 'Meena' }]);
  await answer(1, { data: { Save: 1 } });
  expect(result.current.saving).toBe(false);
});

test('a choice that was saved under another name is not given back to its field, which would save it again', async () => {
  const { result, answer } = open();
  noteTyped('lead', 'owner', {
    place: '',
    worth: 'choice',
    before: 'asha',
    now: () => 'ravi',
    field: 'Owner',
  });
  await act(async () => void result.current.save({ OwnerId: '7' }));
  expect(filledOn('lead')).toHaveProperty('Owner');
  await answer(0, { data: { Save: 1 } });
  expect(filledOn('lead')).toEqual({});
});
