import type { ErrorLike, ObservableQuery } from '@apollo/client';

import { findList, getCountFromRes, getModelsFromRes } from '@/graphql/builder';
import { failureOf } from '@/graphql/failure';
import { askAnew } from '@/graphql/reload';
import { equals } from '@/utils/string';

/** What a paged list shows. */
export type State<Row, Data> = {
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

/** As long as nothing is asked. */
export const waiting: State<never, never> = {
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
export class Pages<Data, Row> {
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
    Promise.all(pages.map(({ query }) => askAnew(query)));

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
        if (!loading) this.closeGapBefore(page);
      }
      this.update();
      // A page of repeats changes nothing that the list could notice, so the next one is asked for here.
      if (!loading && !this.gained && page === this.pages.at(-1)) this.loadMore();
    });
    page.stop = () => subscription.unsubscribe();
  }

  /** Where rows have left the list since, the first ones of this page stand on an earlier one by now. */
  private closeGapBefore({ skip, data }: Page<Data>) {
    const total = getCountFromRes(data);
    void this.reloadPages(
      this.pages.filter((page) => page.skip < skip && !page.busy && getCountFromRes(page.data) > total),
    );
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
