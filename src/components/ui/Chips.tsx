import Ionicons from '@expo/vector-icons/Ionicons';
import { memo, useCallback, useLayoutEffect, useRef, useState, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import {
  Animated,
  Platform,
  ScrollView,
  StyleSheet,
  Text,
  View,
  type StyleProp,
  type ViewStyle,
} from 'react-native';

import { useEntry } from '@/entries/useEntry';
import { useTheme } from '@/theme';
import type { IconName } from '@/theme/icons';

import { look } from '../forms/fields/fieldStyles';
import { Press } from './Press';

type ChipOption<Value> = {
  value: Value;
  /** Drawn as it is. */
  label: string;
  /** How many lie behind it. */
  count?: number;
  icon?: IconName;
};

type Props<Value> = {
  options: readonly ChipOption<Value>[];
  value: Value | null | undefined;
  onChange: (value: Value) => void;
  /** Names the row for a screen reader. */
  label?: string;
  /** The same, drawn above the row. */
  caption?: string;
  /** "tab" where each one shows other content. */
  role?: 'radio' | 'tab';
  /** The ground of the chosen one. */
  color?: string;
  /** In as many lines as they need; else one line that scrolls sideways. */
  wrap?: boolean;
  /** A few short ones that share the width of their line. */
  even?: boolean;
  style?: StyleProp<ViewStyle>;
};

type ChipProps<Value> = ChipOption<Value> &
  Pick<Props<Value>, 'role' | 'wrap' | 'even'> & {
    chosen: boolean;
    accent: string;
    /** Of the one that was tapped. */
    scale?: Animated.Value;
    onPress: (value: Value) => void;
  };

/** A form draws its chips again at every key: of a month's days only those that change are worth it. */
const Chip = memo(function Chip({
  value,
  label,
  count,
  icon,
  role,
  wrap,
  even,
  chosen,
  accent,
  scale,
  onPress,
}: ChipProps<string | number | boolean>) {
  const { Colors, Fonts } = useTheme();
  const ink = chosen ? (accent === Colors.secondary ? Colors.textGray800 : Colors.white) : Colors.darkshadow;
  return (
    <Press
      role={role}
      label={count === undefined ? label : `${label}, ${count}`}
      {...(role === 'tab' ? { selected: chosen } : { checked: chosen })}
      onPress={() => onPress(value)}
      style={even ? styles.share : wrap && styles.whole}
    >
      <Animated.View
        style={[
          styles.chip,
          even && styles.even,
          wrap && styles.apart,
          { borderColor: Colors.primLightDarker, backgroundColor: Colors.white },
          chosen && { borderColor: accent, backgroundColor: accent },
          scale && { transform: [{ scale }] },
        ]}
      >
        {icon ? <Ionicons name={icon} size={15} color={ink} aria-hidden /> : null}
        <Text style={[Fonts.ltiny, Fonts.fw500, styles.label, { color: ink }]}>{label}</Text>
        {count === undefined ? null : <Text style={[Fonts.tiny, Fonts.bold, { color: ink }]}>{count}</Text>}
      </Animated.View>
    </Press>
  );
}) as <Value>(props: ChipProps<Value>) => ReactNode;

/** A choice among a few words that stand side by side. It needs no form. */
export function Chips<Value extends string | number | boolean>({
  options,
  value,
  onChange,
  caption,
  label = caption,
  role = 'radio',
  color,
  wrap,
  even,
  style,
}: Props<Value>) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const accent = color ?? Colors.altprimary;
  // The chip that was tapped gives way for a moment.
  const [tapped, setTapped] = useState<Value>();
  const [scale] = useState(() => new Animated.Value(1));
  const enter = useEntry<Value>({ value, change: onChange });
  const latest = useRef(enter);
  useLayoutEffect(() => {
    latest.current = enter;
  });
  const choose = useCallback(
    (next: Value) => {
      const to = (toValue: number, duration: number) =>
        Animated.timing(scale, { toValue, duration, useNativeDriver: Platform.OS !== 'web' });
      setTapped(next);
      Animated.sequence([to(0.92, 80), to(1, 120)]).start();
      latest.current(next);
    },
    [scale],
  );
  const chips = options.map(({ value: own, label: name, count, icon }) => (
    <Chip
      key={String(own)}
      {...{ value: own, label: name, count, icon, role, wrap, even, accent }}
      chosen={own === value}
      scale={own === tapped ? scale : undefined}
      onPress={choose}
    />
  ));
  const group = {
    role: role === 'tab' ? 'tablist' : 'radiogroup',
    accessibilityLabel: label && t(label),
  } as const;
  const row =
    wrap || even ? (
      <View {...group} style={[styles.row, wrap && styles.wrap, style]}>
        {chips}
      </View>
    ) : (
      <ScrollView
        {...group}
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        style={styles.strip}
        contentContainerStyle={[styles.row, style]}
      >
        {chips}
      </ScrollView>
    );
  if (!caption) return row;
  return (
    <View>
      <Text style={[Fonts.tiny, Fonts.fw600, look.caption]}>{t(caption)}</Text>
      {row}
    </View>
  );
}

const styles = StyleSheet.create({
  strip: { flexGrow: 0, flexShrink: 0 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  wrap: { flexWrap: 'wrap', rowGap: 0 },
  /** A long label breaks instead of leaving its card. */
  whole: { maxWidth: '100%' },
  /** Also when labels break. */
  apart: { marginVertical: 4 },
  label: { flexShrink: 1 },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 5,
    minHeight: 36,
    paddingHorizontal: 14,
    paddingVertical: 6,
    borderWidth: 1,
    borderRadius: 18,
  },
  share: { flexGrow: 1 },
  even: { paddingHorizontal: 4 },
});
