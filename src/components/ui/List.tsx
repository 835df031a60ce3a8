// oxlint-disable-next-line no-restricted-imports -- the one place that takes it
import { FlashList, type FlashListProps, type FlashListRef } from '@shopify/flash-list';
import { useMemo, type Ref } from 'react';
import { View, type LayoutChangeEvent, type ViewProps } from 'react-native';

import { useStanding } from '@/hooks/useHeadStart';

export type ListProps<Row> = Omit<FlashListProps<Row>, 'CellRendererComponent'>;
export type ListRef<Row> = FlashListRef<Row>;
export type ListRenderItem<Row> = NonNullable<ListProps<Row>['renderItem']>;
export type ListRenderItemInfo<Row> = Parameters<ListRenderItem<Row>>[0];

/** What is drawn beyond the screen, before and after it: the library's own measure on phones, also in the browser. */
const RESERVE = 250;
/** How many lines are drawn between two measurings, until the screen is full. */
const firstRows = { initialDrawBatchSize: 5 };

type KeyOf<Row> = (row: Row, index: number) => string;

/** A key for each place. Of a record that comes twice the library would draw one, and leave a gap for the other. */
function ownKeys<Row>(rows: readonly Row[], keyOf: KeyOf<Row>): KeyOf<Row> {
  const counts = new Map<string, number>();
  const keys = rows.map((row, index) => {
    const key = keyOf(row, index);
    const before = counts.get(key) ?? 0;
    counts.set(key, before + 1);
    return before ? `${key} again ${before}` : key;
  });
  return (_row, index) => keys[index] ?? String(index);
}

/** A list that recycles its rows, and may get shorter at any time. */
export function List<Row>({ keyExtractor, onLoad, ...props }: ListProps<Row> & { ref?: Ref<ListRef<Row>> }) {
  const { data } = props;
  const [isFull, fills] = useStanding();
  const keyOf = useMemo(() => keyExtractor && ownKeys(data ?? [], keyExtractor), [data, keyExtractor]);
  return (
    <FlashList<Row>
      drawDistance={isFull ? RESERVE : 0}
      onLoad={(load) => {
        fills();
        onLoad?.(load);
      }}
      keyboardShouldPersistTaps="handled"
      overrideProps={firstRows}
      keyExtractor={keyOf}
      {...props}
      CellRendererComponent={Cell}
    />
  );
}

/** The frame of a row. The library throws when a row that is about to go still reports its size. */
function Cell({ onLayout, ...rest }: ViewProps & { ref?: Ref<View> }) {
  const report = (event: LayoutChangeEvent) => {
    try {
      onLayout?.(event);
    } catch {
      // Nobody needs that size any more.
    }
  };
  return <View {...rest} onLayout={report} />;
}
