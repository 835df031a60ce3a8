import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';

import { ActivityInd } from '@/components/ui/ActivityInd';
import { EmptyState } from '@/components/ui/EmptyState';
import { List, type ListProps } from '@/components/ui/List';
import { ListFoot } from '@/components/ui/ListFoot';
import { LoadError } from '@/components/ui/LoadError';

import { look } from './look';

type Props<Row> = Partial<ListProps<Row>> & {
  list: ComponentProps<typeof ListFoot>['list'] & { loading: boolean; listProps: { data: Row[] } };
  renderItem: ListProps<Row>['renderItem'];
  empty: string;
};

/** The rows of a ledger, of commissions or of certificates, or what stands in their place. */
export function Rows<Row>({ list, empty, ...rest }: Props<Row>) {
  if (list.loading) {
    return (
      <View style={look.page}>
        <ActivityInd />
      </View>
    );
  }
  if (list.error && !list.rows.length) return <LoadError onRetry={list.retry} />;
  return (
    <List
      {...list.listProps}
      keyboardShouldPersistTaps="handled"
      onEndReachedThreshold={0.3}
      contentContainerStyle={look.list}
      ListEmptyComponent={<NoRows message={empty} />}
      ListFooterComponent={<ListFoot list={list} />}
      {...rest}
    />
  );
}

export const NoRows = ({ message }: { message: string }) => (
  <View style={styles.empty}>
    <EmptyState message={message} />
  </View>
);

const styles = StyleSheet.create({ empty: { paddingTop: 56 } });
