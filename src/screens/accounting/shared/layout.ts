import { StyleSheet } from 'react-native';

import { palette, shadows } from '@/theme/palette';
import { DefaultVariables } from '@/theme/variables';

/** How things stand beside and below each other on the pages of the books. */
export const layout = StyleSheet.create({
  fill: { flex: 1, minWidth: 0 },
  shrink: { flexShrink: 1 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  top: { flexDirection: 'row', alignItems: 'flex-start', gap: 10 },
  wrap: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 6 },
  stack: { gap: 8 },
  end: { alignItems: 'flex-end' },
  ruled: { paddingTop: 8, borderTopWidth: 1, borderTopColor: DefaultVariables.Colors.lightgrey },
  /** The cards of a form. */
  column: { gap: 12, padding: 16, paddingBottom: 28 },
  /** Fields keep a line free below them and need no gap. */
  fields: { gap: 2 },
  /** A date has no message, so its free line is given back. */
  date: { marginTop: 8, marginBottom: -16 },
  /** Around a card of a list. */
  listed: { marginHorizontal: 16, marginBottom: 12 },
  foot: { backgroundColor: palette.white, boxShadow: shadows.foot },
});
