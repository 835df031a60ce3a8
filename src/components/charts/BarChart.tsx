import { LinearGradient } from 'expo-linear-gradient';
import { Animated, ScrollView, StyleSheet, View } from 'react-native';

import { useTheme } from '@/theme';
import { amountOf, writeNumber } from '@/utils/amounts';

import { Label, LABEL_HEIGHT, spoken, Ticks } from './labels';
import { shade } from './rings';
import { axisOf, scale, widest } from './scales';
import { useEntrance } from './useEntrance';
import { useWidth } from './useWidth';

type BarSeries = {
  /** One for each label. */
  values: readonly number[];
  /** "#rrggbb", or one for each bar. */
  color: string | readonly string[];
  name?: string;
};

type Props = {
  /** What the chart shows, for a screen reader. */
  name: string;
  labels: readonly string[];
  /** The bars of several series stand side by side. */
  series: readonly BarSeries[];
  height?: number;
  write?: (value: number) => string;
  valuesOnTop?: boolean;
  grid?: boolean;
};

const GAP = 3;

/** Bars from 0, up or down. More bars than have room for their labels scroll sideways. */
export function BarChart({
  name,
  labels,
  series: given,
  height = 200,
  write = writeNumber,
  valuesOnTop = true,
  grid = false,
}: Props) {
  const { Fonts } = useTheme();
  const [width, onLayout] = useWidth();
  const grown = useEntrance();

  const series = given.map((one) => ({ ...one, values: labels.map((_, at) => amountOf(one.values[at])) }));
  const all = series.flatMap(({ values }) => values);
  const axis = axisOf(all, { fromZero: true, whole: all.every(Number.isInteger) });
  const floor = height - LABEL_HEIGHT - 6;
  const yOf = scale(axis, floor, LABEL_HEIGHT + 2);
  const inset = widest(axis.ticks.map((tick) => write(tick))) + 6;
  const column = Math.max(11, valuesOnTop ? widest(all.map((value) => write(value))) : 0);
  const least = Math.max(widest(labels), series.length * (column + GAP) - GAP) + 2;
  const slot = Math.max(least, (width - inset) / Math.max(1, labels.length));
  const thickness = Math.max(8, Math.min(30, (slot * 0.62) / series.length));
  const figures = labels.map((label, at) =>
    [label, ...series.map((one) => [one.name, write(one.values[at] ?? 0)].join(' ').trim())].join(' '),
  );

  const bar = ({ values, color }: BarSeries, at: number) => {
    const value = values[at] ?? 0;
    const tint = (typeof color === 'string' ? color : color[at % color.length]) ?? '';
    const length = value ? Math.max(2, Math.abs(yOf(value) - yOf(0))) : 0;
    const top = value < 0 ? yOf(0) : yOf(0) - length;
    return (
      <>
        <Animated.View
          style={[
            value < 0 ? styles.down : styles.up,
            { marginTop: top, width: thickness, height: length, transform: [{ scaleY: grown }] },
          ]}
        >
          <LinearGradient colors={[shade(tint, 26), tint]} style={StyleSheet.absoluteFill} />
        </Animated.View>
        {valuesOnTop ? (
          <Label style={[Fonts.fw600, Fonts.textblue, styles.value, { top: top - LABEL_HEIGHT - 1 }]}>
            {write(value)}
          </Label>
        ) : null}
      </>
    );
  };

  return (
    <View onLayout={onLayout} style={{ height }} {...spoken(name, figures)}>
      <Ticks ticks={axis.ticks} yOf={yOf} write={write} inset={inset} grid={grid} />
      {width ? (
        <ScrollView horizontal bounces={false} persistentScrollbar style={{ marginLeft: inset }}>
          {labels.map((label, at) => (
            <View key={at} style={{ width: slot }}>
              <View style={[styles.group, { height: floor + 4 }]}>
                {series.map((one, index) => (
                  <View
                    key={index}
                    style={[styles.column, valuesOnTop && { width: Math.max(column, thickness) }]}
                  >
                    {bar(one, at)}
                  </View>
                ))}
              </View>
              <Label>{label}</Label>
            </View>
          ))}
        </ScrollView>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  group: { flexDirection: 'row', justifyContent: 'center', gap: GAP },
  column: { alignItems: 'center' },
  up: { overflow: 'hidden', borderTopLeftRadius: 6, borderTopRightRadius: 6, transformOrigin: 'bottom' },
  down: { overflow: 'hidden', borderBottomLeftRadius: 6, borderBottomRightRadius: 6, transformOrigin: 'top' },
  value: { position: 'absolute', left: -2, right: -2 },
});
