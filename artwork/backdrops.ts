import { mix, TINT, type Pair, type Tint } from './colour';
import { arrange, spark } from './stage';
import { area, box, dot, DOWN, glow, group, oval, shaded, type Run } from './svg';

export type Frame = {
  width: number;
  height: number;
  tint: Tint;
  /** A ground for white text. */
  deep: boolean;
  /** What stands at the right stands at the left instead. */
  left: boolean;
  objects: readonly string[];
  /** Spread by name, for what is chosen by chance. */
  number: number;
};

/** Grounds for white text, light end and deep end. */
const DEEP: Record<Tint, Pair> = {
  sky: ['#2F9FD4', '#0B4A6B'],
  ice: ['#2D62C4', '#13379B'],
  aqua: ['#16A0BD', '#0b4f74'],
  leaf: ['#2CA673', '#0d5b52'],
  violet: ['#7C63E6', '#2D2A86'],
  peach: ['#F28C5C', '#C9482A'],
  pink: ['#C96AB5', '#6B2D86'],
  sand: ['#D9A63A', '#9C6416'],
  mint: ['#36B25F', '#0F6B50'],
  coral: ['#EE7C66', '#B8392C'],
};
const FALLING: Run = [0, 0, 0.35, 1];
export const groundPair = (tint: Tint, deep: boolean): Pair =>
  deep ? DEEP[tint] : ['#FFFFFF', TINT[tint][0]];
/** What draws upon a ground: white on a deep one, its strong colour on a pale one. */
export const inkOf = (tint: Tint, deep: boolean) => (deep ? '#ffffff' : TINT[tint][1]);

export const fillGround = ({ width, height, tint, deep }: Frame) =>
  shaded(groundPair(tint, deep), (fill) => box(0, 0, width, height, 0, fill), FALLING);

/** Rings of light from the upper right corner. */
const rings = ({ width, height, tint, deep }: Frame) => {
  const [ink, far, strength] = [inkOf(tint, deep), Math.max(width, height), deep ? 1 : 0.8];
  const ring = (x: number, y: number, radius: number, opacity: number) =>
    dot(width * x, height * y, far * radius, ink, +(opacity * strength).toFixed(3));
  return (
    ring(0.98, 0.02, 0.3, 0.07) +
    ring(0.98, 0.02, 0.21, 0.08) +
    ring(0.98, 0.02, 0.12, 0.1) +
    ring(0, 0.74, 0.13, 0.05)
  );
};

export const wave = ({ width, height }: Frame, level: number, swell: number, fill: string, opacity = 1) =>
  area(
    `M0 ${height * level}C${width * 0.3} ${height * (level - swell)} ${width * 0.62} ${height * (level + swell)} ${width} ${height * (level - swell * 0.5)}V${height}H0Z`,
    fill,
    opacity,
  );

const grid = ({ width, height, tint, deep }: Frame) => {
  const [ink, far] = [inkOf(tint, deep), Math.max(width, height)];
  return [0, 1, 2, 3]
    .flatMap((row) =>
      [-2, -1, 0, 1, 2].map((column) =>
        dot(
          width * 0.5 + far * column * 0.022,
          height - far * (0.03 + row * 0.022),
          far * 0.0028,
          ink,
          deep ? 0.3 : 0.24,
        ),
      ),
    )
    .join('');
};

/** Where words stand anywhere: no star lies among them. */
export const plainGround = (frame: Frame) => {
  const { deep } = frame;
  const ink = inkOf(frame.tint, deep);
  return (
    fillGround(frame) +
    rings(frame) +
    wave(frame, 0.84, 0.05, ink, deep ? 0.06 : 0.05) +
    wave(frame, 0.91, 0.04, ink, deep ? 0.07 : 0.06) +
    grid(frame)
  );
};

/**
 * A calm ground: the app writes on its middle. Objects, when given, stand at the right of a wide one and at the foot of
 * a tall one.
 */
export const backdrop = (frame: Frame) => {
  const { width, height, tint, deep, left, objects } = frame;
  const [far, wide, ink] = [Math.max(width, height), width > height * 1.15, inkOf(tint, deep)];
  const size = wide ? Math.min(height * 0.98, width * 0.38) : width * 0.58;
  const [x, y] = wide
    ? [left ? size * 0.8 : width - size * 0.8, height * 0.5]
    : [width / 2, height - size * 0.56];
  const halo = (radius: number, opacity: number) => dot(x, y, size * radius, '#fff', opacity);
  return (
    plainGround(frame) +
    spark(
      width * (wide ? 0.62 : 0.2),
      height * (wide ? 0.14 : 0.1),
      far * 0.014,
      deep ? '#c9d83e' : '#F3A11F',
      0.9,
    ) +
    spark(width * (wide ? 0.95 : 0.88), height * 0.42, far * 0.011, deep ? '#fff' : ink, 0.7) +
    (objects.length
      ? halo(0.56, deep ? 0.14 : 0.6) + halo(0.42, deep ? 0.16 : 0.6) + arrange(x, y, size, objects)
      : '')
  );
};

const cloud = (x: number, y: number, size: number, colour: string, opacity: number) =>
  group(
    `translate(${x} ${y}) scale(${size})`,
    area('M-30 8C-40 8-40-6-29-6C-28-18-10-20-6-11C0-18 14-15 14-5C26-6 28 8 18 8Z', colour, opacity),
  );

type House = readonly [x: number, width: number, height: number, roof: 'flat' | 'gable' | 'step' | 'dome'];
const CITY: readonly House[] = [
  [-4, 34, 62, 'flat'],
  [28, 26, 92, 'step'],
  [56, 36, 48, 'gable'],
  [96, 24, 118, 'flat'],
  [122, 30, 76, 'dome'],
  [156, 40, 54, 'gable'],
  [200, 26, 104, 'step'],
  [228, 32, 70, 'flat'],
  [264, 24, 130, 'flat'],
  [290, 38, 58, 'dome'],
  [330, 34, 88, 'step'],
];

const building = ([x, width, height, roof]: House, floor: number, fill: string, glass: string) => {
  const top = floor - height;
  const cap = {
    flat: '',
    gable: area(`M${x - 3} ${top + 1}L${x + width / 2} ${top - 15}L${x + width + 3} ${top + 1}Z`, fill),
    step:
      box(x + width * 0.2, top - 9, width * 0.6, 12, 2, fill) +
      box(x + width * 0.47, top - 22, 2, 16, 1, fill),
    dome:
      area(
        `M${x + 3} ${top + 1}C${x + 3} ${top - 20} ${x + width - 3} ${top - 20} ${x + width - 3} ${top + 1}Z`,
        fill,
      ) + box(x + width / 2 - 1, top - 24, 2, 12, 1, fill),
  }[roof];
  const windows = Array.from({ length: Math.floor(height / 15) }, (_, row) =>
    Array.from({ length: Math.floor(width / 10) }, (__, column) =>
      box(x + 5 + column * 9, top + 7 + row * 14, 4.4, 6.4, 1, glass, 0.65),
    ).join(''),
  );
  return box(x, top, width, height + 4, 2.5, fill) + cap + windows.join('');
};

const tree = (x: number, floor: number, size: number, light: string, deep: string) =>
  box(x - size * 0.05, floor - size * 0.5, size * 0.1, size * 0.5, 1, deep) +
  oval(x, floor - size * 0.72, size * 0.26, size * 0.36, light) +
  oval(x + size * 0.07, floor - size * 0.66, size * 0.16, size * 0.26, deep, 0.25);

type Skyline = { floor: number; meadow: number; tone: (share: number) => string; clouds: number };
/** A town of one colour, 360 wide, whose ground lies at `floor`. */
const townBody = ({ floor, meadow, tone, clouds }: Skyline) => {
  const far = CITY.map(([x, width, height, roof]): House => [x + 14, width * 0.9, height * 0.78 + 46, roof]);
  const trees = [16, 40, 150, 172, 248, 318, 344];
  return (
    cloud(70, floor - 190, 0.9, '#fff', clouds) +
    cloud(300, floor - 226, 0.7, '#fff', clouds) +
    far.map((house) => building(house, floor, tone(0.07), tone(0.03))).join('') +
    CITY.map((house) => building(house, floor, tone(0.17), tone(0.05))).join('') +
    area(
      `M0 ${floor - 12}C80 ${floor - 34} 150 ${floor + 2} 230 ${floor - 16}S330 ${floor - 22} 360 ${floor - 10}V${floor + 60}H0Z`,
      tone(0.28),
    ) +
    trees.map((x, i) => tree(x, floor - 4 + (i % 2) * 6, 34 + (i % 3) * 9, tone(0.42), tone(0.6))).join('') +
    shaded(
      [tone(0.36), tone(0.2), tone(0.1)],
      (fill) =>
        area(
          `M0 ${floor + 12}C90 ${floor - 10} 190 ${floor + 26} 360 ${floor + 2}V${floor + meadow}H0Z`,
          fill,
        ),
      DOWN,
    )
  );
};

/** A tall calm page with a town of the same colour under a low sun; buttons stand on the meadow before it. */
export const town = (frame: Frame) => {
  const { width, height, tint, deep } = frame;
  const [light, dark] = groundPair(tint, deep);
  const scale = width / 360;
  const meadow = Math.min(144, (height / scale) * 0.185);
  const floor = height / scale - meadow;
  const [sun, sky] = deep ? ['#FFE9A8', 0.12] : ['#FFF1C4', 0.4];
  return (
    shaded([light, mix(light, dark, 0.55), dark], (fill) => box(0, 0, width, height, 0, fill), DOWN) +
    rings(frame) +
    group(
      `scale(${scale})`,
      glow(262, floor - 120, 150, 150, '#FFE08A', deep ? 0.35 : 0.55) +
        dot(262, floor - 120, 24, sun, 0.9) +
        townBody({
          floor,
          meadow: meadow + 2,
          clouds: sky,
          tone: (share) => mix(dark, inkOf(tint, deep), share),
        }),
    )
  );
};
/** The town alone, for the foot of a white page. */
export const skyline = ({ width, height, tint }: Frame) =>
  group(
    `translate(0 ${height - 72 * (width / 360)}) scale(${width / 360})`,
    group(
      'scale(1 .5)',
      townBody({
        floor: 88,
        meadow: 60,
        clouds: 0,
        tone: (share) => mix(TINT[tint][0], TINT[tint][1], share),
      }),
    ),
  );

/** Soft hills one behind the other, for pages that end in a form. */
export const hills = (frame: Frame) => {
  const { width, height, tint, deep, objects } = frame;
  const ink = inkOf(tint, deep);
  const size = width * 0.5;
  return (
    fillGround(frame) +
    rings(frame) +
    glow(width * 0.2, height * 0.78, width * 0.5, width * 0.4, '#fff', deep ? 0.14 : 0.9) +
    wave(frame, 0.76, 0.03, ink, 0.08) +
    wave(frame, 0.82, -0.035, ink, 0.1) +
    (objects.length ? arrange(width / 2, height * 0.885 - size * 0.42, size, objects) : '') +
    wave(frame, 0.905, 0.015, ink, 0.16)
  );
};
