import {
  ApolloClient,
  ApolloLink,
  gql,
  InMemoryCache,
  Observable,
  type TypedDocumentNode,
} from '@apollo/client';
import { ApolloProvider } from '@apollo/client/react';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { ReactNode } from 'react';

import { usePagedList, type PagedListOptions } from './usePagedList';

type Lead = { __typename: 'Lead'; Id: string; Status: string };
type Data = { MyLeads: { __typename: 'Leads'; Count: number; Leads: Lead[] } | null };
type Variables = { Filters?: unknown };
const MYLEADS: TypedDocumentNode<Data, Variables> = gql`
  query MyLeads($Filters: Filters) {
    MyLeads(Filters: $Filters) {
      Count
      Leads {
        Id
        Status
      }
    }
  }
`;

type Asked = { Conditions?: string[]; Pagination: { Skip: number; Count: number } };

/** A server whose records the test changes while the list is open. */
function setUp(total: number) {
  const server = {
    ids: Array.from({ length: total }, (_, index) => `L${index}`),
    asked: [] as Asked[],
    failure: undefined as string | undefined,
    answer: undefined as ((asked: Asked) => string[]) | undefined,
  };
  const link = new ApolloLink(
    ({ variables }) =>
      new Observable((observer) => {
        const asked = variables.Filters as Asked;
        server.asked.push(asked);
        const { Skip, Count } = asked.Pagination;
        const page = server.answer?.(asked) ?? server.ids.slice(Skip, Skip + Count);
        const timer = setTimeout(() => {
          const Leads = page.map((Id) => ({ __typename: 'Lead', Id, Status: 'New' }));
          observer.next(
            server.failure
              ? { data: { MyLeads: null }, errors: [{ message: server.failure }] }
              : { data: { MyLeads: { __typename: 'Leads', Count: server.ids.length, Leads } } },
          );
          observer.complete();
        }, 5);
        return () => clearTimeout(timer);
      }),
  );
  const client = new ApolloClient({
    link,
    cache: new InMemoryCache({ dataIdFromObject: ({ Id }) => (typeof Id === 'string' ? Id : undefined) }),
    devtools: { enabled: false },
    defaultOptions: {
      watchQuery: { fetchPolicy: 'cache-and-network', errorPolicy: 'all' },
      query: { errorPolicy: 'all' },
    },
  });
  const wrapper = ({ children }: { children: ReactNode }) => (
    <ApolloProvider client={client}>{children}</ApolloProvider>
  );
  const open = (initialProps: PagedListOptions<Lead, Variables> = {}) =>
    renderHook((options: PagedListOptions<Lead, Variables>) => usePagedList(MYLEADS, options), {
      wrapper,
      initialProps,
    });
  return { server, client, open };
}

const settle = (list: { current: { loading: boolean; loadingMore: boolean; refreshing: boolean } }) =>
  waitFor(() =>
    expect([list.current.loading, list.current.loadingMore, list.current.refreshing]).toEqual([
      false,
      false,
      false,
    ]),
  );
const more = async (list: { current: ReturnType<typeof usePagedList<Data, Variables>> }) => {
  act(() => list.current.loadMore());
  await settle(list);
};
const skips = (asked: Asked[]) => asked.map(({ Pagination }) => Pagination.Skip);

test('brings one page after the other and stops at the end', async () => {
  const { server, open } = setUp(45);
  const { result } = open();
  expect(result.current).toMatchObject({ loading: true, rows: [] });
  await settle(result);
  expect(result.current).toMatchObject({ count: 45 });
  act(() => {
    result.current.loadMore();
    result.current.loadMore();
  });
  expect(result.current.loadingMore).toBe(true);
  await settle(result);
  await more(result);
  await more(result);
  expect(result.current.rows.map(({ Id }) => Id)).toEqual(server.ids);
  expect(skips(server.asked)).toEqual([0, 20, 40]);
});

test('drops records that a later page brings again', async () => {
  const { server, open } = setUp(30);
  const { result } = open();
  await settle(result);
  server.ids.unshift('new1', 'new2');
  await more(result);
  expect(result.current.rows).toHaveLength(30);
  expect(new Set(result.current.rows.map(({ Id }) => Id)).size).toBe(30);
  await more(result);
  expect(result.current).toMatchObject({ loadingMore: false, count: 32 });
});

test('misses none of those that move up when others leave the list', async () => {
  const { server, open } = setUp(45);
  const { result } = open();
  await settle(result);
  server.ids.splice(3, 2);
  await more(result);
  await more(result);
  await waitFor(() => expect(result.current.rows.map(({ Id }) => Id)).toEqual(server.ids));
  expect(skips(server.asked)).toEqual([0, 20, 0, 40]);
});

test('goes on past pages of repeats, but not beyond the total', async () => {
  const { server, open } = setUp(60);
  server.answer = () => server.ids.slice(0, 20);
  const { result } = open();
  await settle(result);
  await more(result);
  await more(result);
  expect(result.current).toMatchObject({ loadingMore: false, count: 60 });
  expect(skips(server.asked)).toEqual([0, 20, 40]);
});

test('a failed page keeps the rows, clears the spinner and can be asked for again', async () => {
  const { server, open } = setUp(30);
  const { result } = open();
  await settle(result);
  server.failure = 'ERR_SERVER';
  await more(result);
  expect(result.current.error?.message).toBe('ERR_SERVER');
  expect(result.current.rows).toHaveLength(20);
  act(() => result.current.loadMore());
  expect(server.asked).toHaveLength(2);

  server.failure = undefined;
  act(() => result.current.retry());
  await waitFor(() => expect(result.current.rows).toHaveLength(30));
  expect(result.current.error).toBeUndefined();
});

test('an empty list is no failure, however the server says it', async () => {
  const { server, open } = setUp(0);
  server.failure = 'ERR_NO_RECORDS';
  const { result } = open();
  await settle(result);
  expect(result.current).toMatchObject({ rows: [], count: 0, error: undefined });
});

test('a list that is known to be empty stays so when it cannot be read again', async () => {
  const { server, open } = setUp(0);
  const { result } = open();
  await settle(result);
  server.failure = 'ERR_SERVER';
  act(() => result.current.reload());
  await waitFor(() => expect(server.asked).toHaveLength(2));
  expect(result.current.loading).toBe(false);
  await act(() => new Promise((resolve) => setTimeout(resolve, 20)));
  expect(result.current).toMatchObject({ rows: [], loading: false, error: undefined });
  server.failure = undefined;
  server.ids.push('new');
  act(() => result.current.reload());
  await waitFor(() => expect(result.current.rows).toHaveLength(1));
});

test('refreshing starts again from the first page and shows the old rows meanwhile', async () => {
  const { server, open } = setUp(45);
  const { result } = open();
  await settle(result);
  await more(result);
  server.ids = ['new', ...server.ids];
  act(() => void result.current.refresh());
  expect(result.current).toMatchObject({ refreshing: true, loading: false });
  expect(result.current.rows).toHaveLength(40);
  await settle(result);
  expect(result.current.rows.map(({ Id }) => Id)).toEqual(server.ids.slice(0, 20));
  await more(result);
  expect(result.current.rows).toHaveLength(40);
  // The second page stood there from before, until the server has answered.
  await waitFor(() => expect(result.current.count).toBe(46));
});

test('new filters start the list again; the same ones in a new object do not', async () => {
  const { server, open } = setUp(45);
  const { result, rerender } = open({ filters: { Conditions: ['Status,=,New'] } });
  await settle(result);
  await more(result);
  rerender({ filters: { Conditions: ['Status,=,New'] } });
  expect(result.current.rows).toHaveLength(40);
  rerender({ filters: { Conditions: ['Status,=,Won'] } });
  expect(result.current).toMatchObject({ rows: [], loading: true });
  await settle(result);
  expect(server.asked.map(({ Conditions, Pagination }) => [Conditions?.[0], Pagination.Skip])).toEqual([
    ['Status,=,New', 0],
    ['Status,=,New', 20],
    ['Status,=,Won', 0],
  ]);
});

test('asks nothing before the filters are known', async () => {
  const { server, open } = setUp(5);
  const { result, rerender } = open({ ready: false });
  await act(() => new Promise((done) => setTimeout(done, 20)));
  expect(server.asked).toHaveLength(0);
  expect(result.current.loading).toBe(true);
  rerender({ ready: true });
  await settle(result);
  expect(result.current.rows).toHaveLength(5);
});

test('a changed record changes its own row only', async () => {
  const { client, open } = setUp(25);
  const { result } = open();
  await settle(result);
  await more(result);
  const before = result.current.rows;
  act(() => {
    client.cache.modify({ id: 'L3', fields: { Status: () => 'Won' } });
  });
  await waitFor(() => expect(result.current.rows[3]?.Status).toBe('Won'));
  const changed = result.current.rows.flatMap((row, index) => (row === before[index] ? [] : [index]));
  expect(changed).toEqual([3]);
});

test('nobody asks again for a list that was left', async () => {
  const { client, open } = setUp(45);
  const { result, unmount } = open();
  await settle(result);
  await more(result);
  expect(client.getObservableQueries('active').size).toBe(2);
  unmount();
  await waitFor(() => expect(client.getObservableQueries('active').size).toBe(0));
});

test('a list seen before shows its rows at once', async () => {
  const { open } = setUp(25);
  const first = open();
  await settle(first.result);
  first.unmount();
  expect(open().result.current.rows).toHaveLength(20);
});

/** A list of five people in pages of two, in a document of another shape. */
async function readAll(
  text: string,
  shape: (rows: object[]) => object,
  options: PagedListOptions<{ User: unknown }, Record<string, unknown>>,
) {
  const people = ['a', 'b', 'c', 'd', 'e'].map((Id) => ({ User: { Id } }));
  const link = new ApolloLink(
    ({ variables }) =>
      new Observable((observer) => {
        const paged = (variables[options.pagedBy ?? 'Filters'] as Asked | undefined)?.Pagination;
        const { Skip, Count } = paged ?? (variables as Asked['Pagination']);
        observer.next({ data: { People: shape(people.slice(Skip, Skip + Count)) } });
        observer.complete();
      }),
  );
  const client = new ApolloClient({ link, cache: new InMemoryCache(), devtools: { enabled: false } });
  const document: TypedDocumentNode<{ People: { User: unknown }[] }> = gql(text);
  const { result } = renderHook(
    () => usePagedList(document, { pageSize: 2, keys: ['User.Id'], fetchPolicy: 'no-cache', ...options }),
    {
      wrapper: ({ children }: { children: ReactNode }) => (
        <ApolloProvider client={client}>{children}</ApolloProvider>
      ),
    },
  );
  await settle(result);
  for (let page = 1; page < 3; page++) {
    expect(result.current.hasMore).toBe(true);
    act(() => result.current.loadMore());
    await settle(result);
  }
  expect(result.current).toMatchObject({ rows: people, count: 5, hasMore: false });
  return result.current;
}

test('finds the rows and their count behind totals and a missing sum, and hands those out', async () => {
  const { data } = await readAll(
    'query ($Filters: Filters) { People(Filters: $Filters) { Count Output { Sum Total { Value } Count Rows { User { Id } } } } }',
    (Rows) => ({ Count: 1, Output: { Sum: null, Total: { Value: 90 }, Count: 5, Rows } }),
    {},
  );
  expect(data).toMatchObject({ People: { Output: { Total: { Value: 90 } } } });
});

test.each([
  ['filters', 'query ($filters: Filters) { People(Filters: $filters) { User { Id } } }'],
  ['arguments', 'query ($Skip: Int, $Count: Int) { People(Skip: $Skip, Count: $Count) { User { Id } } }'],
] as const)('pages by %s, and without a count while pages come full', async (pagedBy, text) => {
  expect((await readAll(text, (rows) => rows, { pagedBy })).error).toBeUndefined();
});
