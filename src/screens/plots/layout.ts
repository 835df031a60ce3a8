import { StyleSheet } from 'react-native';

import { palette } from '@/theme/palette';

export const layout = StyleSheet.create({
  page: { flex: 1, backgroundColor: palette.shadowmediumblue },
  fill: { flex: 1 },
  shrink: { flexShrink: 1 },
  body: { padding: 16, gap: 12 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  skyline: { position: 'absolute', left: 0, right: 0, bottom: 0, aspectRatio: 360 / 110 },
  /** A card as the row of a long list. */
  listed: { marginHorizontal: 16, marginBottom: 12 },
});
