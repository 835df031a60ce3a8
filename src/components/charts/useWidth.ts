import { useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';

/** A chart is as wide as the place it is given. */
export function useWidth() {
  const [width, setWidth] = useState(0);
  const onLayout = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    // A screen that lies behind another measures 0 in the browser.
    if (layout.width) setWidth(layout.width);
  };
  return [width, onLayout] as const;
}
