import { StyleSheet } from 'react-native';

import { palette } from '@/theme/palette';

export const ACCENT = palette.indigo500;
export const GROUND = '#f5f7fb';
export const LINE = '#e2e8f0';
export const MUTED = palette.slate500;

export type Gradient = readonly [string, string];

export const layout = StyleSheet.create({
  screen: { flex: 1, backgroundColor: GROUND },
  fill: { flex: 1 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  wrap: { flexDirection: 'row', alignItems: 'center', flexWrap: 'wrap', columnGap: 8, rowGap: 4 },
  centre: { alignItems: 'center', justifyContent: 'center' },
  /** Around a card of a list. */
  inset: { marginHorizontal: 12, marginBottom: 10 },
  page: { gap: 12, padding: 14, paddingBottom: 32 },
  muted: { color: MUTED },
  caption: { color: MUTED, letterSpacing: 0.6, textTransform: 'uppercase' },
});
