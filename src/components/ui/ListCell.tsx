import { useEffect, useRef, type Ref } from 'react';
import { View, type ViewProps } from 'react-native';

/**
 * The frame of a row in a `FlashList` that can get shorter (`CellRendererComponent`). A browser reports a row's size
 * a moment late, and the list fails when that row is gone by then.
 */
export function ListCell({ onLayout, ...rest }: ViewProps & { ref?: Ref<View> }) {
  const isHere = useRef(true);
  useEffect(() => {
    isHere.current = true;
    return () => {
      isHere.current = false;
    };
  }, []);
  return <View {...rest} onLayout={(event) => isHere.current && onLayout?.(event)} />;
}
