import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';

import { useHoldScreen } from '@/hooks/useHoldScreen';

export type Stay = { busy: boolean; during: <Result>(task: () => Promise<Result>) => Promise<Result> };

/** Nobody leaves the screen while an order is on its way: its answer holds the only link to pay with. */
export function useStay(): Stay {
  useHoldScreen();
  const navigation = useNavigation();
  const [busy, setBusy] = useState(false);
  // The screen's own move follows the answer before the next drawing.
  const running = useRef(false);
  useEffect(
    () =>
      navigation.addListener('beforeRemove', (event) => {
        if (running.current) event.preventDefault();
      }),
    [navigation],
  );
  const mark = (now: boolean) => {
    running.current = now;
    setBusy(now);
  };
  return {
    busy,
    during: (task) => {
      mark(true);
      return task().finally(() => mark(false));
    },
  };
}
