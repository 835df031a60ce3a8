import Ionicons from '@expo/vector-icons/Ionicons';
import type { ComponentType } from 'react';
import { StyleSheet, Text, View, type ColorValue } from 'react-native';

import { useTheme } from '@/theme';
import { hexToRgbA } from '@/theme/variables';

type IconSet<Name> = ComponentType<{ name: Name; size?: number; color?: ColorValue }>;

type Props<Name> = {
  icon: NoInfer<Name>;
  /** Ionicons when absent. */
  iconSet?: IconSet<Name>;
  title: string;
  subtitle?: string;
  /** "#rrggbb". */
  color?: string;
};

/** The title row of a card. Both texts are drawn as they are. */
export function SectionHeader<Name extends string = keyof typeof Ionicons.glyphMap>({
  icon,
  iconSet: Icon = Ionicons as unknown as IconSet<Name>,
  title,
  subtitle,
  color,
}: Props<Name>) {
  const { Colors, Fonts } = useTheme();
  const tint = color ?? Colors.primary;
  return (
    <View style={styles.row}>
      <View aria-hidden style={[styles.square, { backgroundColor: hexToRgbA(tint, 0.1) }]}>
        <Icon name={icon} size={18} color={tint} />
      </View>
      <View style={styles.words}>
        <Text role="heading" style={[Fonts.ssmall, Fonts.bold, Fonts.textblue]}>
          {title}
        </Text>
        {subtitle ? <Text style={[Fonts.tiny, Fonts.shadowblue]}>{subtitle}</Text> : null}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  square: { width: 36, height: 36, borderRadius: 11, alignItems: 'center', justifyContent: 'center' },
  words: { flex: 1 },
});
