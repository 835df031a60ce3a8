import { StyleSheet } from 'react-native';

import { cardStyle } from '@/components/ui/Card';
import { palette, shadows } from '@/theme/palette';

/** What the screens of offers share. */
export const offerStyles = StyleSheet.create({
  /** A card in a list of them. */
  card: { ...cardStyle, gap: 12, marginHorizontal: 16, marginBottom: 14 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  button: { borderRadius: 14 },
  lowButton: { paddingVertical: 8 },
  /** Lifts a `ScreenFoot` off the page. */
  foot: { backgroundColor: palette.white, boxShadow: shadows.foot },
});
