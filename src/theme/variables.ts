import { Dimensions } from 'react-native';

import { palette as Colors } from './palette';

const NavigationColors = { primary: Colors.primary, background: Colors.white, card: Colors.white };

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
