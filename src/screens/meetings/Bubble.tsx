import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { palette } from '@/theme/palette';

/** The pale field at the end of a card. */
export const Bubble = ({ children }: { children: ReactNode }) => (
  <View style={styles.bubble}>{children}</View>
);

const styles = StyleSheet.create({
  bubble: {
    alignItems: 'center',
    paddingHorizontal: 8,
    paddingVertical: 6,
    borderRadius: 14,
    backgroundColor: palette.shadowmediumblue,
  },
});
