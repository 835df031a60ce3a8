import type { ComponentProps, ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';

import { FilterComp } from '@/components/forms/filterPanel/FilterComp';
import { ActivityInd } from '@/components/ui/ActivityInd';
import { List, type ListProps } from '@/components/ui/List';
import { ListFoot } from '@/components/ui/ListFoot';
import { LoadError } from '@/components/ui/LoadError';
import { useTheme } from '@/theme';

import { look } from './look';
import { HeaderIcon, Page } from './Page';

type Props<Row> = {
  title: string;
  /** The header's button for a new record. */
  add?: { label: string; onPress: () => void };
  /** Of `useFilters`. */
  panel: ComponentProps<typeof FilterComp>;
  /** Of `usePagedList`. */
  list: ComponentProps<typeof ListFoot>['list'] & {
    rows: Row[];
    loading: boolean;
    listProps: Omit<ListProps<Row>, 'renderItem'>;
  };
  renderItem: ListProps<Row>['renderItem'];
  /** Above the first card. */
  head?: ReactElement;
  empty: ReactElement;
};

/** Cards under a filter, page by page. */
export function ListFrame<Row>({ title, add, panel, list, renderItem, head, empty }: Props<Row>) {
  const { Colors } = useTheme();
  return (
    <Page title={title} end={add && <HeaderIcon {...add} icon="add-circle-outline" />}>
      <View style={{ backgroundColor: Colors.white }}>
        <FilterComp {...panel} />
      </View>
      <View style={look.fill}>
        {list.loading ? (
          <ActivityInd />
        ) : list.error && !list.rows.length ? (
          <LoadError onRetry={list.retry} />
        ) : (
          <List
            {...list.listProps}
            onEndReachedThreshold={0.5}
            renderItem={renderItem}
            contentContainerStyle={styles.list}
            ListHeaderComponent={head}
            ListEmptyComponent={empty}
            ListFooterComponent={list.rows.length ? <ListFoot list={list} /> : null}
          />
        )}
      </View>
    </Page>
  );
}

const styles = StyleSheet.create({ list: { paddingVertical: 12 } });
