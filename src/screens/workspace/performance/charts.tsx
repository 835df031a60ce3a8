import { Fragment } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import Svg, { Circle, Defs, Line, LinearGradient, Path, Rect, Stop } from 'react-native-svg';

import { useTheme } from '@/theme';
import { NAVY, ORANGE } from '@/theme/workspace';

import { SLATE } from '../shared/styles';
import { BLUE, EARNINGS, WEEK } from './samples';

const HEIGHT = 150;
const TOP = 10;
const BOTTOM = 144;
const RIGHT = 6;

const yOf = (share: number) => BOTTOM - share * (BOTTOM - TOP);
const thousands = (rupees: number) => `₹${Math.round(rupees / 1000)}K`;

type Point = { x: number; y: number };

/** A Catmull-Rom curve through the points, written as Bézier segments. */
function curveThrough(points: Point[]): string {
  const segments = points.map((to, at) => {
    const from = points[at - 1];
    if (!from) return `M${to.x} ${to.y}`;
    const handle = (point: Point, back: Point, ahead: Point) =>
      `${point.x + (ahead.x - back.x) / 6} ${point.y + (ahead.y - back.y) / 6}`;
    return `C${handle(from, points[at - 2] ?? from, to)} ${handle(to, points[at + 1] ?? to, from)} ${to.x} ${to.y}`;
  });
  return segments.join(' ');
}

const Grid = ({ left, width }: { left: number; width: number }) =>
  [0, 0.5, 1].map((share) => (
    <Line
      key={share}
      x1={left}
      x2={width - RIGHT}
      y1={yOf(share)}
      y2={yOf(share)}
      stroke="#f0f0f0"
      strokeDasharray="3 3"
    />
  ));

function Labels({ texts, style }: { texts: string[]; style: object }) {
  const { Fonts } = useTheme();
  return (
    <View style={style}>
      {texts.map((text) => (
        <Text key={text} style={[Fonts.microB, { color: SLATE }]}>
          {text}
        </Text>
      ))}
    </View>
  );
}

export function EarningsAreaChart({ width }: { width: number }) {
  const left = 34;
  const right = width - RIGHT;
  const values = EARNINGS.map(({ rupees }) => rupees);
  const [min, max] = [Math.min(...values), Math.max(...values)];
  const points = values.map((value, at) => ({
    x: left + ((right - left) * at) / (values.length - 1),
    y: yOf((value - min) / (max - min || 1)),
  }));
  const curve = curveThrough(points);
  return (
    <View
      accessible
      role="img"
      aria-label={EARNINGS.map(({ month, rupees }) => `${month} ${thousands(rupees)}`).join(', ')}
    >
      <Svg width={width} height={HEIGHT}>
        <Defs>
          <LinearGradient id="earnings" x1="0" y1="0" x2="0" y2="1">
            <Stop offset="0" stopColor={BLUE} stopOpacity={0.18} />
            <Stop offset="1" stopColor={BLUE} stopOpacity={0} />
          </LinearGradient>
        </Defs>
        <Grid left={left} width={width} />
        <Path d={`${curve} V${BOTTOM} H${left} Z`} fill="url(#earnings)" />
        <Path d={curve} fill="none" stroke={BLUE} strokeWidth={2.5} />
        <Circle cx={right} cy={points.at(-1)?.y} r={5} fill={BLUE} />
      </Svg>
      <Labels texts={[max, (min + max) / 2, min].map(thousands)} style={styles.axis} />
      <Labels texts={EARNINGS.map(({ month }) => month)} style={styles.months} />
    </View>
  );
}

export function WeeklyBarChart({ width }: { width: number }) {
  const left = 24;
  const slot = (width - left - RIGHT) / WEEK.length;
  const max = Math.max(...WEEK.flatMap(({ meetings, prospects }) => [meetings, prospects]));
  const bar = (x: number, value: number, fill: string) => (
    <Rect x={x} y={yOf(value / max)} width={11} height={BOTTOM - yOf(value / max)} rx={4} fill={fill} />
  );
  const spoken = WEEK.map(
    ({ day, meetings, prospects }) => `${day} ${meetings} meetings, ${prospects} prospects`,
  );
  return (
    <View accessible role="img" aria-label={spoken.join('. ')}>
      <Svg width={width} height={HEIGHT}>
        <Grid left={left} width={width} />
        {WEEK.map(({ day, meetings, prospects }, at) => (
          <Fragment key={day}>
            {bar(left + slot * (at + 0.5) - 12.5, meetings, NAVY)}
            {bar(left + slot * (at + 0.5) + 1.5, prospects, ORANGE)}
          </Fragment>
        ))}
      </Svg>
      <Labels texts={WEEK.map(({ day }) => day)} style={styles.days} />
    </View>
  );
}

const styles = StyleSheet.create({
  axis: { position: 'absolute', top: 3, height: HEIGHT - 2, justifyContent: 'space-between' },
  months: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    marginTop: 2,
    marginLeft: 34,
    marginRight: RIGHT,
  },
  days: {
    flexDirection: 'row',
    justifyContent: 'space-around',
    marginTop: 2,
    marginLeft: 24,
    marginRight: RIGHT,
  },
});
