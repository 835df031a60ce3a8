import { StyleSheet } from 'react-native';

import { palette, shadows } from '@/theme/palette';

/** What the screens of offers share. */
export const look = StyleSheet.create({
  screen: { flex: 1, backgroundColor: '#F5F8FC' },
  card: {
    gap: 12,
    marginHorizontal: 16,
    marginBottom: 14,
    padding: 14,
    borderRadius: 18,
    backgroundColor: palette.white,
    boxShadow: shadows.card,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  pill: { paddingHorizontal: 10, paddingVertical: 4, borderRadius: 12, overflow: 'hidden' },
  button: { borderRadius: 14 },
  lowButton: { paddingVertical: 8 },
  /** Lifts a `ScreenFoot` off the page. */
  foot: {
    backgroundColor: palette.white,
    boxShadow: shadows.foot,
  },
});
