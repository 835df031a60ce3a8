import { NavigationContext } from '@react-navigation/native';
import { use, useEffect, useRef } from 'react';
import { AccessibilityInfo, Platform, TextInput, type View } from 'react-native';

/** By then the screen before has faded out. */
const OPENED = 500;

/**
 * For the view that holds a screen's title: once the screen has opened, a screen reader goes on from there. Nothing
 * else would tell its user that a tap has led anywhere.
 */
export function useScreenTitle(title: unknown = true) {
  const ref = useRef<View>(null);
  const screen = use(NavigationContext);
  useEffect(() => {
    if (Platform.OS === 'web') return;
    const timer = setTimeout(() => {
      // A field that opens with the keyboard keeps the cursor.
      if (!ref.current || screen?.isFocused() === false || TextInput.State.currentlyFocusedInput()) return;
      AccessibilityInfo.sendAccessibilityEvent(ref.current, 'focus');
    }, OPENED);
    return () => clearTimeout(timer);
  }, [screen]);
  return title ? ({ ref, accessible: true, role: 'heading' } as const) : undefined;
}
