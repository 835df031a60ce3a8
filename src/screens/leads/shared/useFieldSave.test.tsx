import { ApolloClient, ApolloLink, InMemoryCache } from '@apollo/client';
import { ApolloProvider } from '@apollo/client/react';
import { act, renderHook } from '@testing-library/react-native';
import { Subject } from 'rxjs';

import '@/translations';
import { getMutationFromObj } from '@/graphql/builder';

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
    wrapper: ({ children }) => <ApolloProvider client={client}>{children}</ApolloProvider>,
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
