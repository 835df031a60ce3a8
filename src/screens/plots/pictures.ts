import type { ImageSourcePropType } from 'react-native';

export const pictures = {
  estate: require('@/theme/assets/images/plots/hero.png') as ImageSourcePropType,
  house: require('@/theme/assets/images/plots/tdimg.png') as ImageSourcePropType,
  skyline: require('@/theme/assets/images/plots/btm.png') as ImageSourcePropType,
  ticket: require('@/theme/assets/images/plots/plotseclt.png') as ImageSourcePropType,
};
