import { Platform, StyleSheet, type TextStyle } from 'react-native';

import { palette } from '@/theme/palette';

/** What all fields share beside the theme: calm greys for captions, hints and borders, the green of a choice. */
export const grey = {
  caption: '#5b6577',
  hint: palette.slateMuted,
  border: palette.grey300,
  line: '#e5e7eb',
  ground: palette.slate100,
};
export const chosenGround = '#F2FFF8';

/**
 * For the browser alone: no ring of its own, since the box shows the focus, and dots at the end of a placeholder that
 * is too long.
 */
export const noOutline = (
  Platform.OS === 'web' ? { outlineStyle: 'none', textOverflow: 'ellipsis' } : {}
) as TextStyle;

export const look = StyleSheet.create({
  field: { width: '100%', marginBottom: 10 },
  caption: { marginBottom: 6, color: grey.caption, letterSpacing: 0.5, textTransform: 'uppercase' },
  box: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 14,
    gap: 8,
    borderWidth: 1,
    borderColor: grey.border,
    borderRadius: 12,
  },
  bare: { paddingHorizontal: 0, borderWidth: 0, borderRadius: 0 },
  disabled: { backgroundColor: grey.ground },
  text: { flex: 1, minWidth: 0, paddingVertical: 10 },
  lines: { alignSelf: 'stretch', textAlignVertical: 'top' },
  /** A tick or a round mark with its words. */
  choice: {
    maxWidth: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-start',
    paddingVertical: 6,
    gap: 10,
  },
  choiceText: { flexShrink: 1 },
  /** A button at the end of the box stands where icons do. */
  end: { alignItems: 'center', marginRight: -12 },
  /** The cross of a choice lies over the box, since a button cannot hold another one. */
  cross: { alignItems: 'center', width: 44, marginRight: -14 },
  overIcon: { position: 'absolute', top: 0, right: 14, bottom: 0 },
  /** The same with words before its icon. */
  words: { flexDirection: 'row', alignItems: 'center', gap: 4, marginRight: -4 },
});
