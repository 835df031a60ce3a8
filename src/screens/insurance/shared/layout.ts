import { StyleSheet } from 'react-native';

export const layout = StyleSheet.create({
  fill: { flex: 1 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  /** Of a page's cards. */
  content: { gap: 12, padding: 16 },
  /** A card whose rows reach its edges. */
  flush: { gap: 0, padding: 0, overflow: 'hidden' },
});
