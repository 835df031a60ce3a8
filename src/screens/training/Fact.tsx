import Ionicons from '@expo/vector-icons/Ionicons';
import { StyleSheet, Text, View } from 'react-native';

import { useTheme } from '@/theme';
import type { IconName } from '@/theme/icons';

type Props = { icon: IconName; text: string; color?: string };

/** A few words behind their icon. */
export function Fact({ icon, text, color }: Props) {
  const { Colors, Fonts } = useTheme();
  return (
    <View style={styles.fact}>
      <Ionicons name={icon} size={15} color={color ?? Colors.primary} />
      <Text style={[Fonts.tiny, Fonts.textnumber, styles.text]}>{text}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  fact: { flexDirection: 'row', alignItems: 'center', gap: 4, maxWidth: '100%' },
  text: { flexShrink: 1 },
});
