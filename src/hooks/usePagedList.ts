import type { OperationVariables, TypedDocumentNode, WatchQueryFetchPolicy } from '@apollo/client';
import { useApolloClient } from '@apollo/client/react';
import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useMemo, useSyncExternalStore } from 'react';

import { useStayOffline } from '@/entries/useStayOffline';
import type { RowOf } from '@/graphql/builder';
import type { Filters } from '@/graphql/filters';
import { retryFailed } from '@/graphql/reload';

import { Pages, waiting, type State } from './pages';

type RowKey<Row> = (keyof Row & string) | `${keyof Row & string}.${string}`;

export type PagedListOptions<Row, Variables> = {
  /** Which rows, in which order. Paging is the list's own. */
  filters?: Omit<Filters, 'Pagination'>;
  /** The document's other variables. */
  variables?: Omit<Variables, 'Filters' | 'filters' | 'Skip' | 'Count'>;
  /** Where the document takes its page: in `$Filters`, in `$filters`, or as `$Skip` and `$Count` without filters. */
  pagedBy?: 'Filters' | 'filters' | 'arguments';
  pageSize?: number;
  /** False while something that the filters depend on is not known yet; the list then counts as loading. */
  ready?: boolean;
  /** The members that tell one row from another, also inner ones ("User.Id"); `Id` when absent. */
  keys?: readonly RowKey<Row>[];
  fetchPolicy?: WatchQueryFetchPolicy;
  /** Reads the rows again, in place, whenever the screen comes back to the front. */
  reloadOnFocus?: boolean;
  /** The list gives the reason of a failure in place of its rows, and nothing else tells it too. */
  silent?: boolean;
};

const noSubscription = () => () => undefined;
const nothing = () => undefined;

/**
 * The rows of a list document, page by page. Spread `listProps` over a `List`; the screen then decides what
 * stands there while `loading`, on an `error` without rows, and when no rows are left.
 */
export function usePagedList<Data, Variables extends OperationVariables>(
  document: TypedDocumentNode<Data, Variables>,
  options: PagedListOptions<RowOf<Data>, Variables> = {},
) {
  type Row = RowOf<Data>;
  const client = useApolloClient();
  const { filters, variables, keys = ['Id'], pageSize = 20, pagedBy = 'Filters' } = options;
  const { ready = true, fetchPolicy, reloadOnFocus, silent = false } = options;
  // Filters are built on every drawing; only what they say starts the list again.
  const request = JSON.stringify({ filters, variables, keys });

  const pages = useMemo(() => {
    if (!ready) return null;
    const asked = JSON.parse(request) as Pick<typeof options, 'filters' | 'variables'> & { keys: string[] };
    const open = (Skip: number) => {
      const Pagination = { Skip, Count: pageSize };
      return client.watchQuery<Data>({
        query: document,
        variables: {
          ...asked.variables,
          ...(pagedBy === 'arguments' ? Pagination : { [pagedBy]: { ...asked.filters, Pagination } }),
        },
        notifyOnNetworkStatusChange: true,
        // The list's foot says that a further page has not come.
        context: { silent, ...((silent || Skip > 0) && { askedOn: 'none' }) },
        ...(fetchPolicy && { fetchPolicy }),
      });
    };
    return new Pages<Data, Row>(open, asked.keys, pageSize);
  }, [client, document, request, pageSize, pagedBy, ready, fetchPolicy, silent]);

  const navigation = useContext(NavigationContext);
  useEffect(() => {
    if (!reloadOnFocus || !navigation || !pages) return undefined;
    // The opening of a screen counts as coming to the front, too.
    let left = !navigation.isFocused();
    const stops = [
      navigation.addListener('blur', () => (left = true)),
      navigation.addListener('focus', () => left && pages.reload()),
    ];
    return () => stops.forEach((stop) => stop());
  }, [navigation, pages, reloadOnFocus]);

  const state: State<Row, Data> = useSyncExternalStore(
    pages?.subscribe ?? noSubscription,
    () => pages?.state ?? waiting,
  );
  // Rows on show, and the place in the list, stay when the network goes, whatever else the screen asks for by then.
  useStayOffline(state.rows.length > 0, 'view');

  return useMemo(() => {
    const { loadMore = nothing, refresh = nothing, reload = nothing, retry = nothing } = pages ?? {};
    return {
      ...state,
      loadMore,
      refresh,
      reload,
      retry: () => {
        retry();
        void retryFailed(client);
      },
      listProps: {
        data: state.rows,
        keyExtractor: (row: Row) => pages?.keyOf(row) ?? '',
        onEndReached: loadMore,
        onEndReachedThreshold: 1.5,
        refreshing: state.refreshing,
        onRefresh: refresh,
        // Otherwise a row that is added at the top pushes the head of the list out of sight.
        maintainVisibleContentPosition: { disabled: true },
      },
    };
  }, [client, pages, state]);
}
