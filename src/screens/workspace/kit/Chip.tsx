import { StyleSheet, Text, View } from 'react-native';

import { useTheme } from '@/theme';
import { alpha, Icon, type IconName } from '@/theme/workspace';

type Props = { text: string; color: string; bg?: string; icon?: IconName };

/** A status or a role in a small pill, tinted in its own colour without `bg`. */
export function Chip({ text, color, bg = alpha(color, 0.12), icon }: Props) {
  const { Fonts } = useTheme();
  return (
    <View style={[styles.chip, { backgroundColor: bg }]}>
      {icon && <Icon name={icon} size={11} color={color} />}
      <Text style={[Fonts.lmicro, Fonts.fw600, { color }]}>{text}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 9,
    paddingVertical: 3,
    borderRadius: 12,
  },
});
