import { ApolloClient, ApolloLink, Observable } from '@apollo/client';
import { ApolloProvider } from '@apollo/client/react';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { OperationTypeNode } from 'graphql';
import { of } from 'rxjs';

import { getMutationFromObj, getQueryFromObj } from '@/graphql/builder';
import { createCache } from '@/graphql/cache';
import { savedLink } from '@/graphql/savedLink';
import { sessionGate } from '@/graphql/sessionGate';

import { together, useRead, type Reading } from './useRead';

type Data = { MyLeads: { Count: number; Leads: { Id: string }[] } | null };
const MYLEADS = getQueryFromObj<Data, { Id: string }>('MyLeads', { Count: true, Leads: { Id: true } }, null, {
  Id: 'Id',
});

const lead = (Id: string) => ({ __typename: 'Lead', Id });

/** A server that answers each question with the leads that the test names, or with an error. */
function setUp(fetchPolicy?: 'no-cache') {
  const server = { answer: ['a'] as string[] | Error };
  const link = new ApolloLink(
    () =>
      new Observable((observer) => {
        const { answer } = server;
        const timer = setTimeout(() => {
          observer.next(
            answer instanceof Error
              ? { data: { MyLeads: null }, errors: [{ message: answer.message }] }
              : { data: { MyLeads: { Count: answer.length, Leads: answer.map(lead) } } },
          );
          observer.complete();
        }, 1);
        return () => clearTimeout(timer);
      }),
  );
  const client = new ApolloClient({ cache: createCache(), link, devtools: { enabled: false } });
  const hook = renderHook(({ Id }: { Id: string }) => useRead(MYLEADS, { Id }, { fetchPolicy }), {
    initialProps: { Id: '1' },
    wrapper: ({ children }) => <ApolloProvider client={client}>{children}</ApolloProvider>,
  });
  const seen = () => [hook.result.current.state, hook.result.current.rows.map(({ Id }) => Id)];
  const settle = () => waitFor(() => expect(hook.result.current.asking).toBe(false));
  return { server, client, hook, seen, settle };
}

test.each([undefined, 'no-cache'] as const)(
  'an answer outlasts a failed reload, and answers no other question (%s)',
  async (fetchPolicy) => {
    const { server, hook, seen, settle } = setUp(fetchPolicy);
    expect(seen()).toEqual(['loading', []]);
    await settle();
    expect(seen()).toEqual(['content', ['a']]);

    server.answer = new Error('ERR_SERVER');
    await act(() => hook.result.current.reload());
    await settle();
    expect(seen()).toEqual(['content', ['a']]);
    expect(hook.result.current.error?.message).toBe('ERR_SERVER');

    hook.rerender({ Id: '2' });
    expect(seen()).toEqual(['loading', []]);
    await settle();
    expect(seen()).toEqual(['failed', []]);

    server.answer = ['b'];
    await act(() => hook.result.current.reload());
    await settle();
    expect(seen()).toEqual(['content', ['b']]);
  },
);

test('asking again brings whatever else has failed on the screen', async () => {
  const { server, client, hook, settle } = setUp();
  await settle();
  server.answer = new Error('ERR_SERVER');
  const beside = renderHook(() => useRead(MYLEADS, { Id: '2' }), {
    wrapper: ({ children }) => <ApolloProvider client={client}>{children}</ApolloProvider>,
  });
  await waitFor(() => expect(beside.result.current.state).toBe('failed'));

  server.answer = ['b'];
  await act(() => hook.result.current.reload());
  await waitFor(() => expect(beside.result.current.state).toBe('content'));
});

test('the server’s word that there are no records takes the place of those that were there', async () => {
  const { server, hook, seen, settle } = setUp();
  await settle();
  server.answer = new Error('ERR_NO_RECORDS');
  await act(() => hook.result.current.reload());
  await settle();
  expect(seen()).toEqual(['empty', []]);
  expect(hook.result.current.error).toBeUndefined();
});

test('a record that the server lists twice is one row', async () => {
  const { server, hook, seen, settle } = setUp();
  await settle();
  server.answer = ['a', 'b', 'a'];
  await act(() => hook.result.current.reload());
  await settle();
  expect(seen()).toEqual(['content', ['a', 'b']]);
});

test.each([undefined, 'no-cache'] as const)('a saved record shows at once (%s)', async (fetchPolicy) => {
  sessionGate.set({ logout: () => {}, getLoginGeneration: () => 1, getSessionNumber: () => 1 });
  const rows = ['a', 'b'].map((Id) => ({ __typename: 'Lead', Id, Status: 'New' }));
  const server = new ApolloLink(({ operationType }) =>
    of({
      data:
        operationType === OperationTypeNode.MUTATION
          ? { Save: { __typename: 'Lead', Id: 'b' } }
          : { MyLeads: { __typename: 'LeadList', Count: 2, Leads: rows } },
    }),
  );
  const client = new ApolloClient({
    cache: createCache(),
    link: savedLink.concat(server),
    devtools: { enabled: false },
  });
  const query = getQueryFromObj<Data, object>('MyLeads', { Count: true, Leads: { Id: true, Status: true } });
  const { result } = renderHook(() => useRead(query, {}, { fetchPolicy }), {
    wrapper: ({ children }) => <ApolloProvider client={client}>{children}</ApolloProvider>,
  });
  await waitFor(() => expect(result.current.rows).toEqual(rows));
  const [first] = result.current.rows;
  await act(() =>
    client.mutate({
      mutation: getMutationFromObj('Save', { Id: true }, null, { Input: 'Map' }),
      variables: { Input: { Id: 'b', Status: 'Closed' } },
      context: { sessionNumber: 1 },
    }),
  );
  expect(result.current.rows).toEqual([rows[0], { ...rows[1], Status: 'Closed' }]);
  expect(result.current.rows[0]).toBe(first);
});

test('several readings have content only when none of them is still unknown', () => {
  const reading = (state: Reading['state']): Reading => ({ state, asking: false, reload: async () => {} });
  const all = (...states: Reading['state'][]) => together(...states.map(reading)).state;
  expect([
    all('content', 'empty'),
    all('empty', 'empty'),
    all('content', 'loading'),
    all('loading', 'failed'),
  ]).toEqual(['content', 'empty', 'loading', 'failed']);
});
