import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { useTheme } from '@/theme';

/** How full each of the five stars is. Without a rating it is a good one. */
export function starsOf(rating?: string | null): number[] {
  const stars = rating ? Number(rating) : 4.5;
  return [0, 1, 2, 3, 4].map((before) => Math.min(1, Math.max(0, stars - before)));
}

export function Stars({ rating, size = 18 }: { rating?: string | null; size?: number }) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  return (
    <View
      style={[styles.stars, { gap: size / 6 }]}
      accessible
      role="img"
      accessibilityLabel={t('{{rating}} of 5 stars', { rating: rating || 4.5 })}
    >
      {starsOf(rating).map((share, at) => (
        // oxlint-disable-next-line react/no-array-index-key -- five places that never move
        <View key={at}>
          <Ionicons name="star" size={size} color={Colors.dot} />
          <View style={[styles.gold, { width: share * size }]}>
            <Ionicons name="star" size={size} color={Colors.rating} />
          </View>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  stars: { flexDirection: 'row' },
  gold: { position: 'absolute', left: 0, top: 0, overflow: 'hidden' },
});
