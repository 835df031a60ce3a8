import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { ActivityIndicator, StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';

import { WideButton } from '@/components/ui/WideButton';
import { useTheme } from '@/theme';
import type { IconName } from '@/theme/icons';

import { look, tints, type Tint } from './look';

/** An icon on a tinted tile. */
export function Tile({ icon, tint, size = 42 }: { icon: IconName; tint: Tint; size?: number }) {
  const box = { width: size, height: size, borderRadius: size * 0.32, backgroundColor: tint.ground };
  return (
    <View aria-hidden style={[styles.middle, box]}>
      <Ionicons name={icon} size={size * 0.52} color={tint.ink} />
    </View>
  );
}

/** One quiet line behind its icon. */
export function Detail({ icon, text }: { icon: IconName; text: string }) {
  const { Colors, Fonts } = useTheme();
  return (
    <View style={[look.line, look.shrink]}>
      <Ionicons name={icon} size={14} color={Colors.shadow} aria-hidden />
      <Text numberOfLines={1} style={[Fonts.tiny, Fonts.textnumber, look.shrink]}>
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
    <View style={[look.row, styles.fact, style]}>
      <Tile icon={icon} tint={tint} size={28} />
      <View style={look.fill}>
        <Text style={[Fonts.lmicro, Fonts.fw300, Fonts.textnumber]}>{t(label)}</Text>
        <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.textblue]}>{value}</Text>
      </View>
    </View>
  );
}

export function Spinner({ small, color }: { small?: boolean; color?: string }) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  return (
    <View style={[styles.middle, small ? styles.inButton : styles.room]}>
      <ActivityIndicator
        size={small ? 'small' : 'large'}
        color={color ?? Colors.primary}
        accessibilityLabel={t('Loading')}
      />
    </View>
  );
}

/** Stands where a list has nothing to show. */
export function Nothing({ icon, title, text }: { icon: IconName; title: string; text?: string }) {
  const { Fonts } = useTheme();
  return (
    <View style={[styles.middle, styles.room]}>
      <Tile icon={icon} tint={tints.blue} size={72} />
      <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue, Fonts.center]}>{title}</Text>
      {text ? <Text style={[Fonts.tiny, Fonts.textnumber, Fonts.center]}>{text}</Text> : null}
    </View>
  );
}

type ActionProps = {
  /** Looked up in the translations. */
  text: string;
  onPress?: () => unknown;
  icon?: IconName;
  /** White on the dark blue without it. */
  tint?: Tint;
  disabled?: boolean;
  busy?: boolean;
  style?: StyleProp<ViewStyle>;
};

export function Action({ text, onPress, icon, tint, disabled, busy, style }: ActionProps) {
  const { Colors, Fonts } = useTheme();
  const { ink, ground } = tint ?? { ink: Colors.white, ground: Colors.altprimary };
  return (
    <WideButton
      text={text}
      onClick={onPress}
      disabled={disabled}
      busy={busy}
      color={ground}
      Icon={icon && <Ionicons name={icon} size={18} color={ink} />}
      containerStyle={style}
      textStyle={[Fonts.ssmall, Fonts.fw600, { color: ink }]}
      ripple={{ color: 'rgba(8, 31, 69, 0.12)' }}
    />
  );
}

const styles = StyleSheet.create({
  middle: { alignItems: 'center', justifyContent: 'center' },
  room: { flexGrow: 1, padding: 32, gap: 10 },
  inButton: { flexGrow: 1, height: 48 },
  fact: { gap: 8 },
});
