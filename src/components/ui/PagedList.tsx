import type { ComponentProps } from 'react';

import { ActivityInd } from './ActivityInd';
import { List, type ListProps } from './List';
import { ListFoot } from './ListFoot';
import { LoadError } from './LoadError';

export type Paged<Row> = ComponentProps<typeof ListFoot>['list'] & {
  loading: boolean;
  listProps: Omit<ListProps<Row>, 'renderItem'>;
};

type Props<Row> = Omit<ListProps<Row>, 'data'> & { /** Of `usePagedList`. */ list: Paged<Row> };

/** A paged list with its foot; in its place a spinner until the first page is there, or the offer of another try. */
export function PagedList<Row>({ list, ...rest }: Props<Row>) {
  if (list.loading) return <ActivityInd />;
  if (list.error && !list.rows.length) return <LoadError onRetry={list.retry} />;
  return <List {...list.listProps} ListFooterComponent={<ListFoot list={list} />} {...rest} />;
}
