import type { ComponentProps, ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';

import { FilterComp } from '@/components/forms/filterPanel/FilterComp';
import type { ListProps } from '@/components/ui/List';
import { PagedList, type Paged } from '@/components/ui/PagedList';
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
  list: Paged<Row>;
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
        <PagedList
          list={list}
          onEndReachedThreshold={0.5}
          renderItem={renderItem}
          contentContainerStyle={styles.list}
          ListHeaderComponent={head}
          ListEmptyComponent={empty}
        />
      </View>
    </Page>
  );
}

const styles = StyleSheet.create({ list: { paddingVertical: 12 } });
