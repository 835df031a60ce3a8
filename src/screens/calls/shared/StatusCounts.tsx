import type { TypedDocumentNode } from '@apollo/client';
import type { DocumentNode } from 'graphql';
import { useEffect, type ComponentProps, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { RefreshControl } from 'react-native';
import Animated from 'react-native-reanimated';

import { EmptyState } from '@/components/ui/EmptyState';
import { ListFoot } from '@/components/ui/ListFoot';
import { Loaded } from '@/components/ui/Loaded';
import type { Filters } from '@/graphql/filters';
import { usePagedList } from '@/hooks/usePagedList';
import { readingOf } from '@/hooks/useRead';
import { useTheme } from '@/theme';

/** One group of a dashboard's answer. */
export type CountRow = { Status: string; Count: number };

type Answer = { List: { Rows: CountRow[] } };

/** A row for each status. They are few, so every page is fetched at once. */
export function useStatusCounts(query: DocumentNode, filters: Filters) {
  const list = usePagedList(query as TypedDocumentNode<Answer>, {
    filters,
    keys: ['Status'],
    pageSize: 30,
    fetchPolicy: 'no-cache',
    reloadOnFocus: true,
  });
  useEffect(() => list.loadMore(), [list]);
  return list;
}

type Props = {
  list: ReturnType<typeof useStatusCounts>;
  row: (row: CountRow) => ReactNode;
  /** The height of a header that lies over the top of the list. */
  covered?: number;
  onScroll?: ComponentProps<typeof Animated.ScrollView>['onScroll'];
};

/** All rows stand drawn, so scrolling leaves the script thread alone. */
export function StatusCounts({ list, row, covered = 0, onScroll }: Props) {
  const { Colors } = useTheme();
  return (
    <Animated.ScrollView
      onScroll={onScroll}
      scrollEventThrottle={16}
      contentContainerStyle={{ paddingTop: covered + 16, paddingBottom: 16 }}
      refreshControl={
        <RefreshControl
          refreshing={list.refreshing}
          onRefresh={list.refresh}
          progressViewOffset={covered}
          colors={[Colors.primary]}
          tintColor={Colors.primary}
        />
      }
    >
      <Loaded block read={readingOf(list)} empty={<NoCalls />}>
        {list.rows.map(row)}
        <ListFoot list={list} />
      </Loaded>
    </Animated.ScrollView>
  );
}

export function NoCalls() {
  const { t } = useTranslation();
  return <EmptyState message={t('Nobody to call in these days')} />;
}
