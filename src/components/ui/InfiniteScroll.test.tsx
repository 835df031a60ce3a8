import { ApolloClient, ApolloLink, gql, InMemoryCache, Observable } from '@apollo/client';
import { ApolloProvider } from '@apollo/client/react';
import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Text, type FlatListProps } from 'react-native';

import '@/translations';
import { navigationRef } from '@/utils/navigation';

import { InfiniteScroll } from './InfiniteScroll';

jest.useFakeTimers();
// A list without layout: its end is always near.
jest.mock('@shopify/flash-list', () => {
  const { useEffect } = jest.requireActual<typeof import('react')>('react');
  const { FlatList } = jest.requireActual<typeof import('react-native')>('react-native');
  const FlashList = (props: FlatListProps<unknown>) => {
    const { data, onEndReached } = props;
    // oxlint-disable-next-line react/exhaustive-deps -- only new rows move the end
    useEffect(() => onEndReached?.({ distanceFromEnd: 0 }), [data]);
    return <FlatList {...props} onEndReached={undefined} initialNumToRender={5} />;
  };
  return { FlashList };
});

type Row = { Id: number };
type Asked = { Skip: number; Count: number };
type Answer = { count: number; ids: number[] } | Error;

const LEADS = gql`
  query leads($Filters: Filters) {
    Leads(Filters: $Filters) {
      Count
      Leads {
        Id
      }
    }
  }
`;
const ids = (from: number, to: number) => Array.from({ length: to - from }, (_, i) => from + i);
const Item = ({ item }: { item: Row }) => <Text>{`lead ${item.Id}`}</Text>;
const Stack = createStackNavigator();

function open(serve: (page: Asked, filters: Record<string, unknown>) => Answer, props: object = {}) {
  const asked: Asked[] = [];
  const held: [number, number][] = [];
  const link = new ApolloLink(
    ({ variables }) =>
      new Observable((observer) => {
        const { Pagination, ...filters } = variables.Filters as { Pagination: Asked };
        asked.push(Pagination);
        const answer = serve(Pagination, filters);
        const timer = setTimeout(() => {
          if (answer instanceof Error) return observer.error(answer);
          observer.next({
            data: { Leads: { Count: answer.count, Leads: answer.ids.map((Id) => ({ Id })) } },
          });
          observer.complete();
        });
        return () => clearTimeout(timer);
      }),
  );
  const client = new ApolloClient({ link, cache: new InMemoryCache(), devtools: { enabled: false } });
  const tree = (more: object = {}) => (
    <ApolloProvider client={client}>
      <NavigationContainer ref={navigationRef}>
        <Stack.Navigator>
          <Stack.Screen name="List">
            {() => (
              <InfiniteScroll<Row>
                query={LEADS}
                keys={['Id']}
                props={{}}
                RenderItem={Item}
                callback={(rows, count) => held.push([rows.length, count])}
                {...props}
                {...more}
              />
            )}
          </Stack.Screen>
          <Stack.Screen name="Other">{() => null}</Stack.Screen>
        </Stack.Navigator>
      </NavigationContainer>
    </ApolloProvider>
  );
  const { rerender } = render(tree());
  return { asked, held, change: (more: object) => rerender(tree(more)) };
}

const settled = () => waitFor(() => expect(screen.queryAllByLabelText('Loading').length).toBe(0));

it('asks for page after page until it holds every record', async () => {
  const { asked, held } = open(({ Skip, Count }) => ({
    count: 65,
    ids: ids(Skip, Math.min(65, Skip + Count)),
  }));
  await settled();
  expect(asked).toEqual([0, 30, 60].map((Skip) => ({ Skip, Count: 30 })));
  expect(held.at(-1)).toEqual([65, 65]);
});

it('goes on past a page of repeats and stops at an empty one', async () => {
  // Thirty records were added on the server after the first page; the total counts five more than it gives.
  const { asked, held } = open(({ Skip }) => ({
    count: 75,
    ids: Skip < 60 ? ids(0, 30) : ids(Skip - 30, Math.min(40, Skip)),
  }));
  await settled();
  expect(asked.map(({ Skip }) => Skip)).toEqual([0, 30, 60, 70]);
  expect(held.at(-1)).toEqual([40, 75]);
});

it('shows the empty form when the server says that it has no records', async () => {
  open(() => new Error('ERR_NO_RECORDS'), { empty: <Text>nobody</Text> });
  expect(await screen.findByText('nobody')).toBeTruthy();
});

it('starts again with new filters, and an empty first answer ends the loading', async () => {
  const { held, change } = open(
    ({ Skip }, { Conditions }) =>
      Conditions ? { count: 9, ids: [] } : { count: 31, ids: ids(Skip, Skip ? 31 : 30) },
    { props: { state: 'all' } },
  );
  await settled();
  change({ filters: { Conditions: ['Status,=,New'] }, props: { state: 'all' } });
  await waitFor(() => expect(held.at(-1)).toEqual([0, 0]));
  await settled();
  expect(screen.queryByText('lead 0')).toBeNull();
});

it('draws the caller’s own entries first and does not count them', async () => {
  const { asked } = open(({ Skip }) => ({ count: 31, ids: ids(Skip, Skip ? 31 : 30) }), {
    props: { manualOpts: [{ Id: -1 }, { Id: -2 }] },
  });
  await settled();
  screen.getByText('lead -1');
  screen.getByText('lead 0');
  expect(asked.map(({ Skip }) => Skip)).toEqual([0, 30]);
});

it('keeps its rows when a page fails, and tries again when told to', async () => {
  let online = false;
  open(({ Skip }) =>
    Skip && !online ? new Error('offline') : { count: 31, ids: ids(Skip, Skip ? 31 : 30) },
  );
  const again = await screen.findByRole('button', { name: 'Try again' });
  screen.getByText('lead 0');
  online = true;
  fireEvent.press(again);
  await settled();
  expect(screen.queryByRole('button', { name: 'Try again' })).toBeNull();
});

it('reads everything again when its screen comes back to the front', async () => {
  const { asked } = open(({ Skip, Count }) => ({ count: 40, ids: ids(Skip, Math.min(40, Skip + Count)) }), {
    reloadOnFocus: true,
  });
  await settled();
  act(() => navigationRef.navigate('Other'));
  act(() => navigationRef.goBack());
  await settled();
  await waitFor(() => expect(asked.map(({ Skip }) => Skip)).toEqual([0, 30, 0, 30]));
});
