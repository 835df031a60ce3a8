import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';

import { useTheme } from '@/theme';
import type { IconName } from '@/theme/icons';

import { layout } from './layout';
import { tints, type Tint } from './tints';

/** An icon on a tinted tile. */
export function Tile({ icon, tint, size = 42 }: { icon: IconName; tint: Tint; size?: number }) {
  const box = { width: size, height: size, borderRadius: size * 0.32, backgroundColor: tint.ground };
  return (
    <View aria-hidden style={[styles.middle, box]}>
      <Ionicons name={icon} size={size * 0.52} color={tint.ink} />
    </View>
  );
}

/** A quiet text behind its icon. */
export function Detail({ icon, text }: { icon: IconName; text: string }) {
  const { Colors, Fonts } = useTheme();
  return (
    <View style={[layout.line, layout.shrink]}>
      <Ionicons name={icon} size={14} color={Colors.shadow} aria-hidden />
      <Text numberOfLines={2} style={[Fonts.tiny, Fonts.textnumber, layout.shrink]}>
        {text}
      </Text>
    </View>
  );
}

type FactProps = { icon: IconName; label: string; value: string; tint?: Tint; style?: StyleProp<ViewStyle> };

/** A value under its label, which is looked up in the translations. */
export function Fact({ icon, label, value, tint = tints.blue, style }: FactProps) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  return (
    <View style={[layout.row, styles.fact, style]}>
      <Tile icon={icon} tint={tint} size={28} />
      <View style={layout.fill}>
        <Text style={[Fonts.lmicro, Fonts.fw300, Fonts.textnumber]}>{t(label)}</Text>
        <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.textblue]}>{value}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  middle: { alignItems: 'center', justifyContent: 'center' },
  fact: { gap: 8 },
});
