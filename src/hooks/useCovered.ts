import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';

/** Whether another screen lies over this one and has faded in. */
export function useCovered(): boolean {
  const focused = useIsFocused();
  // One that comes back with the app lies there from the start.
  const [covered, setCovered] = useState(!focused);
  useEffect(() => {
    const timer = setTimeout(() => setCovered(!focused), focused ? 0 : 200);
    return () => clearTimeout(timer);
  }, [focused]);
  return covered && !focused;
}

type Screen = {
  isFocused: () => boolean;
  addListener: (event: 'focus' | 'blur', listener: () => void) => () => void;
};

/**
 * For an effect that starts a timer or an endless animation: it runs while the screen is in front, and outside a
 * screen always. The screen is `use(NavigationContext)`.
 */
export function whileInFront(screen: Screen | undefined, start: () => () => void): () => void {
  let stop: (() => void) | undefined;
  const run = () => {
    stop ??= start();
  };
  const rest = () => {
    stop?.();
    stop = undefined;
  };
  if (screen?.isFocused() !== false) run();
  const removers = [screen?.addListener('focus', run), screen?.addListener('blur', rest)];
  return () => {
    removers.forEach((remove) => remove?.());
    rest();
  };
}
