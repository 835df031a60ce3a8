import Ionicons from '@expo/vector-icons/Ionicons';
import { StyleSheet, Text, View } from 'react-native';

import { useTheme } from '@/theme';
import type { IconName } from '@/theme/icons';

type Props = {
  icon: IconName;
  /** Drawn as it is; without one there is nothing. */
  text?: string | null;
  /** Of the icon. */
  color?: string;
};

/** A small line on a card: a few words behind their icon. */
export function Fact({ icon, text, color }: Props) {
  const { Colors, Fonts } = useTheme();
  if (!text) return null;
  return (
    <View style={styles.fact}>
      <Ionicons name={icon} size={13} color={color ?? Colors.darkshadow} aria-hidden />
      <Text style={[Fonts.tiny, Fonts.textnumber, styles.text]}>{text}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  fact: { flexDirection: 'row', alignItems: 'center', gap: 4, maxWidth: '100%' },
  text: { flexShrink: 1 },
});
