import { use, useEffect, useEffectEvent, useMemo, useRef, useState, type ReactNode } from 'react';
import { Keyboard, StyleSheet, View, type KeyboardEvent } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

import { frontPlace, keyboardEvents, PlaceContext } from '@/platform/presentations';

type Props = {
  /** The gesture by which an iPhone's screen reader goes back. */
  onEscape?: () => void;
  children: ReactNode;
};

/**
 * Ends where the phone's keyboard begins, wherever on the screen it stands. Every screen and every modal is drawn in
 * one: no phone makes room by itself.
 */
export function AboveKeyboard({ onEscape, children }: Props) {
  const area = useRef<View>(null);
  const keyboardTop = useRef<number>(undefined);
  const [hidden, setHidden] = useState(0);
  const place = use(PlaceContext);

  const fit = (event?: KeyboardEvent) => {
    const top = keyboardTop.current;
    const settle = (height: number) => {
      if (event && height !== hidden) Keyboard.scheduleLayoutAnimation(event);
      setHidden(height);
    };
    // What lies below a modal stays as it is while somebody types in the modal.
    if (top === undefined || frontPlace() !== place) return settle(0);
    area.current?.measureInWindow((_x, y, _width, height) => settle(Math.max(0, y + height - top)));
  };
  const follow = useEffectEvent(fit);
  useEffect(() => {
    if (Keyboard.isVisible()) keyboardTop.current = Keyboard.metrics()?.screenY;
    const listeners = [
      Keyboard.addListener(keyboardEvents.shows, (event) => {
        // With "Prefer Cross-Fade Transitions" an iPhone reports a keyboard without a size as it goes.
        keyboardTop.current = event.endCoordinates.height ? event.endCoordinates.screenY : undefined;
        follow(event);
      }),
      Keyboard.addListener(keyboardEvents.hides, (event) => {
        keyboardTop.current = undefined;
        follow(event);
      }),
    ];
    return () => listeners.forEach((listener) => listener.remove());
  }, []);

  // The keyboard lies over the phone's own bar, too.
  const insets = use(SafeAreaInsetsContext);
  const isShort = hidden > 0;
  const room = useMemo(() => (insets && isShort ? { ...insets, bottom: 0 } : insets), [insets, isShort]);
  return (
    <View
      ref={area}
      onLayout={() => fit()}
      onAccessibilityEscape={onEscape}
      // A view that draws nothing would be left out, and its gesture with it.
      collapsable={!onEscape}
      style={[styles.area, { paddingBottom: hidden }]}
    >
      <SafeAreaInsetsContext value={room}>{children}</SafeAreaInsetsContext>
    </View>
  );
}

const styles = StyleSheet.create({ area: { flex: 1 } });
