import { useId } from 'react';
import { Platform } from 'react-native';

/**
 * Ties a text box to the caption above it. Android's screen reader speaks a box's own label only while the box is
 * empty; after that nobody could tell one field from the next.
 */
export function useCaption() {
  const id = useId();
  const isTied = Platform.OS === 'android';
  return {
    ofCaption: isTied ? { nativeID: id } : undefined,
    ofBox: isTied ? { accessibilityLabelledBy: id } : undefined,
  };
}
