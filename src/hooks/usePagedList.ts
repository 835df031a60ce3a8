import type {
  ErrorLike,
  ObservableQuery,
  OperationVariables,
  TypedDocumentNode,
  WatchQueryFetchPolicy,
} from '@apollo/client';
import { useApolloClient } from '@apollo/client/react';
import { useMemo, useSyncExternalStore } from 'react';

import { ListCell } from './ListCell';
import { getCountFromRes, getModelsFromRes, type RowOf } from '@/graphql/builder';
import type { Filters } from '@/graphql/filters';
import { equals } from '@/utils/string';

export type PagedListOptions<Row, Variables> = {
  /** Which rows, in which order. Paging is the list's own. */
  filters?: Omit<Filters, 'Pagination'>;
  /** The document's other variables. */
  variables?: Omit<Variables, 'Filters'>;
  pageSize?: number;
  /** False while something that the filters depend on is not known yet; the list then counts as loading. */
  ready?: boolean;
  /** The members that tell one row from another; `Id` when absent. */
  keys?: readonly (keyof Row & string)[];
  fetchPolicy?: WatchQueryFetchPolicy;
};

type State<Row> = {
  rows: Row[];
  /** How many rows the server has in all. */
  count: number;
  /** Nothing to show yet: neither rows nor the knowledge that there are none. */
  loading: boolean;
  /** A further page is on its way. */
  loadingMore: boolean;
  refreshing: boolean;
  /** The last failure. Rows that are already there stay; `retry` asks again. */
  error?: ErrorLike;
};

type Page<Data> = {
  skip: number;
  query: ObservableQuery<Data>;
  stop?: () => void;
  data?: Data;
  busy: boolean;
  error?: ErrorLike;
};

const waiting: State<never> = { rows: [], count: 0, loading: true, loadingMore: false, refreshing: false };

/** The server's way to say that a list is empty. */
const isNoRecords = (error?: ErrorLike) => error?.message === 'ERR_NO_RECORDS';

/** The pages of one list under one set of filters, each a live query at its own offset. */
class Pages<Data, Row> {
  private pages: Page<Data>[] = [];
  private held = new Map<string, Row>();
  private listeners = new Set<() => void>();
  private idle?: ReturnType<typeof setTimeout>;
  private total = 0;
  /** How many rows the last page added to those before it. */
  private gained = 0;
  private refreshing = false;
  state: State<Row> = waiting;

  constructor(
    private readonly open: (skip: number) => ObservableQuery<Data>,
    private readonly keys: readonly string[],
  ) {
    this.add(0);
    this.update();
  }

  keyOf = (row: Row): string => {
    const values = this.keys.map((key) => (row as Record<string, unknown>)[key]);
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
    if (!last || last.error || !this.gained || this.refreshing || this.held.size >= this.total) return;
    this.start(this.add(this.held.size));
    this.update();
  };

  refresh = async () => {
    const first = this.pages[0];
    if (!first || this.refreshing) return;
    this.refreshing = true;
    this.update();
    await first.query.refetch().catch(() => undefined);
    this.refreshing = false;
    this.update();
  };

  /** Asks again for what failed; the outcome comes through the page's own subscription. */
  retry = () => {
    for (const page of this.pages) if (page.error) page.query.refetch().catch(() => undefined);
  };

  private add(skip: number): Page<Data> {
    const query = this.open(skip);
    const cached = query.getCurrentResult().data as Data | undefined;
    const page: Page<Data> = { skip, query, data: cached, busy: true };
    if (cached) this.total = getCountFromRes(cached);
    this.pages.push(page);
    return page;
  }

  private start(page: Page<Data>) {
    const subscription = page.query.subscribe(({ data, error, loading }) => {
      page.busy = loading;
      page.error = isNoRecords(error) ? undefined : error;
      const answer = data as Data | undefined;
      const empty = !getModelsFromRes(answer).length;
      if (page.error || (loading && !answer)) {
        // What a failed or running request leaves out is no news about the rows already here.
        if (!empty) page.data = answer;
      } else {
        page.data = answer;
        if (!empty || !page.skip) this.total = getCountFromRes(answer);
        if (this.refreshing && !loading && !page.skip) this.dropFrom(1);
      }
      this.update();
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
    for (const page of this.pages) {
      const before = next.size;
      for (const row of getModelsFromRes(page.data) as Row[]) {
        const key = this.keyOf(row);
        const old = this.held.get(key);
        // An unchanged record keeps its identity, so its row is not drawn again.
        if (!next.has(key)) next.set(key, old !== undefined && equals(old, row) ? old : row);
      }
      this.gained = next.size - before;
    }
    this.held = next;
    const rows = [...next.values()];
    const before = this.state.rows;
    const same = rows.length === before.length && rows.every((row, index) => row === before[index]);
    const last = this.pages.at(-1);
    const state: State<Row> = {
      rows: same ? before : rows,
      count: this.total,
      loading: !rows.length && !!last?.busy && !this.refreshing,
      loadingMore: this.pages.length > 1 && !!last?.busy && !this.gained,
      refreshing: this.refreshing,
      error: this.pages.find((page) => page.error)?.error,
    };
    const names = Object.keys(state) as (keyof State<Row>)[];
    if (names.every((name) => state[name] === this.state[name])) return;
    this.state = state;
    this.listeners.forEach((listener) => listener());
  }
}

const noSubscription = () => () => undefined;
const nothing = () => undefined;

/**
 * The rows of a list document, page by page. Spread `listProps` over a `FlashList`; the screen then decides what
 * stands there while `loading`, on an `error` without rows, and when no rows are left.
 */
export function usePagedList<Data, Variables extends OperationVariables>(
  document: TypedDocumentNode<Data, Variables>,
  options: PagedListOptions<RowOf<Data>, Variables> = {},
) {
  type Row = RowOf<Data>;
  const client = useApolloClient();
  const { filters, variables, pageSize = 20, ready = true, keys = ['Id'], fetchPolicy } = options;
  // Filters are built on every drawing; only what they say starts the list again.
  const request = JSON.stringify({ filters, variables, keys });

  const pages = useMemo(() => {
    if (!ready) return null;
    const asked = JSON.parse(request) as Pick<typeof options, 'filters' | 'variables'> & { keys: string[] };
    const open = (skip: number) =>
      client.watchQuery<Data>({
        query: document,
        variables: {
          ...asked.variables,
          Filters: { ...asked.filters, Pagination: { Skip: skip, Count: pageSize } },
        },
        notifyOnNetworkStatusChange: true,
        ...(fetchPolicy && { fetchPolicy }),
      });
    return new Pages<Data, Row>(open, asked.keys);
  }, [client, document, request, pageSize, ready, fetchPolicy]);

  const state: State<Row> = useSyncExternalStore(
    pages?.subscribe ?? noSubscription,
    () => pages?.state ?? waiting,
  );

  return useMemo(() => {
    const { loadMore = nothing, refresh = nothing, retry = nothing } = pages ?? {};
    return {
      ...state,
      loadMore,
      refresh,
      retry,
      listProps: {
        data: state.rows,
        keyExtractor: (row: Row) => pages?.keyOf(row) ?? '',
        CellRendererComponent: ListCell,
        onEndReached: loadMore,
        onEndReachedThreshold: 1.5,
        refreshing: state.refreshing,
        onRefresh: refresh,
        // Else a row that is added at the top pushes the head of the list out of sight.
        maintainVisibleContentPosition: { disabled: true },
      },
    };
  }, [pages, state]);
}
