import { useId } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import Svg, { Defs, LinearGradient, Path, Stop } from 'react-native-svg';

import { useTheme } from '@/theme';

import { spoken } from './labels';
import { bandPath, shade, sweepsOf, type Slice } from './rings';

type Props = {
  /** Colours as "#rrggbb". Slices of 0 or less are not drawn. */
  data: readonly Slice[];
  size?: number;
  centerLabel?: string;
  centerValue?: string;
  valueSize?: number;
};

/** The hole's part of the ring's width. */
const HOLE = 0.6;
/** Degrees between two slices. */
const GAP = 2.5;

export function GradientDonut({ data, size = 180, centerLabel, centerValue, valueSize = 17 }: Props) {
  const { Fonts } = useTheme();
  const id = `donut${useId().replace(/\W/g, '')}`;
  const slices = sweepsOf(data, GAP);
  const total = slices.reduce((sum, { value }) => sum + value, 0);
  const outer = size / 2 - 6;
  const shares = slices.map(({ name, value }) => `${name} ${Math.round((100 * value) / total)}%`);

  return (
    <View
      style={[styles.donut, { width: size, height: size }]}
      {...spoken([centerLabel, centerValue].join(' ').trim(), shares)}
    >
      <Svg width={size} height={size} style={styles.ring}>
        <Defs>
          {slices.map(({ color }, index) => (
            <LinearGradient key={index} id={`${id}-${index}`} x1="0" y1="0" x2="1" y2="1">
              <Stop offset="0" stopColor={shade(color, 28)} />
              <Stop offset="1" stopColor={shade(color, -22)} />
            </LinearGradient>
          ))}
        </Defs>
        {slices.map((slice, index) => (
          <Path
            key={index}
            d={bandPath(slice, size / 2, outer, outer * HOLE)}
            fill={`url(#${id}-${index})`}
          />
        ))}
      </Svg>
      <View style={[styles.centre, { width: 2 * outer * HOLE - 8 }]}>
        {centerLabel ? (
          <>
            <Text
              numberOfLines={1}
              adjustsFontSizeToFit
              style={[Fonts.bold, Fonts.primary, { fontSize: valueSize }]}
            >
              {centerValue}
            </Text>
            <Text numberOfLines={2} style={[Fonts.microB, Fonts.center, Fonts.shadowblue]}>
              {centerLabel}
            </Text>
          </>
        ) : null}
      </View>
    </View>
  );
}

/** The slices two to a row, each with its amount under its name. */
export function DonutLegend({ data, write }: { data: readonly Slice[]; write: (value: number) => string }) {
  const { Fonts } = useTheme();
  return (
    <View style={styles.legend}>
      {data.map(({ name, value, color }, index) => (
        <View key={index} accessible style={styles.item}>
          <View style={[styles.dot, { backgroundColor: color }]} />
          <View style={styles.words}>
            <Text numberOfLines={1} style={[Fonts.tiny, Fonts.textnumber]}>
              {name}
            </Text>
            <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.textblue]}>{write(value)}</Text>
          </View>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  donut: { alignSelf: 'center', alignItems: 'center', justifyContent: 'center' },
  ring: { position: 'absolute' },
  centre: { alignItems: 'center' },
  legend: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 10 },
  item: { width: '50%', flexDirection: 'row', gap: 8, paddingHorizontal: 4 },
  dot: { width: 9, height: 9, borderRadius: 5, marginTop: 4 },
  words: { flex: 1 },
});
