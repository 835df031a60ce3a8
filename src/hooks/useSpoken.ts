import { useEffect } from 'react';
import { AccessibilityInfo, Platform } from 'react-native';

/** Has a screen reader say what has just appeared. Only iPhones need it: the others follow `aria-live`. */
export function useSpoken(words?: string | false | null) {
  useEffect(() => {
    if (Platform.OS !== 'ios' || !words) return;
    // After what it is saying: the tap that led to this has moved its cursor.
    AccessibilityInfo.announceForAccessibilityWithOptions(words, { queue: true });
  }, [words]);
}
