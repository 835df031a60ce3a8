/** Ground colours: a pale one to fill with, and the strong one of the same family. */
export const TINT = {
  sky: ['#DFECFA', '#31a6de'],
  ice: ['#DFE7FD', '#4C6FE0'],
  aqua: ['#CAF0F8', '#0AA5C4'],
  leaf: ['#D8F2E4', '#2A9D6B'],
  mint: ['#D5F5DC', '#2FB457'],
  sand: ['#F0EAD2', '#C19A2E'],
  peach: ['#FFE9E1', '#F0805A'],
  coral: ['#FFDDD2', '#E8704F'],
  pink: ['#F0D7ED', '#B4559F'],
  violet: ['#E2DBFF', '#6C4DE0'],
} as const satisfies Record<string, Pair>;

/** Object colours: the end that the light reaches, and the deep end. Light comes from the top left. */
export const TONE = {
  blue: ['#6CCBF5', '#1B86C4'],
  navy: ['#2C6FB0', '#0E3566'],
  royal: ['#5B86F0', '#13379B'],
  lime: ['#E3EE7A', '#A9BB1E'],
  gold: ['#FFE08A', '#F3A11F'],
  green: ['#6FDD9A', '#1C9A5E'],
  coral: ['#FFB199', '#E8613C'],
  pink: ['#F3A6DC', '#B4459B'],
  violet: ['#B3A1FF', '#6346D9'],
  teal: ['#6FE3E8', '#0B93AE'],
  paper: ['#FFFFFF', '#DCE9F6'],
  steel: ['#E8F0F8', '#A9BED3'],
} as const satisfies Record<string, Pair>;

export type Pair = readonly [light: string, deep: string];
export type Tint = keyof typeof TINT;
export type Tone = keyof typeof TONE;
export const isTint = (word: string): word is Tint => Object.hasOwn(TINT, word);
export const isTone = (word: string): word is Tone => Object.hasOwn(TONE, word);

type Triple = readonly [number, number, number];
const channels = (hex: string): Triple => {
  const full = hex.length === 4 ? hex.replace(/[^#]/g, '$&$&') : hex;
  const at = (i: number) => parseInt(full.slice(i, i + 2), 16) / 255;
  return [at(1), at(3), at(5)];
};
const toHex = (rgb: Triple) =>
  `#${rgb
    .map((part) =>
      Math.round(part * 255)
        .toString(16)
        .padStart(2, '0'),
    )
    .join('')}`;

/** The colour `share` of the way from `a` to `b`. */
export const mix = (a: string, b: string, share: number) => {
  const [from, to] = [channels(a), channels(b)];
  const part = (i: 0 | 1 | 2) => from[i] * (1 - share) + to[i] * share;
  return toHex([part(0), part(1), part(2)]);
};

const toHsl = ([r, g, b]: Triple): Triple => {
  const [max, min] = [Math.max(r, g, b), Math.min(r, g, b)];
  const [range, light] = [max - min, (max + min) / 2];
  if (!range) return [0, 0, light];
  const sixth = max === r ? ((g - b) / range + 6) % 6 : max === g ? (b - r) / range + 2 : (r - g) / range + 4;
  return [sixth * 60, range / (1 - Math.abs(2 * light - 1)), light];
};
const toRgb = ([hue, strength, light]: Triple): Triple => {
  const part = (n: number) => {
    const k = (n + hue / 30) % 12;
    return light - strength * Math.min(light, 1 - light) * Math.max(-1, Math.min(k - 3, 9 - k, 1));
  };
  return [part(0), part(8), part(4)];
};

const HUE: Partial<Record<Tone, number>> = {
  blue: 202,
  navy: 214,
  royal: 224,
  lime: 64,
  gold: 42,
  green: 148,
  coral: 14,
  pink: 315,
  violet: 252,
  teal: 188,
};
const RED = 345;
const turn = (a: number, b: number) => ((a - b + 540) % 360) - 180;

/** The sets' purple greys become our cool blue; with a tone, an object's main red or pink becomes that colour. */
const shift = ([hue, strength, light]: Triple, tone?: Tone): Triple => {
  const target = tone && HUE[tone];
  if (target !== undefined && strength > 0.35 && Math.abs(turn(hue, RED)) < 37)
    return [target + turn(hue, RED) * 0.25, strength * 0.88, light];
  if (hue > 228 && hue < 312)
    return strength > 0.55 ? [222, strength * 0.9, light] : [212, strength * 0.95, light];
  return [hue, strength, light];
};

const HEX = /#([0-9a-fA-F]{6}|[0-9a-fA-F]{3})(?=["')])/g;
const SHADOW = /values="0 0 0 0 ([\d.]+) 0 0 0 0 ([\d.]+) 0 0 0 0 ([\d.]+) 0 0 0 ([\d.]+) 0"/g;

/** Brings the colours of a foreign drawing, those of its inner shadows included, to our palette. */
export const recolour = (drawing: string, tone?: Tone) => {
  const moved = (rgb: Triple) => toRgb(shift(toHsl(rgb), tone));
  return drawing
    .replace(HEX, (hex) => toHex(moved(channels(hex))))
    .replace(SHADOW, (_, r: string, g: string, b: string, alpha: string) => {
      const rows = moved([Number(r), Number(g), Number(b)]).map((part) => `0 0 0 0 ${part.toFixed(3)}`);
      return `values="${rows.join(' ')} 0 0 0 ${alpha} 0"`;
    });
};
