import { StyleSheet, type ImageSourcePropType } from 'react-native';

import { palette, shadows } from '@/theme/palette';

/** `ink` can be read on `ground`. */
export type Tint = { ink: string; ground: string };

export const tints = {
  blue: { ink: '#2F6FED', ground: '#E6F1FC' },
  green: { ink: palette.gain, ground: '#DCFCE7' },
  orange: { ink: '#C2570C', ground: '#FFEDD5' },
  violet: { ink: palette.violet600, ground: palette.violet100 },
  red: { ink: palette.red600, ground: '#FEE9E9' },
  grey: { ink: '#475569', ground: palette.slate100 },
} satisfies Record<string, Tint>;

export const LIGHT_BLUE = '#3FB6EE';
export const LINE = '#E8ECF3';

export const pictures = {
  estate: require('@/theme/assets/images/plots/hero.png') as ImageSourcePropType,
  house: require('@/theme/assets/images/plots/tdimg.png') as ImageSourcePropType,
  skyline: require('@/theme/assets/images/plots/btm.png') as ImageSourcePropType,
  ticket: require('@/theme/assets/images/plots/plotseclt.png') as ImageSourcePropType,
};

export const look = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#F5F7FA' },
  fill: { flex: 1 },
  shrink: { flexShrink: 1 },
  body: { padding: 16, gap: 12 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  card: {
    padding: 14,
    gap: 12,
    borderRadius: 18,
    backgroundColor: palette.white,
    boxShadow: shadows.card,
  },
  /** The bar at the bottom that holds a screen's next step. */
  foot: {
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: palette.white,
    boxShadow: shadows.foot,
  },
  skyline: { position: 'absolute', left: 0, right: 0, bottom: 0, aspectRatio: 360 / 110 },
  /** A card as the row of a long list. */
  listed: { marginHorizontal: 16, marginBottom: 12 },
});
