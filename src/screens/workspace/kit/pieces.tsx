import { useEffect, type ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { useAnimatedStyle, useSharedValue, withDelay, withTiming } from 'react-native-reanimated';

import { LoadError } from '@/components/ui/LoadError';
import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import {
  alpha,
  Animated,
  cardIn,
  cardShadow,
  CREAM,
  Icon,
  INK,
  MUTED,
  NAVY,
  ORANGE,
  type IconName,
} from '@/theme/workspace';

/** Second-rank text on white and cream, dark enough to be read in the sun. */
export const SLATE = palette.grey500;

/** The track of a thin bar, and the ground of what cannot be changed. */
export const MIST = '#f0f3fb';

/** The room that a scrolling page leaves at its end for the floating bar. */
export const BAR_ROOM = 120;

export const { page, pageContent, card, spread } = StyleSheet.create({
  page: { flex: 1, backgroundColor: CREAM },
  pageContent: { padding: 16, paddingBottom: BAR_ROOM, gap: 14 },
  card: { ...cardShadow, backgroundColor: palette.white, borderRadius: 18, padding: 14 },
  spread: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
});

const FIRST_SCREENFUL = 8;

/** `cardIn` for a row of a long list, whose hundredth would otherwise come after five seconds. */
export const rowIn = (index: number, base = 0) => (index < FIRST_SCREENFUL ? cardIn(index, base) : undefined);

type TileProps = { icon: IconName; color: string; bg?: string; size?: number; style?: StyleProp<ViewStyle> };

/** An icon on a rounded square, tinted in its own colour without `bg`. */
export const IconTile = ({ icon, color, bg = alpha(color, 0.12), size = 40, style }: TileProps) => (
  <View
    aria-hidden
    style={[
      styles.center,
      { width: size, height: size, borderRadius: size * 0.32, backgroundColor: bg },
      style,
    ]}
  >
    <Icon name={icon} size={Math.round(size * 0.45)} color={color} />
  </View>
);

/** Over a card's content, or over a group of cards. */
export function Heading({ children }: { children: string }) {
  const { Fonts } = useTheme();
  return (
    <Text role="heading" style={[Fonts.small, Fonts.fw700, { color: INK }]}>
      {children}
    </Text>
  );
}

type SectionProps = {
  title: string;
  sub?: string | number | null;
  highlight?: boolean;
  onViewAll?: () => unknown;
};

export function SectionHeader({ title, sub, highlight, onViewAll }: SectionProps) {
  const { Colors, Fonts } = useTheme();
  return (
    <View style={styles.row}>
      <Text role="heading" style={[Fonts.small, Fonts.fw600, Fonts.primary]}>
        {title}
      </Text>
      {sub !== undefined && sub !== null && (
        <Text style={[Fonts.tiny, Fonts.fw500, highlight ? styles.pill : { color: MUTED }]}>{sub}</Text>
      )}
      {onViewAll && (
        <Press label={`View All, ${title}`} onPress={onViewAll} style={styles.viewAll}>
          <Text style={[Fonts.tiny, Fonts.fw600, Fonts.secondary]}>View All</Text>
          <Icon name="chevron-right" color={Colors.secondary} />
        </Press>
      )}
    </View>
  );
}

type BarProps = {
  pct?: number | null;
  color?: string;
  track?: string;
  height?: number;
  delay?: number;
  duration?: number;
};

export function ProgressBar({
  pct,
  color = NAVY,
  track = '#e5e7eb',
  height = 6,
  delay = 0,
  duration = 700,
}: BarProps) {
  const target = Math.min(Math.max(pct || 0, 0), 100);
  const width = useSharedValue(0);
  useEffect(() => {
    width.set(withDelay(delay, withTiming(target, { duration })));
  }, [width, target, delay, duration]);
  const fill = useAnimatedStyle(() => ({ width: `${width.get()}%` }));
  return (
    <View
      role="progressbar"
      aria-valuenow={Math.round(target)}
      aria-valuemin={0}
      aria-valuemax={100}
      style={{ height, borderRadius: height, backgroundColor: track, overflow: 'hidden' }}
    >
      <Animated.View style={[{ height, borderRadius: height, backgroundColor: color }, fill]} />
    </View>
  );
}

type AbsentProps = {
  loading?: boolean;
  /** As `failureOf` gives it. */
  error?: unknown;
  onRetry?: () => unknown;
  icon?: IconName;
  color?: string;
  title: string;
  text?: string;
  children?: ReactNode;
};

/** Stands where there is nothing to show: a spinner, the failure with "Try again", or the words for an empty answer. */
export function Absent({
  loading,
  error,
  onRetry,
  icon = 'inbox',
  color = NAVY,
  title,
  text,
  children,
}: AbsentProps) {
  const { Fonts } = useTheme();
  return (
    <View style={[styles.center, styles.absent]}>
      {loading ? (
        <ActivityIndicator size="large" color={NAVY} />
      ) : error && onRetry ? (
        <LoadError block onRetry={onRetry} />
      ) : (
        <>
          <IconTile icon={icon} color={color} size={64} style={styles.picture} />
          <Text style={[Fonts.small, Fonts.fw600, Fonts.center, { color: INK }]}>{title}</Text>
          {!!text && <Text style={[Fonts.ltiny, Fonts.center, { color: SLATE }]}>{text}</Text>}
          {children}
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  center: { alignItems: 'center', justifyContent: 'center' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  pill: {
    color: ORANGE,
    backgroundColor: alpha(ORANGE, 0.09),
    paddingHorizontal: 8,
    borderRadius: 10,
    overflow: 'hidden',
  },
  viewAll: { flexDirection: 'row', alignItems: 'center', marginLeft: 'auto' },
  absent: { gap: 4, paddingHorizontal: 24, paddingVertical: 44 },
  picture: { marginBottom: 10 },
});
