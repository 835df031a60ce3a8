import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { useTheme } from '@/theme';

/** One state of a widget under its name. */
export function Sample({ name, children }: { name: string; children: ReactNode }) {
  const { Colors, Fonts } = useTheme();
  return (
    <View style={styles.sample}>
      <Text style={[Fonts.tiny, Fonts.fw500, { color: Colors.shadowblue }]}>{name}</Text>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ sample: { gap: 8 } });
