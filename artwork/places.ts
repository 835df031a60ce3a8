import { fillGround, inkOf, wave, type Frame } from './backdrops';
import { mix, TINT } from './colour';
import { prop } from './props';
import { arrange, ground, spark } from './stage';
import { box, dot, DOWN, glow, group, line, place, shaded } from './svg';

/** The page behind the firm's name as the app starts: rings of light round the middle, which stays dark enough for it. */
export const night = (frame: Frame) => {
  const { width, height } = frame;
  const [x, y] = [width / 2, height / 2];
  const star = (i: number) => {
    const [sx, sy] = [((i * 73) % 100) / 100, ((i * 41 + 17) % 100) / 100];
    return dot(
      +(sx * width).toFixed(1),
      +(sy * height * 0.8).toFixed(1),
      0.7 + (i % 3) * 0.45,
      '#fff',
      0.25 + (i % 4) * 0.1,
    );
  };
  const ring = (radius: number, opacity: number) =>
    `<circle cx="${x}" cy="${y}" r="${width * radius}" fill="none" stroke="#fff" stroke-width="1.2" opacity="${opacity}"/>`;
  return (
    shaded(['#1C7FB4', '#0D5B81', '#083D59'], (fill) => box(0, 0, width, height, 0, fill), [0, 0, 0.5, 1]) +
    glow(width * 0.9, height * 0.04, width * 0.8, width * 0.8, '#6CCBF5', 0.4) +
    glow(width * 0.06, height * 0.96, width * 0.7, width * 0.5, '#c9d83e', 0.16) +
    Array.from({ length: 34 }, (_, i) => star(i)).join('') +
    ring(0.44, 0.1) +
    ring(0.6, 0.08) +
    ring(0.78, 0.06) +
    ring(0.98, 0.045) +
    wave(frame, 0.8, 0.04, '#fff', 0.05) +
    wave(frame, 0.86, -0.04, '#fff', 0.06) +
    wave(frame, 0.93, 0.03, '#31a6de', 0.22) +
    spark(width * 0.16, height * 0.14, 7, '#c9d83e') +
    spark(width * 0.84, height * 0.3, 5, '#fff', 0.85) +
    spark(width * 0.2, height * 0.72, 5, '#FFD15C', 0.85)
  );
};

/** A town map seen from above, pale enough to write on. */
export const streets = ({ width, height }: Frame) => {
  const road = (d: string, wide: number) => line(d, '#fff', wide);
  return group(
    `scale(${width / 340} ${height / 140})`,
    box(0, 0, 340, 140, 0, '#EAF1E6') +
      box(18, 14, 62, 40, 5, '#D5EBCB') +
      box(228, 84, 70, 46, 5, '#D5EBCB') +
      line('M-10 118C60 92 96 138 160 120S262 40 350 58', '#C3E3F5', 17) +
      [
        [98, 16],
        [150, 20],
        [196, 12],
        [102, 62],
        [148, 66],
        [26, 78],
        [250, 18],
        [292, 20],
      ]
        .map(([x = 0, y = 0], i) => box(x, y, 34, 24 + (i % 2) * 6, 3, '#E0E3DA'))
        .join('') +
      road('M-5 64H345M88 -5V145M190 -5V145M-5 100L120 145M240 -5L345 76', 7) +
      road('M140 -5V64M240 64V145M40 64V145M290 -5V64', 4) +
      line('M-5 64H345', '#FFE3A3', 2.4),
  );
};

/** A road at the foot of a tall page, with a vehicle on it and hills behind. */
export const road = (frame: Frame) => {
  const { width, height, tint, deep, objects } = frame;
  // Small enough to stand whole below what a short phone shows above it.
  const [ink, size] = [inkOf(tint, deep), width * 0.44];
  const floor = height * 0.93;
  const tree = (x: number, scale: number) =>
    place(width * x, floor - 17 * scale - 20, 54 * scale, prop(scale > 1 ? 'oak' : 'tree'));
  return (
    fillGround(frame) +
    glow(width * 0.72, height * 0.66, width * 0.42, width * 0.42, '#FFE08A', 0.5) +
    dot(width * 0.72, height * 0.66, 26, '#FFF1C4', 0.95) +
    wave(frame, 0.74, 0.035, ink, 0.12) +
    wave(frame, 0.79, -0.03, ink, 0.16) +
    tree(0.08, 1.1) +
    tree(0.24, 0.8) +
    tree(0.92, 1.2) +
    shaded(['#6B7F92', '#44566A'], (fill) => box(0, floor - 22, width, height - floor + 22, 0, fill), DOWN) +
    box(0, floor - 25, width, 4, 0, '#fff', 0.8) +
    line(`M8 ${floor + 14}H${width}`, '#fff', 3, 0.75).replace(
      'stroke-linecap',
      'stroke-dasharray="26 20" stroke-linecap',
    ) +
    ground(width * 0.48, floor + 1, size * 0.44, 0.5) +
    place(width * 0.48, floor - size * 0.36, size, prop(objects[0] ?? 'car')) +
    line(
      `M${width * 0.84} ${floor - 46}H${width * 0.95}M${width * 0.82} ${floor - 30}H${width * 0.9}`,
      '#fff',
      3,
      0.7,
    )
  );
};

/** What an article is about, on a hill under a wide sky. Its foot stays calm: titles stand there. */
export const story = (frame: Frame) => {
  const { width, height, tint, objects } = frame;
  const [pale, strong] = TINT[tint];
  const size = height * 0.68;
  const [x, y] = [width / 2, height * 0.41];
  return (
    shaded([mix(pale, strong, 0.4), pale], (fill) => box(0, 0, width, height, 0, fill), DOWN) +
    place(width * 0.87, height * 0.17, height * 0.2, prop('sun')) +
    place(width * 0.14, height * 0.18, height * 0.21, prop('cloud')) +
    wave(frame, 0.56, 0.06, mix(pale, strong, 0.3)) +
    place(width * 0.1, height * 0.52, height * 0.3, prop('oak')) +
    place(width * 0.92, height * 0.5, height * 0.26, prop('tree')) +
    wave(frame, 0.66, -0.04, mix('#86CC7C', strong, 0.08)) +
    arrange(x, y, size, objects) +
    wave(frame, 0.84, 0.03, mix('#5BAF66', strong, 0.08))
  );
};

/** Hills with faint objects at their foot: a page full of tiles and lists stands on it. */
export const veil = (frame: Frame) => {
  const { width, height, tint, deep, objects } = frame;
  const [pale, strong] = TINT[tint];
  const size = width * 0.46;
  return (
    shaded(['#FFFFFF', mix(pale, '#ffffff', 0.35), pale], (fill) => box(0, 0, width, height, 0, fill), DOWN) +
    dot(width * 0.96, height * 0.02, width * 0.5, strong, 0.05) +
    dot(width * 0.96, height * 0.02, width * 0.32, strong, 0.06) +
    wave(frame, 0.84, 0.03, strong, 0.08) +
    `<g opacity="${deep ? 0.5 : 0.42}">${arrange(width / 2, height - size * 0.6, size, objects)}</g>` +
    wave(frame, 0.95, 0.02, strong, 0.16)
  );
};
