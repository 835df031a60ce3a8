import type { OperationVariables, TypedDocumentNode } from '@apollo/client';
import type { DocumentNode } from 'graphql';
import { useEffect, useEffectEvent, type ComponentType, type ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';

import { usePagedList, type PagedListOptions } from '@/hooks/usePagedList';

import { List, type ListProps } from './List';
import { ListFoot } from './ListFoot';
import { LoadError } from './LoadError';
import { Spinner } from './Spinner';

/** What the caller's rows know of the choice among them. */
type Selection = { selected?: unknown; setSelected?: (selected: unknown) => void };

type Props<Row, Settings> = Omit<PagedListOptions<Row, OperationVariables>, 'pageSize'> &
  Selection & {
    /** A list document. Its answers are not cached unless `fetchPolicy` says so. */
    query: DocumentNode;
    /** Tells one drawn row from another, where `keys` are not enough. */
    keyExtractor?: ListProps<Row>['keyExtractor'];
    /** Page size. */
    skipCount?: number;
    RenderItem: ComponentType<{ item: Row; props: Settings } & Selection>;
    /** Handed to every row. Its `manualOpts` stand above the records. */
    props?: Settings & { manualOpts?: readonly Row[]; showsVerticalScrollIndicator?: boolean };
    /** Told the held records and the total whenever an answer changed them. */
    callback?: (rows: Row[], count: number) => void;
    paddingTop?: number;
    onScroll?: ListProps<Row>['onScroll'];
    listHeader?: ReactElement;
    /** Drawn when the server has no records. */
    empty?: ReactElement;
  };

/** The records of one list document, page by page, with what stands there while they load, fail or are none. */
export function InfiniteScroll<Row, Settings = unknown>({
  query,
  skipCount = 30,
  fetchPolicy = 'no-cache',
  RenderItem,
  props,
  callback,
  selected,
  setSelected,
  keyExtractor,
  paddingTop = 15,
  onScroll,
  listHeader,
  empty,
  ...options
}: Props<Row, Settings>) {
  const list = usePagedList(query as TypedDocumentNode<{ Rows: { Id: unknown }[] }>, {
    ...(options as object),
    pageSize: skipCount,
    fetchPolicy,
  });
  const listProps = list.listProps as unknown as Pick<ListProps<Row>, 'keyExtractor'> & { data: Row[] };
  const rows = listProps.data;
  const keyOf = keyExtractor ?? listProps.keyExtractor;
  const { count, loading, error } = list;

  const tell = useEffectEvent((held: Row[], total: number) => callback?.(held, total));
  const answered = !loading && !error;
  useEffect(() => {
    if (answered) tell(rows, rows.length && count);
  }, [answered, rows, count]);

  const noRows = loading ? (
    <Spinner style={styles.first} />
  ) : error ? (
    <LoadError block onRetry={list.retry} />
  ) : props?.manualOpts?.length ? null : (
    empty
  );

  return (
    <View style={[styles.list, { paddingTop }]}>
      <List
        {...listProps}
        keyExtractor={keyOf}
        data={props?.manualOpts?.length ? [...props.manualOpts, ...rows] : rows}
        // Rows may keep state of their own, so a row is not reused for another record.
        renderItem={({ item, index }) => (
          <RenderItem
            key={keyOf?.(item, index)}
            item={item}
            props={props as Settings}
            selected={selected}
            setSelected={setSelected}
          />
        )}
        showsVerticalScrollIndicator={props?.showsVerticalScrollIndicator}
        onScroll={onScroll}
        scrollEventThrottle={16}
        keyboardShouldPersistTaps="handled"
        ListHeaderComponent={listHeader}
        ListFooterComponent={rows.length ? <ListFoot list={list} /> : noRows}
      />
    </View>
  );
}

const styles = StyleSheet.create({ first: { paddingTop: 40 }, list: { flex: 1 } });
