import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { palette } from '@/theme/palette';

/** A page over the whole screen. Its status bar stands on the same ground as that of every screen. */
export function ModalPage({ children }: { children: ReactNode }) {
  const { top, bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.fill, { paddingTop: top, backgroundColor: palette.navyDeep }]}>
      <View style={[styles.fill, { paddingBottom: bottom, backgroundColor: palette.white }]}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
