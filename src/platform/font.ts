export type Face =
  | 'Poppins'
  | 'Poppins-Medium'
  | 'Poppins-SemiBold'
  | 'Poppins-Bold'
  | 'Poppins-MediumItalic'
  | 'Roboto';

/** A face of the app's fonts, for styles that stand outside of a component; inside, the theme's `Fonts` have it. */
export const family = (face: Face): string => face;

const weights: { [Name in Face]?: string } = {
  'Poppins-Medium': '500',
  'Poppins-SemiBold': '600',
  'Poppins-Bold': '700',
};

/** A face for the text of a drawing. An iPhone takes the regular one of its family unless the weight is named too. */
export const drawnFace = (face: Face) => ({ fontFamily: face as string, fontWeight: weights[face] });
