import type { ComponentProps, ReactElement } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { FilterComp } from '@/components/forms/filterPanel/FilterComp';
import type { ListProps } from '@/components/ui/List';
import { Page } from '@/components/ui/Page';
import { PagedList, type Paged } from '@/components/ui/PagedList';
import { useTheme } from '@/theme';

import { HeaderIcon } from './icons';
import { layout } from './layout';

type Props<Row> = {
  title: string;
  /** The header's button for a new record. */
  add?: { label: string; onPress: () => void };
  /** Of `useFilters`. */
  panel: ComponentProps<typeof FilterComp>;
  /** Of `usePagedList`. */
  list: Paged<Row>;
  renderItem: ListProps<Row>['renderItem'];
  /** What they come to, above the first card. */
  totals?: string[];
  empty: ReactElement;
};

/** Cards under a filter, page by page. */
export function ListFrame<Row>({ title, add, panel, list, renderItem, totals, empty }: Props<Row>) {
  const { Colors, Fonts } = useTheme();
  return (
    <Page
      fixed
      title={title}
      header={{ component: add && <HeaderIcon {...add} icon="add-circle-outline" /> }}
      top={
        <View style={{ backgroundColor: Colors.white }}>
          <FilterComp {...panel} />
        </View>
      }
    >
      <PagedList
        list={list}
        onEndReachedThreshold={0.5}
        renderItem={renderItem}
        contentContainerStyle={styles.list}
        ListHeaderComponent={
          totals && (
            <View style={[layout.wrap, layout.listed, styles.totals]}>
              {totals.map((total) => (
                <Text key={total} style={[Fonts.ltiny, Fonts.fw600, Fonts.textnumber]}>
                  {total}
                </Text>
              ))}
            </View>
          )
        }
        ListEmptyComponent={empty}
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  list: { paddingVertical: 12 },
  totals: { justifyContent: 'space-between' },
});
