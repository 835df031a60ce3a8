import type { WatchQueryFetchPolicy } from '@apollo/client';
import { useApolloClient } from '@apollo/client/react';
import { useFocusEffect } from '@react-navigation/native';
import { FlashList, type FlashListProps } from '@shopify/flash-list';
import type { DocumentNode } from 'graphql';
import { memo, useCallback, useEffect, useRef, useState, type ComponentType } from 'react';
import { useTranslation } from 'react-i18next';
import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { getCountFromRes, getModelsFromRes } from '@/graphql/builder';
import type { Filters } from '@/graphql/filters';

import { ListCell } from '@/hooks/ListCell';
import { Button } from './Button';
import { hasMore, noPages, takeIn, type Pages } from './pages';

type ListSettings = { state?: unknown; manualOpts?: unknown; showsVerticalScrollIndicator?: boolean };

type Props<Row, Settings extends ListSettings> = {
  /** A document with the one variable `Filters`, which answers `Count` and a list. */
  query: DocumentNode;
  filters?: Omit<Filters, 'Pagination'>;
  /** Page size. */
  skipCount?: number;
  RenderItem: ComponentType<{
    item: Row;
    props: Settings;
    selected?: unknown;
    setSelected?: (selected: never) => void;
  }>;
  /** Handed to every row. Its `manualOpts` stand above the records. */
  props: Settings;
  /** The fields that tell one record from another. */
  keys?: readonly (keyof Row & string)[];
  /** Told the held records and the total after each answer. */
  callback?: (rows: Row[], count: number) => void;
  fetchPolicy?: WatchQueryFetchPolicy;
  /** Starts again whenever the screen comes back to the front. */
  reloadOnFocus?: boolean;
  selected?: unknown;
  setSelected?: (selected: never) => void;
  paddingTop?: number;
  onScroll?: FlashListProps<Row>['onScroll'];
  keyExtractor?: (row: Row, index: number) => string;
  listHeader?: FlashListProps<Row>['ListHeaderComponent'];
  /** Drawn when the server has no records. */
  empty?: FlashListProps<Row>['ListEmptyComponent'];
};

type Request = { filters: string; skip: number; count: number };

const isRecordList = (value: unknown): value is object[] =>
  Array.isArray(value) && value.every((entry) => typeof entry === 'object' && entry !== null);

function List<Row, Settings extends ListSettings>({
  query,
  filters = {},
  skipCount = 30,
  RenderItem,
  props,
  keys = [],
  callback,
  fetchPolicy = 'no-cache',
  reloadOnFocus = false,
  selected,
  setSelected,
  paddingTop = 15,
  onScroll,
  keyExtractor,
  listHeader,
  empty,
}: Props<Row, Settings>) {
  const { t } = useTranslation();
  const client = useApolloClient();
  const wanted = JSON.stringify(filters);
  const [request, setRequest] = useState<Request>({ filters: wanted, skip: 0, count: skipCount });
  const [pages, setPages] = useState<Pages<Row>>(noPages);
  const [status, setStatus] = useState<'first' | 'busy' | 'idle' | 'failed'>('first');

  const ask = (next: Request) => {
    setRequest(next);
    setStatus('busy');
  };
  if (request.filters !== wanted) {
    setPages(noPages);
    ask({ filters: wanted, skip: 0, count: skipCount });
  }

  const latest = useRef({ pages, callback, keys });
  useEffect(() => {
    latest.current = { pages, callback, keys };
  });

  useEffect(() => {
    const { skip, count } = request;
    const answers = client.watchQuery({
      query,
      variables: { Filters: { ...JSON.parse(request.filters), Pagination: { Skip: skip, Count: count } } },
      fetchPolicy,
    });
    const subscription = answers.subscribe(({ data, loading, error }) => {
      if (error) setStatus('failed');
      if (error || loading) return;
      const held = latest.current;
      const rows = getModelsFromRes(data) as Row[];
      const next = takeIn(held.pages, { skip, rows, count: getCountFromRes(data) }, held.keys);
      latest.current = { ...held, pages: next };
      setPages(next);
      held.callback?.(next.rows, next.rows.length ? next.count : 0);
      // A page of repeats changes nothing that the list could notice, so the next one is asked for here.
      if (skip && next.rows === held.pages.rows && hasMore(next)) {
        setRequest({ ...request, skip: next.skip, count: skipCount });
      } else setStatus('idle');
    });
    return () => subscription.unsubscribe();
  }, [client, query, fetchPolicy, request, skipCount]);

  const reload = useRef<() => void>(undefined);
  useEffect(() => {
    reload.current = () => {
      setPages(noPages);
      ask({ filters: wanted, skip: 0, count: Math.max(skipCount, request.skip + pages.count) });
    };
  });
  const seen = useRef(false);
  useFocusEffect(
    useCallback(() => {
      if (seen.current && reloadOnFocus) reload.current?.();
      seen.current = true;
    }, [reloadOnFocus]),
  );

  if (status === 'first') {
    return (
      <View style={styles.first}>
        <ActivityIndicator size="large" color={SPINNER} accessibilityLabel={t('Loading')} />
      </View>
    );
  }

  const more = hasMore(pages);
  const loadMore = () => {
    if (more && status === 'idle') ask({ ...request, skip: pages.skip, count: skipCount });
  };
  const extra = isRecordList(props.manualOpts) ? (props.manualOpts as Row[]) : [];
  const keyOf = (row: Row, index: number) => keyExtractor?.(row, index) ?? String(index);
  const foot =
    status === 'failed' ? (
      <Button text="Try again" onClick={() => ask({ ...request })} containerStyle={styles.again} />
    ) : more || (status === 'busy' && !pages.rows.length) ? (
      <ActivityIndicator size="large" color={SPINNER} accessibilityLabel={t('Loading')} style={styles.more} />
    ) : null;

  return (
    <View style={[styles.list, { paddingTop }]}>
      <FlashList
        data={extra.length ? [...extra, ...pages.rows] : pages.rows}
        CellRendererComponent={ListCell}
        // Rows may keep state of their own, so a row is not reused for another record.
        renderItem={({ item, index }) => (
          <RenderItem
            key={keyOf(item, index)}
            item={item}
            props={props}
            selected={selected}
            setSelected={setSelected}
          />
        )}
        keyExtractor={keyOf}
        extraData={selected}
        onEndReached={loadMore}
        onEndReachedThreshold={30}
        onScroll={onScroll}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={props.showsVerticalScrollIndicator}
        ListHeaderComponent={listHeader}
        ListEmptyComponent={status === 'idle' ? empty : null}
        ListFooterComponent={foot}
      />
    </View>
  );
}

const SPINNER = '#0000ff';

/**
 * The records of one find query as a list, page by page. New properties, filters too, are taken only when what
 * `props.state` says changes.
 */
export const InfiniteScroll = memo(
  List,
  (before, after) => JSON.stringify(before.props.state) === JSON.stringify(after.props.state),
) as typeof List;

const styles = StyleSheet.create({
  first: { flex: 1, alignItems: 'center', paddingTop: 40 },
  list: { flex: 1 },
  more: { paddingVertical: 16 },
  again: { alignSelf: 'center', marginVertical: 16, borderRadius: 12 },
});
