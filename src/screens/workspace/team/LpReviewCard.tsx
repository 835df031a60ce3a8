import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import { alpha, Animated, GREEN, Icon, INK, MUTED, NAVY } from '@/theme/workspace';
import { capitalizeWords } from '@/utils/string';

import { Chip } from '../shared/Chip';
import { IconTile } from '../shared/IconTile';
import { card, rowIn, SLATE } from '../shared/styles';
import { LpAvatar } from './LpAvatar';
import { compactRupees, type Review } from './review';

const TILES = [
  { field: 'Aum', label: 'Lumora Grow', color: '#4f6ef7', icon: 'trending-up' },
  { field: 'HealthPrem', label: 'Lumora Health', color: palette.red500, icon: 'heart' },
  { field: 'LifePrem', label: 'Lumora Care', color: palette.violet500, icon: 'shield' },
  { field: 'MotorPrem', label: 'Lumora Guard', color: palette.amber500, icon: 'truck' },
] as const;

type Props = { review: Review; index: number; onDrill: (review: Review) => void };

export const LpReviewCard = memo(function LpReviewCard({ review, index, onDrill }: Props) {
  const { Fonts } = useTheme();
  const name = review.FullName || 'LP';
  const role = capitalizeWords(review.Role);
  const content = (
    <>
      <View style={styles.head}>
        <LpAvatar id={review.Id} name={review.FullName} />
        <View style={styles.rest}>
          <Text numberOfLines={1} style={[Fonts.ssmall, Fonts.fw600, { color: INK }]}>
            {name}
          </Text>
          <View style={styles.facts}>
            {review.CanDrill ? (
              <Chip text={role || 'Team'} color={NAVY} />
            ) : (
              !!role && <Text style={[Fonts.tiny, Fonts.fw500, { color: MUTED }]}>{role}</Text>
            )}
            {!!review.Mobile && <Text style={[Fonts.tiny, { color: SLATE }]}>{review.Mobile}</Text>}
          </View>
        </View>
        <View>
          <Text style={[Fonts.microB, Fonts.right, { color: SLATE }]}>Earned</Text>
          <Text style={[Fonts.ssmall, Fonts.fw700, Fonts.right, { color: GREEN }]}>
            {compactRupees(review.Earned)}
          </Text>
        </View>
        {!!review.CanDrill && <Icon name="chevron-right" color={MUTED} style={styles.arrow} />}
      </View>
      <View style={styles.tiles}>
        {TILES.map(({ field, label, color, icon }) => (
          <View key={field} style={[styles.tile, { backgroundColor: alpha(color, 0.05) }]}>
            <IconTile icon={icon} color={color} size={30} />
            <View style={styles.rest}>
              <Text style={[Fonts.microB, { color: SLATE }]}>{label}</Text>
              <Text style={[Fonts.ltiny, Fonts.fw700, { color }]}>{compactRupees(review[field])}</Text>
            </View>
          </View>
        ))}
      </View>
    </>
  );
  return (
    <Animated.View entering={rowIn(index)} style={styles.place}>
      {review.CanDrill ? (
        <Press wordy label={`Team of ${name}`} onPress={() => onDrill(review)} style={card}>
          {content}
        </Press>
      ) : (
        <View style={card}>{content}</View>
      )}
    </Animated.View>
  );
});

const styles = StyleSheet.create({
  place: { paddingHorizontal: 16, paddingBottom: 12 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  rest: { flex: 1 },
  facts: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 6 },
  arrow: { marginHorizontal: -6 },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 12 },
  tile: {
    flexGrow: 1,
    flexBasis: '40%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    padding: 8,
    borderRadius: 12,
  },
});
