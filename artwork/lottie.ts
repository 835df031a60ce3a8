/** The pieces of a Lottie film as plain data: 30 frames a second, 300 by 300, no expressions. */
type Json = string | number | boolean | readonly Json[] | { readonly [key: string]: Json };
type Part = { readonly [key: string]: Json };
type Point = readonly [x: number, y: number];
/** The frame, then the value or values that hold there. */
type Frames = readonly (readonly number[])[];
/** Numbers in rows, as `'0 150 40, 12 150 90'`: frames with their values, or points. */
export const rows = (text: string): number[][] => text.split(', ').map((row) => row.split(' ').map(Number));

const round = (value: number) => +value.toFixed(2);
const channels = (hex: string) => [1, 3, 5].map((i) => +(parseInt(hex.slice(i, i + 2), 16) / 255).toFixed(3));
const still = (value: Json): Part => ({ a: 0, k: value });

const EASE = { i: { x: [0.3], y: [1] }, o: { x: [0.5], y: [0] } };
/** Starts slowly and lands hard. */
export const FALL = { i: { x: [0.8], y: [0.7] }, o: { x: [0.5], y: [0] } };
const moving = (frames: Frames, ease: Part = EASE): Part => ({
  a: 1,
  k: frames.map(([t = 0, ...value], i) => ({ t, s: value, ...(i < frames.length - 1 ? ease : {}) })),
});

type Motion = {
  place?: Frames | Point;
  turn?: Frames;
  size?: Frames | number;
  opacity?: Frames;
  ease?: Part;
};
const isFrames = (value: Frames | Point | number): value is Frames =>
  Array.isArray(value) && Array.isArray(value[0]);
const deepened = (frames: Frames): Frames => frames.map((row) => [...row, 0]);
/** One size counts for both directions. */
const wide = (frames: Frames): Frames => frames.map(([frame = 0, x = 100, y = x]) => [frame, x, y, 100]);

/** One thing that moves as a whole; layers listed first stand in front. */
export const layer = (
  shapes: readonly Part[],
  { place = [150, 150], turn, size = 100, opacity, ease }: Motion = {},
): Part => ({
  ty: 4,
  ks: {
    p: isFrames(place) ? moving(deepened(place), ease) : still([...place, 0]),
    r: turn ? moving(turn, ease) : still(0),
    s: isFrames(size) ? moving(wide(size), ease) : still([size, size, 100]),
    o: opacity ? moving(opacity) : still(100),
    a: still([0, 0, 0]),
  },
  shapes,
});

export const film = (name: string, length: number, layers: readonly Part[]) => ({
  v: '5.7.0',
  fr: 30,
  ip: 0,
  op: length,
  w: 300,
  h: 300,
  nm: name,
  ddd: 0,
  assets: [],
  layers: layers.map((part, i) => ({
    ddd: 0,
    ind: i + 1,
    nm: `${name} ${i + 1}`,
    sr: 1,
    ip: 0,
    op: length,
    st: 0,
    bm: 0,
    ao: 0,
    ...part,
  })),
});

const STAY = {
  ty: 'tr',
  p: still([0, 0]),
  a: still([0, 0]),
  s: still([100, 100]),
  r: still(0),
  o: still(100),
};
export const group = (...parts: readonly Part[]): Part => ({ ty: 'gr', it: [...parts, STAY] });
export const flat = (colour: string, opacity = 100): Part => ({
  ty: 'fl',
  c: still([...channels(colour), 1]),
  o: still(opacity),
  r: 1,
});
/** A fill from light to deep along the light, over a shape of that radius. */
export const shade = (light: string, deep: string, radius: number): Part => ({
  ty: 'gf',
  t: 1,
  o: still(100),
  r: 1,
  s: still([-radius * 0.7, -radius * 0.7]),
  e: still([radius * 0.7, radius * 0.7]),
  g: { p: 2, k: still([0, ...channels(light), 1, ...channels(deep)]) },
});
export const pen = (colour: string, width: number, opacity = 100): Part => ({
  ty: 'st',
  c: still([...channels(colour), 1]),
  o: still(opacity),
  w: still(width),
  lc: 2,
  lj: 2,
});
/** Draws a line from its start to its end between two frames. */
export const drawn = (from: number, to: number): Part => ({
  ty: 'tm',
  s: still(0),
  e: moving([
    [from, 0],
    [to, 100],
  ]),
  o: still(0),
  m: 1,
});

export const disc = (radius: number, x = 0, y = 0): Part => ({
  ty: 'el',
  p: still([x, y]),
  s: still([radius * 2, radius * 2]),
});
export const oval = (rx: number, ry: number, x = 0, y = 0): Part => ({
  ty: 'el',
  p: still([x, y]),
  s: still([rx * 2, ry * 2]),
});
export const box = (x: number, y: number, width: number, height: number, radius = 0): Part => ({
  ty: 'rc',
  p: still([x + width / 2, y + height / 2]),
  s: still([width, height]),
  r: still(radius),
});
/** Straight lines, or curves with a handle before (`into`) and behind (`out`) each point. */
export const path = (points: Frames, closed = false, into?: Frames, out?: Frames): Part => {
  const none = points.map(() => [0, 0]);
  return { ty: 'sh', ks: still({ c: closed, v: points, i: into ?? none, o: out ?? none }) };
};

/** The place `radius` away from the middle. */
export const around = (angle: number, radius: number): Point => [
  round(150 + radius * Math.cos(angle)),
  round(150 + radius * Math.sin(angle)),
];
