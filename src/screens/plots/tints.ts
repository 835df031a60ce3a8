import { palette } from '@/theme/palette';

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
/** Of the thin lines inside a card. */
export const LINE = '#E8ECF3';
