import Ionicons from '@expo/vector-icons/Ionicons';
import { Children, type ReactNode } from 'react';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';

import { useTheme } from '@/theme';
import type { IconName } from '@/theme/icons';
import { palette } from '@/theme/palette';

const tones = {
  info: { icon: 'information-circle-outline', ink: palette.sky700, ground: palette.skyblue },
  success: { icon: 'checkmark-circle-outline', ink: palette.emerald800, ground: '#E1F6EB' },
  warning: { icon: 'alert-circle-outline', ink: '#8A5300', ground: '#FFF1D6' },
  error: { icon: 'alert-circle-outline', ink: '#A3212B', ground: '#FDE8E7' },
} as const;

type Props = {
  /** One of the four, or the colours of a feature's own states, which have no icon unless it is given. */
  tone?: keyof typeof tones | { ink: string; ground?: string };
  icon?: IconName;
  /** Both texts are drawn as they are. */
  title?: string;
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
};

/** A remark inside a page. What happened is told by a flash message, and what could not be read by `Loaded`. */
export function Notice({ tone = 'info', icon, title, children, style }: Props) {
  const { Fonts } = useTheme();
  const {
    ink: color,
    ground,
    icon: usual,
  } = typeof tone === 'string' ? tones[tone] : { icon: undefined, ...tone };
  const shown = icon ?? usual;
  // Words with stressed ones among them flow; elements alone stand below each other.
  const isText = Children.toArray(children).some((child) => typeof child === 'string');
  return (
    <View
      role={tone === 'error' ? 'alert' : undefined}
      style={[styles.notice, { backgroundColor: ground }, style]}
    >
      {shown ? <Ionicons name={shown} size={20} color={color} aria-hidden /> : null}
      <View style={styles.words}>
        {title ? <Text style={[Fonts.ltiny, Fonts.bold, { color }]}>{title}</Text> : null}
        {isText ? <Text style={[Fonts.ltiny, { color }]}>{children}</Text> : children}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  notice: { flexDirection: 'row', gap: 10, padding: 12, borderRadius: 14 },
  words: { flex: 1, gap: 2 },
});
