import { StyleSheet, Text, View, type TextProps } from 'react-native';

import { useTheme } from '@/theme';
import { joined } from '@/utils/string';

import { useWidth } from './useWidth';

export const LABEL_HEIGHT = 16;

/** What a screen reader says for a chart. */
export const spoken = (name: string | undefined, figures: readonly string[]) =>
  ({
    accessible: true,
    role: 'img',
    accessibilityLabel: joined('; ', name, ...figures),
  }) as const;

/** A text at an axis. It keeps its size under the phone's large fonts, for its room was worked out. */
export function Label({ style, ...rest }: TextProps) {
  const { Fonts } = useTheme();
  return (
    <Text
      {...rest}
      numberOfLines={1}
      allowFontScaling={false}
      style={[Fonts.microB, Fonts.center, Fonts.textnumber, styles.label, style]}
    />
  );
}

type TicksProps = {
  ticks: readonly number[];
  yOf: (value: number) => number;
  write: (value: number) => string;
  /** The room for the figures; the lines start behind it. */
  inset: number;
  grid: boolean;
};

/** The figures of the upright axis, each with its line. */
export function Ticks({ ticks, yOf, write, inset, grid }: TicksProps) {
  const { Colors, Fonts } = useTheme();
  const texts = ticks.map((tick) => write(tick));
  return ticks.map((tick, index) => (
    <View key={tick} style={[styles.tick, { top: yOf(tick) - LABEL_HEIGHT / 2 }]}>
      {inset ? (
        <Label style={[Fonts.right, Fonts.shadowblue, styles.figure, { width: inset }]}>
          {/* A coarse writer may give two ticks the same figure. */}
          {texts[index] === texts[index + 1] ? '' : texts[index]}
        </Label>
      ) : null}
      {grid || !tick ? (
        <View
          style={[styles.rule, { backgroundColor: tick ? Colors.shadowmediumblue : Colors.mediumblue }]}
        />
      ) : null}
    </View>
  ));
}

/** The figures of one point or slice, in a box that stays inside the chart's width. */
export function Marker({ text, x, top, room }: { text: string; x: number; top: number; room: number }) {
  const { Colors, Fonts } = useTheme();
  const [width, onLayout] = useWidth();
  const left = Math.max(0, Math.min(x - width / 2, room - width));
  return (
    <View
      onLayout={onLayout}
      style={[
        styles.marker,
        { top, maxWidth: room, backgroundColor: Colors.shadowmediumblue, opacity: width ? 1 : 0 },
        { transform: [{ translateX: left }] },
      ]}
    >
      <Text aria-live="polite" style={[Fonts.tiny, Fonts.fw500, Fonts.center, Fonts.textblue]}>
        {text}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  label: { lineHeight: LABEL_HEIGHT, userSelect: 'none' },
  tick: {
    position: 'absolute',
    left: 0,
    right: 0,
    height: LABEL_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
  },
  figure: { paddingRight: 6 },
  rule: { flex: 1, height: 1 },
  marker: {
    position: 'absolute',
    left: 0,
    paddingHorizontal: 10,
    paddingVertical: 5,
    borderRadius: 10,
    pointerEvents: 'none',
    boxShadow: '0 2px 8px rgba(8, 31, 69, 0.18)',
  },
});
