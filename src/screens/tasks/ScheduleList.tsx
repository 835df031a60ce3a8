import { useCallback, type ComponentProps, type ComponentType, type ReactElement } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

import { EmptyState } from '@/components/ui/EmptyState';
import { List, type ListProps, type ListRenderItem } from '@/components/ui/List';
import { ListFoot } from '@/components/ui/ListFoot';
import { LoadError } from '@/components/ui/LoadError';
import { Spinner } from '@/components/ui/Spinner';

import type { Schedule } from './documents';
import type { RowProps } from './rows';

type Props = {
  list: ComponentProps<typeof ListFoot>['list'] & {
    loading: boolean;
    listProps: Omit<ListProps<Schedule>, 'renderItem'>;
  };
  Row: ComponentType<RowProps>;
  onPress: RowProps['onPress'];
  empty: string;
  /** Scrolls away with the rows, and stays when they cannot be read. */
  header?: ReactElement;
};

export function ScheduleList({ list, Row, onPress, empty, header }: Props) {
  const { t } = useTranslation();
  const renderItem: ListRenderItem<Schedule> = useCallback(
    ({ item }) => <Row row={item} onPress={onPress} />,
    [Row, onPress],
  );
  const noRows = list.loading ? (
    <Spinner />
  ) : list.error ? (
    <LoadError block onRetry={list.retry} />
  ) : (
    <EmptyState message={t(empty)} />
  );
  return (
    <List
      {...list.listProps}
      onRefresh={undefined}
      renderItem={renderItem}
      ListHeaderComponent={header}
      ListFooterComponent={list.rows.length ? <ListFoot list={list} /> : noRows}
      contentContainerStyle={styles.list}
    />
  );
}

// The last card can be scrolled out from under the round button.
const styles = StyleSheet.create({ list: { paddingTop: 4, paddingBottom: 88 } });
