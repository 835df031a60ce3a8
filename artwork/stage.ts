import { mix } from './colour';
import { prop } from './props';
import { area, glow, group, line, place, shaded, type Run } from './svg';

/** The one shadow there is: soft, navy, under the object. */
export const ground = (x: number, y: number, rx: number, strength = 0.26) =>
  glow(x, y, rx, rx * 0.16, '#0d3a5b', strength);

export const spark = (x: number, y: number, radius: number, colour: string, opacity = 1) =>
  group(
    `translate(${x.toFixed(1)} ${y.toFixed(1)}) scale(${radius.toFixed(2)})`,
    area(
      'M0-1C.12-.25.25-.12 1 0C.25.12.12.25 0 1C-.12.25-.25.12-1 0C-.25-.12-.12-.25 0-1Z',
      colour,
      opacity,
    ),
  );

export const leaves = (x: number, y: number, scale: number, mirrored = false) => {
  const blade = (turn: number, size: number, tone: 'green' | 'teal' | 'lime') =>
    shaded(tone, (fill) =>
      group(
        `rotate(${turn}) scale(${size})`,
        area('M0 0C-13-13-12-34 0-48C12-34 13-13 0 0Z', fill) + line('M0-2V-36', '#fff', 1.4, 0.45),
      ),
    );
  return group(
    `translate(${x} ${y}) scale(${mirrored ? -scale : scale} ${scale})`,
    blade(-38, 1, 'green') + blade(0, 1.2, 'teal') + blade(36, 0.9, 'lime'),
  );
};

const BLOBS = [
  'M.50.02C.72-.02.93.13.98.38C1.03.64.90.93.62.98C.36 1.02.08.92.02.62C-.03.34.22.07.50.02Z',
  'M.38.05C.64-.05.90.06.97.33C1.03.58.98.86.72.95C.46 1.04.14.98.04.70C-.05.44.14.14.38.05Z',
  'M.55.03C.80.04 1.01.24.98.52C.95.82.74 1.01.46.97C.18.94-.02.75.02.46C.06.18.28.01.55.03Z',
] as const;
const FALLING: Run = [0, 0, 0.3, 1];
export const blob = (x: number, y: number, width: number, height: number, colour: string, number: number) =>
  shaded(
    [mix(colour, '#ffffff', 0.45), colour],
    (fill) =>
      group(`translate(${x} ${y}) scale(${width} ${height})`, area(BLOBS[number % 3] ?? BLOBS[0], fill)),
    FALLING,
  );

/** The main object, then in front of it left and right, then floating right and left. */
export const arrange = (x: number, y: number, size: number, objects: readonly string[]) => {
  const [main, left, right, highRight, highLeft] = objects.map((name) => (name === '-' ? undefined : name));
  const floor = y + size * 0.42;
  const front = (name: string, side: 1 | -1) =>
    ground(x + side * size * 0.48, floor + size * 0.03, size * 0.24) +
    place(x + side * size * 0.48, y + size * 0.2, size * 0.46, prop(name));
  return (
    (highLeft ? place(x - size * 0.52, y - size * 0.32, size * 0.27, prop(highLeft), -8) : '') +
    (highRight ? place(x + size * 0.54, y - size * 0.3, size * 0.28, prop(highRight), 8) : '') +
    ground(x, floor, size * 0.46) +
    (main ? place(x, y - size * 0.03, size * 0.86, prop(main)) : '') +
    (left ? front(left, -1) : '') +
    (right ? front(right, 1) : '')
  );
};
