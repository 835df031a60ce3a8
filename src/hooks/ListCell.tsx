import type { Ref } from 'react';
import { View, type LayoutChangeEvent, type ViewProps } from 'react-native';

/**
 * The frame of a row in a `FlashList` that can get shorter (`CellRendererComponent`). Such a list throws when one of
 * the rows that are about to go still reports its size.
 */
export function ListCell({ onLayout, ...rest }: ViewProps & { ref?: Ref<View> }) {
  const report = (event: LayoutChangeEvent) => {
    try {
      onLayout?.(event);
    } catch {
      // Nobody needs that size any more.
    }
  };
  return <View {...rest} onLayout={report} />;
}
