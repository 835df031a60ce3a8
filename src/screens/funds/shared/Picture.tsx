import type { ImageSourcePropType, ImageStyle, StyleProp } from 'react-native';

import { Image } from '@/components/ui/Image';

const pictures = {
  dashboard: require('@/theme/assets/images/funds/dashboard.png') as ImageSourcePropType,
  aum: require('@/theme/assets/images/funds/aum.png') as ImageSourcePropType,
  profit: require('@/theme/assets/images/funds/profit.png') as ImageSourcePropType,
  gains: require('@/theme/assets/images/funds/gains.png') as ImageSourcePropType,
  research: require('@/theme/assets/images/funds/research.png') as ImageSourcePropType,
  can: require('@/theme/assets/images/funds/can.png') as ImageSourcePropType,
  'desk-hero': require('@/theme/assets/images/funds/desk-hero.png') as ImageSourcePropType,
  'research-hero': require('@/theme/assets/images/funds/research-hero.png') as ImageSourcePropType,
  'can-hero': require('@/theme/assets/images/funds/can-hero.png') as ImageSourcePropType,
  compare: require('@/theme/assets/images/funds/compare.png') as ImageSourcePropType,
  factsheet: require('@/theme/assets/images/funds/factsheet.png') as ImageSourcePropType,
  tax: require('@/theme/assets/images/funds/tax.png') as ImageSourcePropType,
  dna: require('@/theme/assets/images/funds/dna.png') as ImageSourcePropType,
};

export type PictureName = keyof typeof pictures;

/** A picture of the fund pages. They travel with the app. */
export const Picture = ({ name, style }: { name: PictureName; style: StyleProp<ImageStyle> }) => (
  <Image source={pictures[name]} style={style} contentFit="contain" accessible={false} />
);
