import { Dimensions } from 'react-native';

const Colors = {
  primary: '#31a6de',
  altprimary: '#13379B',
  secondary: '#c9d83e',
  primLight: '#F2EFFF',
  primLightDarker: '#DBE1FB',
  primMod: '#12369B',
  primMedium: '#313299',
  secLight: '#f2faf5',
  dot: '#d3d3d3',
  lightblue: '#F7FCFF',
  lightPink: '#F0D7ED',
  darkPink: '#A7479F',
  shadow: '#8383B6',
  lightOrange: '#FFE9E1',
  darkOrange: '#D07644',
  lightgrey: '#F3F4FF',
  grey: '#9e9e9e',
  lightshadow: '#F9F8FE',
  mediumshadow: '#FAFAFF',
  skyblue: '#E5F0FE',
  orange: '#E87E4C',
  mediumorange: '#ffebcd',
  mediumblue: '#D8D8F0',
  darkGreen: '#006600',
  pink: '#C50B4E',
  yellow: '#BDB718',
  darkshadow: '#3A5380',
  red: '#dc143c',
  lightred: '#EF5350',
  lightpink: '#FFF6F9',
  lightgreen: '#81FFC0',
  lightyellow: '#FFEB8114',
  lightorange: '#EA9812B0',
  shadowblue: '#7474B9',
  shadowred: '#B70000',
  shadowlightblue: '#A0B1DF',
  shadowmediumblue: '#F0F5FF',
  black: '#000000',
  white: '#ffffff',
  rating: '#FFC433',
  warning: '#FF9A6C',
  textGray800: '#081f45',
  textGray400: '#4D4D4D',
  textGray200: '#A1A1A1',
  textLink: '#2f7bcc',
  textWhite: '#FFFFFF',
  textgreen: '#c9d83e',
  success: '#28a745',
  gain: '#15803d',
  error: '#dc3545',
  hButton: '#313299',
  transparent: 'rgba(0,0,0,0)',
  inputBackground: '#FFFFFF',
};

const NavigationColors = { primary: Colors.primary, background: '#FFFFFF', card: '#FFFFFF' };

/** Tiles: `c` is the ground, `t` the text and icon on it. */
const TouchableColors = {
  c1: { c: Colors.lightOrange, t: Colors.darkOrange },
  c2: { c: Colors.lightPink, t: Colors.darkPink },
  c3: { c: '#DFECFA', t: '#499EC3' },
  c4: { c: '#F0EAD2', t: '#C09E47' },
  c5: { c: '#FFDDD2', t: '#B45F5F' },
  c6: { c: '#CAF0F8', t: '#2E5093' },
  c7: { c: '#F2E9E4', t: '#A68C65' },
  c8: { c: '#C7F9CC', t: '#4A923F' },
  c9: { c: '#CDC1FF', t: '#8B54C3' },
  c10: { c: '#DFE7FD', t: '#556CA6' },
  c11: { c: '#D8F2E4', t: '#5D9678' },
  c12: { c: '#EEE4E1', t: '#87574C' },
  c13: { c: '#F5E9C9', t: '#888537' },
};

const fontSizes = {
  mmicro: 4,
  smicro: 6,
  mdmicro: 8.5,
  micro: 10,
  lmicro: 11,
  tiny: 12,
  ltiny: 13,
  ssmall: 14,
  small: 16,
  lsmall: 18,
  regular: 20,
  lregular: 25,
  medium: 30,
  slarge: 35,
  large: 40,
};

const metrics = {
  smicro: 2,
  mmicro: 3,
  micro: 5,
  lmicro: 8,
  tiny: 10,
  ltiny: 12,
  def: 15,
  small: 20,
  lsmall: 17,
  sregular: 25,
  regular: 30,
  lregular: 33,
  slarge: 40,
  large: 60,
  llarge: 68,
};

/** Sizes are drawn for a window of 375 by 667 points. A smaller one shrinks them, a larger one leaves them. */
const { width, height } = Dimensions.get('window');
const scale = Math.min(width / 375, height / 667, 1);

const scaled = <Name extends string>(sizes: Record<Name, number>): Record<Name, number> => {
  const entries = Object.entries<number>(sizes).map(([name, size]) => [name, Math.round(size * scale)]);
  return Object.fromEntries(entries) as Record<Name, number>;
};

export const DefaultVariables = {
  Colors,
  NavigationColors,
  TouchableColors,
  FontSize: scaled(fontSizes),
  MetricsSizes: scaled(metrics),
};

export type Variables = typeof DefaultVariables;

/** `#rgb` or `#rrggbb` with an opacity; any other form throws. */
export function hexToRgbA(hex: string, alpha: number): string {
  const digits = /^#([\da-f]{3}|[\da-f]{6})$/i.exec(hex)?.[1];
  if (!digits) throw new Error('Bad Hex');
  const full = digits.length === 3 ? digits.replace(/./g, '$&$&') : digits;
  const bytes = [0, 2, 4].map((at) => Number.parseInt(full.slice(at, at + 2), 16));
  return `rgba(${[...bytes, alpha].join(',')})`;
}
