import { StyleSheet, Text, View } from 'react-native';

import { useTheme } from '@/theme';
import { alpha } from '@/theme/workspace';

type Props = { text: string; color: string; bg?: string };

/** A status or a role in a small pill, tinted in its own colour without `bg`. */
export function Chip({ text, color, bg = alpha(color, 0.12) }: Props) {
  const { Fonts } = useTheme();
  return (
    <View style={[styles.chip, { backgroundColor: bg }]}>
      <Text style={[Fonts.lmicro, Fonts.fw600, { color }]}>{text}</Text>
    </View>
  );
}

const styles = StyleSheet.create({ chip: { paddingHorizontal: 9, paddingVertical: 3, borderRadius: 12 } });
