import Ionicons from '@expo/vector-icons/Ionicons';
import type { ReactElement } from 'react';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';

import { useTheme } from '@/theme';
import type { IconName } from '@/theme/icons';

type Props = {
  /** Drawn as it is. */
  text: string;
  ink: string;
  /** Without it, a tint of the ink, which must then be "#rrggbb". */
  ground?: string;
  /** The colour of its edge. */
  ring?: string;
  /** The colour of a dot before the text. */
  dot?: string;
  icon?: IconName | ReactElement;
  /** In smaller letters, for a tile. */
  small?: boolean;
  /** Keeps to the start of a column, which would stretch it. */
  start?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** A status, a kind or a count on a rounded ground. It takes no taps. */
export function Pill({
  text,
  ink,
  ground = `${ink}1F`,
  ring = 'transparent',
  dot,
  icon,
  small,
  start,
  style,
}: Props) {
  const { Fonts } = useTheme();
  return (
    <View
      style={[
        styles.pill,
        { backgroundColor: ground, borderColor: ring },
        small && styles.small,
        start && styles.start,
        style,
      ]}
    >
      {typeof icon === 'string' ? <Ionicons name={icon} size={13} color={ink} aria-hidden /> : icon}
      {dot ? <View style={[styles.dot, { backgroundColor: dot }]} /> : null}
      <Text style={[small ? Fonts.microB : Fonts.tiny, Fonts.fw600, styles.text, { color: ink }]}>
        {text}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    maxWidth: '100%',
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderWidth: 1,
    borderRadius: 12,
  },
  small: { paddingHorizontal: 5, paddingVertical: 0 },
  start: { alignSelf: 'flex-start' },
  dot: { width: 7, height: 7, borderRadius: 4 },
  text: { flexShrink: 1 },
});
