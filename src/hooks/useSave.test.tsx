import { ApolloClient, ApolloLink, InMemoryCache } from '@apollo/client';
import { ApolloProvider } from '@apollo/client/react';
import { act, renderHook } from '@testing-library/react-native';
import { Activity, type ReactNode } from 'react';
import { of } from 'rxjs';

import { getMutationFromObj } from '@/graphql/builder';

import { useOwnForm, useSave } from './useSave';

const SAVE = getMutationFromObj<{ Save: number }, { Input: object }>('Save', null, null, { Input: 'Map' });

test('what is asked for twice at once goes out once; other values, and later wishes, go out too', async () => {
  const sent: unknown[] = [];
  const link = new ApolloLink((operation) => {
    sent.push(operation.variables.Input);
    return of(
      operation.getContext().silent ? { data: { Save: sent.length } } : { errors: [{ message: 'ERR_LOUD' }] },
    );
  });
  const client = new ApolloClient({ cache: new InMemoryCache(), link, devtools: { enabled: false } });
  const { result } = renderHook(() => useSave(SAVE, { silent: true }), {
    wrapper: ({ children }) => <ApolloProvider client={client}>{children}</ApolloProvider>,
  });
  const save = (Amount: number) => result.current[0]({ Input: { Amount } });

  const outcomes = await act(() => Promise.all([save(1), save(1), save(2), save(1)]));
  await act(() => save(1));
  expect(sent).toEqual([1, 2, 1, 1].map((Amount) => ({ Amount })));
  expect(outcomes[1]).toEqual({ ok: true, data: { Save: 1 } });
  expect(result.current[1]).toBe(false);
});

test('the form of a step that comes back into sight is open again', async () => {
  let mode: 'visible' | 'hidden' = 'visible';
  const wrapper = ({ children }: { children: ReactNode }) => <Activity mode={mode}>{children}</Activity>;
  const { result, rerender } = renderHook(useOwnForm, { wrapper });
  const isOpen = () => Promise.race([result.current.closed, Promise.resolve('open')]);
  const seen = [await isOpen()];
  const first = result.current.closed;
  for (mode of ['hidden', 'visible'] as const) {
    rerender({});
    seen.push(await isOpen());
  }
  await first;
  expect(seen).toEqual(['open', undefined, 'open']);
});
