import { useId, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, StyleSheet, View, type GestureResponderEvent } from 'react-native';
import Svg, { Circle, Defs, Line, LinearGradient, Path, Stop } from 'react-native-svg';

import { useTheme } from '@/theme';
import { amountOf, writeNumber } from '@/utils/amounts';
import { joined } from '@/utils/string';

import { Label, LABEL_HEIGHT, Marker, spoken, Ticks } from './labels';
import { axisOf, curveOf, scale, spreadLabels, thin, widest, type Point } from './scales';
import { useEntrance } from './useEntrance';
import { useWidth } from './useWidth';

type Props = {
  /** What the chart shows, for a screen reader. */
  name: string;
  /** Evenly spread. Keep the list between drawings: a new one is worked out anew and drops the marker. */
  values: readonly number[];
  /** One for each value; as many are shown as have room, and no empty one. */
  labels?: readonly string[];
  color: string;
  /** The colour that fades out under the line. */
  area?: string;
  /** With "all", the dots are left out where they would run into each other. */
  dots?: 'all' | 'last';
  thickness?: number;
  height?: number;
  write?: (value: number) => string;
  /** `false` leaves only the line; "tight" runs from the least value to the greatest. */
  axes?: boolean | 'tight';
  /** What a touched point says. */
  markerOf?: (index: number) => string;
};

const EDGE = 8;

/** One smooth line, however many points. A finger on it moves the marker. */
export function LineChart({
  name,
  values,
  labels,
  color,
  area,
  dots,
  thickness = 2.5,
  height = 200,
  write = writeNumber,
  axes = true,
  markerOf,
}: Props) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const gradient = `area${useId().replace(/\W/g, '')}`;
  const [width, onLayout] = useWidth();
  const shown = useEntrance();
  const [touched, setTouched] = useState<{ of: unknown; index: number }>();

  const numbers = useMemo(() => values.map(amountOf), [values]);
  const axis = useMemo(() => axisOf(numbers, { tight: axes !== true }), [numbers, axes]);
  const inset = axes ? widest(axis.ticks.map((tick) => write(tick))) + 6 : 0;
  const floor = height - EDGE - (axes && labels ? LABEL_HEIGHT : 0);
  const { points, paths, placed, yOf } = useMemo(() => {
    const xOf = scale({ low: 0, high: numbers.length - 1 }, inset + EDGE, width - EDGE);
    const up = scale(axis, floor, EDGE);
    const all = numbers.map((value, index): Point => [xOf(index), up(value)]);
    return {
      points: all,
      paths: curveOf(thin(all, width), floor),
      placed: axes && labels && width ? spreadLabels(labels, xOf, width) : [],
      yOf: up,
    };
  }, [numbers, labels, axis, axes, inset, width, floor]);

  const say = (index: number) => joined(' ', labels?.[index], write(numbers[index] ?? 0));
  const figures = () => {
    if (numbers.length <= 12) return numbers.map((_, index) => say(index));
    const { low, high } = axisOf(numbers, { tight: true });
    const ends = { first: say(0), last: say(numbers.length - 1), low: write(low), high: write(high) };
    return [t('From {{first}} to {{last}}, lowest {{low}}, highest {{high}}', ends)];
  };
  const mark = ({ nativeEvent: { locationX } }: GestureResponderEvent) => {
    const share = (locationX - inset - EDGE) / (width - inset - 2 * EDGE);
    setTouched({ of: values, index: Math.round(Math.max(0, Math.min(1, share)) * (points.length - 1)) });
  };
  const marked = touched?.of === values ? touched.index : -1;
  const at = points[marked];
  const roomy = points.length * 14 <= width - inset;
  const dotted = dots === 'all' && roomy ? points : dots || points.length === 1 ? points.slice(-1) : [];

  return (
    <View
      onLayout={onLayout}
      onStartShouldSetResponder={() => true}
      onResponderGrant={mark}
      onResponderMove={mark}
      style={{ height }}
      {...spoken(name, figures())}
    >
      <Animated.View style={[StyleSheet.absoluteFill, styles.drawing, { opacity: shown }]}>
        {axes ? <Ticks ticks={axis.ticks} yOf={yOf} write={write} inset={inset} grid /> : null}
        {width ? (
          <Svg width={width} height={height} style={styles.lines}>
            <Defs>
              <LinearGradient id={gradient} x1="0" y1="0" x2="0" y2="1">
                <Stop offset="0" stopColor={area ?? color} stopOpacity={0.24} />
                <Stop offset="1" stopColor={area ?? color} stopOpacity={0} />
              </LinearGradient>
            </Defs>
            {area ? <Path d={paths.area} fill={`url(#${gradient})`} /> : null}
            <Path
              d={paths.line}
              fill="none"
              stroke={color}
              strokeWidth={thickness}
              strokeLinecap="round"
              strokeLinejoin="round"
            />
            {at ? (
              <Line x1={at[0]} x2={at[0]} y1={0} y2={floor} stroke={color} strokeDasharray="3 3" />
            ) : null}
            {[...dotted, ...(at ? [at] : [])].map(([x, y], index) => (
              <Circle key={index} cx={x} cy={y} r={5} fill={color} stroke={Colors.white} strokeWidth={2} />
            ))}
          </Svg>
        ) : null}
        {placed.map(({ text, ...place }) => (
          <Label key={place.left} style={[styles.label, place]}>
            {text}
          </Label>
        ))}
      </Animated.View>
      {at ? (
        <Marker
          text={markerOf?.(marked) ?? say(marked)}
          x={at[0]}
          top={at[1] > 64 ? at[1] - 60 : at[1] + 14}
          room={width}
        />
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  // The finger's place is told from the view it touches, which must be the chart itself.
  drawing: { pointerEvents: 'none' },
  lines: { position: 'absolute' },
  label: { position: 'absolute', bottom: 0 },
});
