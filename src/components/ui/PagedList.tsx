import type { ComponentProps } from 'react';

import { readingOf } from '@/hooks/useRead';

import { List, type ListProps } from './List';
import { ListFoot } from './ListFoot';
import { Loaded } from './Loaded';

export type Paged<Row> = ComponentProps<typeof ListFoot>['list'] &
  Parameters<typeof readingOf>[0] & {
    listProps: Omit<ListProps<Row>, 'renderItem'>;
  };

type Props<Row> = Omit<ListProps<Row>, 'data'> & { /** Of `usePagedList`. */ list: Paged<Row> };

/** A paged list with its foot; in its place a spinner until the first page is there, or the offer of another try. */
export function PagedList<Row>({ list, ...rest }: Props<Row>) {
  return (
    <Loaded read={readingOf(list)}>
      <List {...list.listProps} ListFooterComponent={<ListFoot list={list} />} {...rest} />
    </Loaded>
  );
}
