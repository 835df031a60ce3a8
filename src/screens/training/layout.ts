import { StyleSheet } from 'react-native';

import { palette } from '@/theme/palette';

export const layout = StyleSheet.create({
  /** Shows where a picture is still on its way. */
  awaited: { backgroundColor: palette.skyblue },
  inset: { marginHorizontal: 16 },
  /** The content of a row of cards that scrolls sideways, with room for their shadows. */
  strip: { gap: 12, paddingHorizontal: 16, paddingTop: 2, paddingBottom: 12 },
});
