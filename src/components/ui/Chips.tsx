import Ionicons from '@expo/vector-icons/Ionicons';
import { useState } from 'react';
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
  const choose = (next: Value) => {
    const to = (toValue: number, duration: number) =>
      Animated.timing(scale, { toValue, duration, useNativeDriver: Platform.OS !== 'web' });
    setTapped(next);
    Animated.sequence([to(0.92, 80), to(1, 120)]).start();
    onChange(next);
  };
  const chips = options.map((option) => {
    const chosen = option.value === value;
    const ink = chosen
      ? accent === Colors.secondary
        ? Colors.textGray800
        : Colors.white
      : Colors.darkshadow;
    return (
      <Press
        key={String(option.value)}
        role={role}
        label={option.count === undefined ? option.label : `${option.label}, ${option.count}`}
        {...(role === 'tab' ? { selected: chosen } : { checked: chosen })}
        onPress={() => choose(option.value)}
        style={even ? styles.share : wrap && styles.whole}
      >
        <Animated.View
          style={[
            styles.chip,
            even && styles.even,
            wrap && styles.apart,
            { borderColor: Colors.primLightDarker, backgroundColor: Colors.white },
            chosen && { borderColor: accent, backgroundColor: accent },
            option.value === tapped && { transform: [{ scale }] },
          ]}
        >
          {option.icon ? <Ionicons name={option.icon} size={15} color={ink} aria-hidden /> : null}
          <Text style={[Fonts.ltiny, Fonts.fw500, styles.label, { color: ink }]}>{option.label}</Text>
          {option.count === undefined ? null : (
            <Text style={[Fonts.tiny, Fonts.bold, { color: ink }]}>{option.count}</Text>
          )}
        </Animated.View>
      </Press>
    );
  });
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
