import { useEffect, useRef, useState } from 'react';
import type { GestureResponderEvent } from 'react-native';

import { acceptTap, markWish, noteChange } from '@/utils/presses';

export type PressHandler = (event: GestureResponderEvent) => unknown;

const isPromise = (value: unknown): value is Promise<unknown> =>
  typeof (value as Promise<unknown> | undefined)?.then === 'function';

/** A press handler that runs once for a double tap, and not again while the promise that it returned is at work. */
export function usePressOnce(
  handler: PressHandler | null | undefined,
  { rapid = false, toggles = false } = {},
) {
  const control = useRef({ working: false });
  const [working, setWorking] = useState(false);
  useEffect(() => () => noteChange(control), []);

  const work = async (promise: Promise<unknown>) => {
    control.current.working = true;
    setWorking(true);
    try {
      await promise;
    } finally {
      control.current.working = false;
      setWorking(false);
      noteChange(control);
    }
  };

  const onPress = (event: GestureResponderEvent) => {
    if (!handler || control.current.working) return;
    if (!acceptTap(control, event?.nativeEvent, rapid || toggles, event?.currentTarget)) return;
    markWish();
    const result = handler(event);
    if (!rapid && isPromise(result)) void work(result);
  };

  return { onPress, working };
}
