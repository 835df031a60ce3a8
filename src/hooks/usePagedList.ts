import type {
  ErrorLike,
  ObservableQuery,
  OperationVariables,
  TypedDocumentNode,
  WatchQueryFetchPolicy,
} from '@apollo/client';
import { useApolloClient } from '@apollo/client/react';
import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useMemo, useSyncExternalStore } from 'react';

import { findList, getCountFromRes, getModelsFromRes, type RowOf } from '@/graphql/builder';
import { failureOf } from '@/graphql/failure';
import type { Filters } from '@/graphql/filters';
import { retryFailed } from '@/graphql/reload';
import { equals } from '@/utils/string';

import { useHoldScreen } from './useHoldScreen';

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

type State<Row, Data> = {
  rows: Row[];
  /** How many rows the server has in all; where it does not say, how many are here. */
  count: number;
  /** The latest answer whole, for what stands beside the rows: a `Sum`, totals. */
  data?: Data;
  hasMore: boolean;
  /** Nothing to show yet: neither rows nor the knowledge that there are none. */
  loading: boolean;
  /** A further page is on its way. */
  loadingMore: boolean;
  refreshing: boolean;
  /** The last failure. Rows that are already there stay, and so does the knowledge that there are none; `retry` asks again. */
  error?: ErrorLike;
};

type Page<Data> = {
  skip: number;
  query: ObservableQuery<Data>;
  stop?: () => void;
  data?: Data;
  busy: boolean;
  /** The server has said which rows there are. */
  answered?: boolean;
  error?: ErrorLike;
};

const waiting: State<never, never> = {
  rows: [],
  count: 0,
  hasMore: false,
  loading: true,
  loadingMore: false,
  refreshing: false,
};

const valueAt = (row: unknown, path: string): unknown =>
  path.split('.').reduce((value, name) => (value as Record<string, unknown> | null | undefined)?.[name], row);

/** The pages of one list under one set of filters, each a live query at its own offset. */
class Pages<Data, Row> {
  private pages: Page<Data>[] = [];
  private held = new Map<string, Row>();
  private listeners = new Set<() => void>();
  private idle?: ReturnType<typeof setTimeout>;
  private latest?: Data;
  /** Where the next page begins. */
  private next = 0;
  /** How many rows the last page added to those before it. */
  private gained = 0;
  private refreshing = false;
  state: State<Row, Data> = waiting;

  constructor(
    private readonly open: (skip: number) => ObservableQuery<Data>,
    private readonly keys: readonly string[],
    private readonly pageSize: number,
  ) {
    this.add(0);
    this.update();
  }

  keyOf = (row: Row): string => {
    const values = this.keys.map((key) => valueAt(row, key));
    return values.some((value) => value == null) ? JSON.stringify(row) : values.join('|');
  };

  subscribe = (listener: () => void) => {
    clearTimeout(this.idle);
    this.listeners.add(listener);
    for (const page of this.pages) if (!page.stop) this.start(page);
    return () => {
      this.listeners.delete(listener);
      // A screen that is only mounted anew listens again at once; its requests go on meanwhile.
      if (!this.listeners.size) this.idle = setTimeout(() => this.pages.forEach((page) => this.halt(page)));
    };
  };

  loadMore = () => {
    const last = this.pages.at(-1);
    if (!last?.data || last.error || this.refreshing || !this.state.hasMore) return;
    this.start(this.add(this.next));
    this.update();
  };

  refresh = async () => {
    const first = this.pages[0];
    if (!first || this.refreshing) return;
    this.refreshing = true;
    this.update();
    await this.reloadPages([first]);
    this.refreshing = false;
    this.update();
  };

  /** Asks again for every page; rows and scroll position stay meanwhile. */
  reload = () => void this.reloadPages(this.pages);

  /** Asks again for what failed; the outcome comes through the page's own subscription. */
  retry = () => void this.reloadPages(this.pages.filter(({ error }) => error));

  private reloadPages = (pages: readonly Page<Data>[]) =>
    Promise.all(pages.map(({ query }) => query.refetch().catch(() => undefined)));

  private add(skip: number): Page<Data> {
    const query = this.open(skip);
    const cached = query.getCurrentResult().data as Data | undefined;
    const page: Page<Data> = { skip, query, data: cached, busy: true };
    if (cached) this.latest = cached;
    this.pages.push(page);
    return page;
  }

  private start(page: Page<Data>) {
    const subscription = page.query.subscribe(({ data, error, loading }) => {
      page.busy = loading;
      page.error = failureOf(error);
      const answer = data as Data | undefined;
      const empty = !getModelsFromRes(answer).length;
      if (page.error || (loading && !answer)) {
        // What a failed or running request leaves out is no news about the rows already here.
        if (!empty) page.data = answer;
      } else {
        page.data = answer;
        page.answered ||= !loading;
        if (!empty || !page.skip) this.latest = answer;
        if (this.refreshing && !loading && !page.skip) this.dropFrom(1);
      }
      this.update();
      // A page of repeats changes nothing that the list could notice, so the next one is asked for here.
      if (!loading && !this.gained && page === this.pages.at(-1)) this.loadMore();
    });
    page.stop = () => subscription.unsubscribe();
  }

  private halt(page: Page<Data>) {
    page.stop?.();
    page.stop = undefined;
  }

  private dropFrom(index: number) {
    this.pages.splice(index).forEach((page) => this.halt(page));
  }

  private update() {
    const next = new Map<string, Row>();
    let passed = 0;
    let delivered = 0;
    for (const page of this.pages) {
      const before = next.size;
      const answered = getModelsFromRes(page.data) as Row[];
      for (const row of answered) {
        const key = this.keyOf(row);
        const old = this.held.get(key);
        // An unchanged record keeps its identity, so its row is not drawn again.
        if (!next.has(key)) next.set(key, old !== undefined && equals(old, row) ? old : row);
      }
      this.gained = next.size - before;
      delivered = answered.length;
      // Records added on the server push known ones into later pages; a page of nothing else is left behind.
      if (!this.gained) passed += delivered;
    }
    this.held = next;
    this.next = next.size + passed;
    const counted = findList(this.latest)?.count !== undefined;
    const total = counted ? getCountFromRes(this.latest) : next.size;
    const rows = [...next.values()];
    const before = this.state.rows;
    const same = rows.length === before.length && rows.every((row, index) => row === before[index]);
    const last = this.pages.at(-1);
    const isKnownEmpty = !rows.length && this.pages[0]?.answered;
    const state: State<Row, Data> = {
      rows: same ? before : rows,
      count: total,
      data: this.latest,
      // Without a total, a full page promises another.
      hasMore: counted ? delivered > 0 && this.next < total : this.gained > 0 && delivered >= this.pageSize,
      loading: !rows.length && !isKnownEmpty && !!last?.busy && !this.refreshing,
      loadingMore: this.pages.length > 1 && !!last?.busy && !this.gained,
      refreshing: this.refreshing,
      error: isKnownEmpty ? undefined : this.pages.find((page) => page.error)?.error,
    };
    const names = Object.keys(state) as (keyof State<Row, Data>)[];
    if (names.every((name) => state[name] === this.state[name])) return;
    this.state = state;
    this.listeners.forEach((listener) => listener());
  }
}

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
        context: { inPlace: silent || Skip > 0, silent },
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
  useHoldScreen(state.rows.length > 0, 'view');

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
