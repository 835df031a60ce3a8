import { useCallback, useState } from 'react';
import { LayoutAnimation } from 'react-native';

/** Rows that fold open, one at a time: opening one closes the other, pressing the open one closes it. */
export function useOpenRow<Key extends string | number>(beforeChange?: () => void) {
  const [open, setOpen] = useState<Key>();
  const toggle = useCallback(
    (key: Key) => {
      beforeChange?.();
      LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
      setOpen((current) => (current === key ? undefined : key));
    },
    [beforeChange],
  );
  return [open, toggle] as const;
}
