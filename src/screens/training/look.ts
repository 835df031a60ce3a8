import { StyleSheet } from 'react-native';

import { DefaultVariables } from '@/theme/variables';
import { shadows } from '@/theme/palette';

const { Colors } = DefaultVariables;

export const look = StyleSheet.create({
  card: { borderRadius: 18, backgroundColor: Colors.white, boxShadow: shadows.card },
  /** The pale sheet that lies over a screen's blue head. */
  panel: {
    flexGrow: 1,
    gap: 14,
    paddingVertical: 20,
    borderTopLeftRadius: 28,
    borderTopRightRadius: 28,
    backgroundColor: Colors.shadowmediumblue,
  },
  /** Shows where a picture is still on its way. */
  awaited: { backgroundColor: Colors.skyblue },
  inset: { marginHorizontal: 16 },
  /** The content of a row of cards that scrolls sideways, with room for their shadows. */
  strip: { gap: 12, paddingHorizontal: 16, paddingTop: 2, paddingBottom: 12 },
  grow: { flexGrow: 1 },
});
