export type Face =
  | 'Poppins'
  | 'Poppins-Medium'
  | 'Poppins-SemiBold'
  | 'Poppins-Bold'
  | 'Poppins-MediumItalic'
  | 'Roboto';

/** A face of the app's fonts, for styles that stand outside of a component; inside, the theme's `Fonts` have it. */
export const family = (face: Face): string => face;
