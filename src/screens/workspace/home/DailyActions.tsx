import { memo } from 'react';
import { ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';

import { Imageurl } from '@/components/ui/Imageurl';
import { Press } from '@/components/ui/Press';
import { Skeleton } from '@/components/ui/Skeleton';
import { useTheme } from '@/theme';
import { alpha, AMBER, Icon, INK, NAVY, type IconName } from '@/theme/workspace';

import { useWorkspace } from '../frame/useWorkspace';
import { IconTile } from '../shared/IconTile';
import { oneLine } from '../shared/tiles';
import type { Highlight } from './documents';
import { visualOf } from './visuals';

/** Of a card with a title of two lines. */
const HEIGHT = 114;

type Props = {
  actions: readonly Highlight[];
  /** Keeps their place, so that nothing moves under a finger. */ waiting: boolean;
};

/** The five most pressing actions of the day, and the way to all of them. */
export const DailyActions = memo(function DailyActions({ actions, waiting }: Props) {
  const { Fonts } = useTheme();
  const width = useWindowDimensions().width * 0.36;
  const { open, openAction } = useWorkspace();
  if (!actions.length && !waiting) return null;
  return (
    <View style={styles.block}>
      <View style={styles.heading}>
        <Imageurl path="orbisk" name="stars.png" />
        <View>
          <Text style={[Fonts.ssmall, Fonts.fw500, Fonts.center, { color: INK }]}>My Daily Actions for</Text>
          <Text style={[Fonts.regular, Fonts.fw700, Fonts.center, { color: AMBER }]}>Customer’s Lumora</Text>
        </View>
        <Imageurl path="orbisk" name="stars.png" />
      </View>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.strip}>
        {waiting &&
          [0, 1, 2].map((at) => (
            <Skeleton key={at} w={width} h={HEIGHT} bR={18} mX={0} mY={0} stagger={at} />
          ))}
        {actions.slice(0, 5).map(({ Key, Title, Count, Nav }) => (
          <DailyActionCard
            key={Key}
            {...visualOf(Key)}
            title={Title}
            count={Count}
            onPress={() => openAction(Nav)}
          />
        ))}
        {!waiting && (
          <DailyActionCard
            title={'More\nActions'}
            color={NAVY}
            bg="#eef0fb"
            onPress={() => open('DailyActions')}
          />
        )}
      </ScrollView>
    </View>
  );
});

type CardProps = {
  title: string;
  count?: number;
  icon?: IconName;
  color: string;
  bg: string;
  onPress: () => void;
};

function DailyActionCard({ title, count, icon, color, bg, onPress }: CardProps) {
  const { Colors, Fonts } = useTheme();
  const { width } = useWindowDimensions();
  return (
    <Press
      label={count === undefined ? oneLine(title) : `${title}, ${count}`}
      onPress={onPress}
      style={[styles.card, { width: width * 0.36, backgroundColor: bg, borderColor: alpha(color, 0.2) }]}
    >
      <View style={styles.top}>
        <View style={[styles.circle, { backgroundColor: Colors.white }]}>
          {count === undefined ? (
            <Icon name="chevron-right" size={20} color={color} />
          ) : (
            <Text style={[Fonts.small, Fonts.fw700, { color }]}>{count}</Text>
          )}
        </View>
        {icon && <IconTile icon={icon} color={color} bg={Colors.white} size={30} />}
      </View>
      <Text numberOfLines={2} style={[Fonts.tiny, Fonts.fw600, Fonts.primary]}>
        {title}
      </Text>
    </Press>
  );
}

const styles = StyleSheet.create({
  block: { gap: 12 },
  heading: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 14 },
  strip: { gap: 12, paddingHorizontal: 16 },
  card: { justifyContent: 'flex-start', gap: 10, padding: 12, borderRadius: 18, borderWidth: 1 },
  top: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  circle: {
    minWidth: 42,
    height: 42,
    paddingHorizontal: 6,
    borderRadius: 21,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
