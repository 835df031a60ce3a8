import dayjs from 'dayjs';
import { LinearGradient } from 'expo-linear-gradient';
import { memo } from 'react';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import {
  measure,
  useAnimatedReaction,
  useAnimatedRef,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
  type SharedValue,
} from 'react-native-reanimated';

import { Press } from '@/components/ui/Press';
import { useDay } from '@/hooks/useDay';
import { useOnReturn } from '@/hooks/useOnReturn';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { across, palette } from '@/theme/palette';
import { alpha, Animated, GREEN, heroShadow, Icon, ORANGE, type IconName } from '@/theme/workspace';
import { writeNumber } from '@/utils/amounts';

import { Gradient } from '../shared/Gradient';
import { GLASS, HAZE } from '../shared/PageHeader';
import { MY_MONTHLY_PROGRESS } from './documents';
import { homeFigures } from './metrics';

const BLUE = palette.blue500;
const TICKS = Array.from({ length: 21 }, (_, at) => at * 5);

type Props = { onViewAll: () => unknown; scrollY: SharedValue<number> };

/** The home's card: the month's income on a track, and two counts that slide open when they come into view. */
export const MonthlyProgress = memo(function MonthlyProgress({ onViewAll, scrollY }: Props) {
  const { Colors, Fonts } = useTheme();
  const { answer, state, reload } = useRead(MY_MONTHLY_PROGRESS);
  useOnReturn(reload);
  const { income, customers, sips } = homeFigures(answer?.Metrics);
  const today = useDay(undefined, reload);
  const write = (figure: number) => (state === 'failed' ? '—' : writeNumber(figure));
  const countOf = ({ current, target }: typeof sips) =>
    state === 'failed' ? '—' : `${String(current).padStart(2, '0')}/${target}`;
  const { row, onLayout, expanded, fill } = useReveal(scrollY, income.pct);

  return (
    <Press
      label={`Monthly progress, ${write(income.current)} of ${write(income.target)}`}
      onPress={onViewAll}
      style={[heroShadow, styles.round]}
    >
      <Gradient style={[styles.round, styles.card]}>
        <View style={styles.row}>
          <View style={styles.calendar}>
            <Icon name="calendar" size={14} color={Colors.white} />
          </View>
          <Text style={[Fonts.tiny, Fonts.fw600, Fonts.white, styles.month]}>
            {dayjs(today).format('MMMM YYYY').toUpperCase()}
          </Text>
          <View style={[styles.pill, { backgroundColor: Colors.white }]}>
            <Text style={[Fonts.lmicro, Fonts.fw600, { color: GREEN }]}>View Goal</Text>
            <Icon name="arrow-right" size={12} color={GREEN} />
          </View>
        </View>
        <View>
          <Text style={[Fonts.lmicro, Fonts.fw500, Fonts.center, styles.caption]}>MONTHLY PROGRESS</Text>
          <Text style={[Fonts.slarge, Fonts.fw700, Fonts.center, Fonts.white]}>{write(income.current)}</Text>
          <View style={styles.track}>
            <Animated.View style={[styles.fill, fill]}>
              <LinearGradient colors={[GREEN, BLUE]} {...across} style={styles.paint} />
              <View style={[styles.thumb, { backgroundColor: Colors.white }]} />
            </Animated.View>
          </View>
          <View style={styles.scale}>
            {TICKS.map((tick) => (
              <View key={tick} style={tick % 25 ? styles.tick : styles.mainTick} />
            ))}
          </View>
          <View style={styles.scale}>
            <Text style={[Fonts.lmicro, Fonts.fw500, { color: HAZE }]}>0</Text>
            <Text style={[Fonts.lmicro, Fonts.fw500, { color: HAZE }]}>{write(income.target)}</Text>
          </View>
        </View>
        <Animated.View ref={row} onLayout={onLayout} collapsable={false} style={styles.stats}>
          <StatCell
            icon="users"
            color={ORANGE}
            label="New Customer"
            figures={countOf(customers)}
            expanded={expanded}
          />
          <View style={styles.divider} />
          <StatCell
            icon="bar-chart-2"
            color={BLUE}
            label="SIP Customer"
            figures={countOf(sips)}
            expanded={expanded}
          />
        </Animated.View>
      </Gradient>
    </Press>
  );
});

/** Follows the scrolling on the interface thread. Once the row has been seen, the track follows `pct`. */
function useReveal(scrollY: SharedValue<number>, pct: number) {
  const line = useWindowDimensions().height - 60;
  const goal = Math.min(Math.max(pct, 0), 100);
  const row = useAnimatedRef<Animated.View>();
  const layouts = useSharedValue(0);
  const visible = useSharedValue(false);
  const seen = useSharedValue(false);
  const expanded = useSharedValue(0);
  const track = useSharedValue(0);

  useAnimatedReaction(
    () => [layouts.get(), scrollY.get()],
    ([laidOut]) => {
      const place = laidOut ? measure(row) : null;
      if (!place) return;
      const isAbove = place.pageY < line;
      if (isAbove === visible.get()) return;
      visible.set(isAbove);
      expanded.set(withTiming(isAbove ? 1 : 0, { duration: 420 }));
      if (isAbove) seen.set(true);
    },
    [line, goal],
  );
  useAnimatedReaction(
    () => (seen.get() ? goal : 0),
    (to) => track.set(withTiming(to, { duration: 900 })),
    [goal],
  );

  const fill = useAnimatedStyle(() => ({ width: `${track.get()}%` }));
  return { row, onLayout: () => layouts.set((count) => count + 1), expanded, fill };
}

type CellProps = {
  icon: IconName;
  color: string;
  label: string;
  figures: string;
  expanded: SharedValue<number>;
};

const StatCell = memo(function StatCell({ icon, color, label, figures, expanded }: CellProps) {
  const { Fonts } = useTheme();
  const sliding = useAnimatedStyle(() => ({
    width: 92 * expanded.get(),
    marginLeft: 10 * expanded.get(),
    opacity: expanded.get(),
  }));
  return (
    <View style={styles.cell}>
      <View style={[styles.disc, { backgroundColor: alpha(color, 0.15) }]}>
        <Icon name={icon} size={18} color={color} />
      </View>
      <Animated.View style={[styles.clipped, sliding]}>
        <Text numberOfLines={1} style={[Fonts.lmicro, Fonts.fw500, Fonts.primary, styles.words]}>
          {label}
        </Text>
        <Text numberOfLines={1} style={[Fonts.small, Fonts.fw700, styles.words, { color }]}>
          {figures}
        </Text>
      </Animated.View>
    </View>
  );
});

const centred = { alignItems: 'center', justifyContent: 'center' } as const;

const styles = StyleSheet.create({
  round: { borderRadius: 20 },
  card: { gap: 12, paddingTop: 14, overflow: 'hidden' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 16 },
  calendar: { ...centred, width: 28, height: 28, borderRadius: 9, backgroundColor: GLASS },
  month: { flex: 1, letterSpacing: 0.8 },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 10,
    paddingVertical: 5,
    borderRadius: 14,
  },
  caption: { color: HAZE, letterSpacing: 1.4 },
  track: {
    height: 8,
    marginHorizontal: 20,
    marginVertical: 6,
    borderRadius: 4,
    backgroundColor: palette.glass,
  },
  fill: { height: 8 },
  paint: { flex: 1, borderRadius: 4 },
  thumb: {
    position: 'absolute',
    top: -3.5,
    right: -7.5,
    width: 15,
    height: 15,
    borderRadius: 8,
    borderWidth: 4,
    borderColor: BLUE,
    boxShadow: '0 0 8px 1px rgba(255,255,255,0.9)',
  },
  scale: { flexDirection: 'row', justifyContent: 'space-between', marginHorizontal: 20, marginTop: 3 },
  tick: { width: 1, height: 4, backgroundColor: 'rgba(255,255,255,0.35)' },
  mainTick: { width: 1.5, height: 8, backgroundColor: HAZE },
  stats: { flexDirection: 'row', alignItems: 'center', paddingVertical: 12, backgroundColor: '#FFF0EC' },
  divider: { width: 1, height: 32, backgroundColor: alpha(ORANGE, 0.2) },
  cell: { ...centred, flex: 1, flexDirection: 'row' },
  disc: { ...centred, width: 40, height: 40, borderRadius: 20 },
  clipped: { overflow: 'hidden' },
  words: { minWidth: 92 },
});
