import { groundPair, inkOf, wave, type Frame } from './backdrops';
import { mix, TINT } from './colour';
import { OBJECTS, starPath } from './objects';
import { setIcon } from './sets';
import { ground, spark } from './stage';
import { ACROSS, area, box, clipped, dot, DOWN, glow, group, line, oval, place, shaded } from './svg';

const GOLD = ['#FFE9A0', '#F3A11F'];
const star = (x: number, y: number, radius: number, colours: readonly string[] = GOLD) =>
  shaded(
    colours,
    (fill) =>
      `<path d="${starPath(x, y, radius)}" fill="${fill}" stroke="${fill}" stroke-width="${radius * 0.22}" stroke-linejoin="round"/>`,
  );

/** Stars that grow towards the heading beside them. */
export const flourish = ({ width, height, left }: Frame) => {
  const drawing =
    shaded(['#c9d83e00', '#c9d83e'], (fill) => box(2, 18.8, 44, 2.4, 1.2, fill), ACROSS) +
    star(52, 20, 4.6) +
    star(66, 20, 7) +
    star(86, 20, 11);
  const scale = Math.min(width / 100, height / 40);
  return group(
    `translate(${left ? width : 0} ${(height - 40 * scale) / 2}) scale(${left ? -scale : scale} ${scale})`,
    drawing,
  );
};

/** Stars of different sizes, one above the other, beside a tall heading. */
export const stars = ({ width, height, left }: Frame) => {
  const drawing =
    star(40, 30, 15) +
    star(20, 58, 9) +
    star(44, 78, 6) +
    spark(14, 20, 7, '#fff', 0.9) +
    spark(50, 54, 4, '#c9d83e');
  return group(
    `translate(${left ? width : 0} 0) scale(${(left ? -width : width) / 60} ${height / 100})`,
    drawing,
  );
};

export const twinkle = ({ width, height, tint, objects }: Frame) => {
  const colours = objects.includes('cool') ? [mix(TINT[tint][1], '#ffffff', 0.5), TINT[tint][1]] : GOLD;
  const [x, y] = [width / 2, height / 2];
  return shaded(colours, (fill) =>
    area(
      `M${x} 0C${x * 1.1} ${y * 0.72} ${x * 1.3} ${y * 0.9} ${width} ${y}C${x * 1.3} ${y * 1.1} ${x * 1.1} ${y * 1.28} ${x} ${height}C${x * 0.9} ${y * 1.28} ${x * 0.7} ${y * 1.1} 0 ${y}C${x * 0.7} ${y * 0.9} ${x * 0.9} ${y * 0.72} ${x} 0Z`,
      fill,
    ),
  );
};
export const twinkles = ({ width, height }: Frame) =>
  group(
    `scale(${width / 40} ${height / 40})`,
    spark(23, 17, 14, '#F3A11F') + spark(8, 31, 6.4, '#c9d83e') + spark(34, 34, 4.6, '#31a6de'),
  );

/** An aeroplane on its dotted way between two places. */
export const flight = ({ width, height }: Frame) => {
  const puff = (x: number, y: number, size: number) =>
    group(
      `translate(${x} ${y}) scale(${size})`,
      area('M-30 8C-40 8-40-6-29-6C-28-18-10-20-6-11C0-18 14-15 14-5C26-6 28 8 18 8Z', '#fff', 0.85),
    );
  return group(
    `scale(${width / 360} ${height / 72})`,
    `<path d="M34 56C100 8 150 14 186 34S280 62 326 22" fill="none" stroke="#fff" stroke-width="2.4" stroke-dasharray="1 7" stroke-linecap="round" opacity=".85"/>` +
      puff(96, 54, 0.62) +
      puff(268, 20, 0.5) +
      puff(212, 62, 0.4) +
      place(34, 44, 30, OBJECTS.pin('coral')) +
      place(326, 20, 30, OBJECTS.pin('green')) +
      place(178, 28, 52, setIcon('plane'), 12),
  );
};

/** Clouds that close off a blue part of the page; what follows stands on white. */
export const clouds = ({ width, height }: Frame) => {
  const bank = (level: number, colour: string, shift: number) => {
    const puffs = Array.from({ length: 9 }, (_, i) =>
      dot(i * 48 - 16 + shift, level + (i % 3) * 5, 30 + ((i * 7) % 4) * 5, colour),
    );
    return puffs.join('') + box(0, level + 8, 360, 140, 0, colour);
  };
  return group(
    `scale(${width / 360} ${height / 125})`,
    box(0, 0, 360, 125, 0, '#31a6de') +
      bank(46, '#8FD0F0', 20) +
      bank(56, '#CDEBFA', 0) +
      bank(68, '#FFFFFF', 26),
  );
};

/** Cards in a fan with light behind them. */
export const cardfan = ({ width, height }: Frame) =>
  group(
    `translate(${width / 2} ${height / 2}) scale(${Math.min(width / 200, height / 180)}) translate(-100 -90)`,
    glow(100, 92, 100, 88, '#31a6de', 0.22) +
      ground(100, 166, 70) +
      place(122, 70, 128, OBJECTS.card('gold'), 24) +
      place(112, 82, 134, OBJECTS.card('violet'), 9) +
      place(92, 98, 142, OBJECTS.card('blue'), -8) +
      place(164, 138, 46, OBJECTS.coin()) +
      spark(28, 34, 9, '#F3A11F') +
      spark(176, 26, 6, '#31a6de'),
  );

export const podium = ({ width, height }: Frame) => {
  const tier = (y: number, rx: number, depth: number, colours: readonly string[]) =>
    shaded(
      ['#1B86C4', '#0B4F74'],
      (fill) =>
        area(
          `M${126 - rx} ${y}A${rx} ${rx * 0.13} 0 0 0 ${126 + rx} ${y}V${y + depth}A${rx} ${rx * 0.13} 0 0 1 ${126 - rx} ${y + depth}Z`,
          fill,
        ),
      ACROSS,
    ) + shaded(colours, (fill) => oval(126, y, rx, rx * 0.13, fill), DOWN);
  return group(
    `scale(${width / 252} ${height / 62})`,
    glow(126, 44, 126, 20, '#0d3a5b', 0.28) +
      tier(32, 112, 9, ['#8FD8F8', '#49B5E6']) +
      tier(18, 86, 9, ['#E4F6FE', '#9FDDF8']),
  );
};

/** An official seal of no office in particular. */
export const seal = ({ width, height }: Frame) =>
  place(
    width / 2,
    height / 2,
    Math.min(width, height),
    shaded(['#2C6FB0', '#0E3566'], (fill) => dot(50, 50, 46, fill)) +
      '<circle cx="50" cy="50" r="39" fill="none" stroke="#FFE08A" stroke-width="2" stroke-dasharray="2 3.1"/>' +
      shaded(['#FFFFFF', '#D6E9F8'], (fill) => dot(50, 50, 33, fill)) +
      place(50, 47, 38, setIcon('scale')) +
      line('M30 62Q50 76 70 62', '#1C9A5E', 3) +
      star(50, 72, 3.4),
  );

/** The ground of a card with a number: white towards the text, coloured at the right. */
export const ticket = ({ width, height, tint }: Frame) => {
  const [pale, strong] = TINT[tint];
  const ring = (radius: number, opacity: number) => dot(width * 0.92, height * 0.1, radius, strong, opacity);
  return clipped(
    box(0, 0, width, height, 16, '#000'),
    shaded(['#FFFFFF', mix(pale, '#ffffff', 0.4), pale], (fill) => box(0, 0, width, height, 0, fill)) +
      ring(height * 0.86, 0.07) +
      ring(height * 0.6, 0.08) +
      ring(height * 0.34, 0.1) +
      area(
        `M0 ${height * 0.86}C${width * 0.3} ${height * 0.7} ${width * 0.6} ${height * 1.02} ${width} ${height * 0.78}V${height}H0Z`,
        strong,
        0.12,
      ) +
      spark(width * 0.7, height * 0.22, 5, strong, 0.6),
  );
};

/** A dotted way with three stops, behind a strip of three steps. */
export const trail = (frame: Frame) => {
  const { width, height, tint, deep } = frame;
  const ink = inkOf(tint, deep);
  const stop = (x: number, y: number) =>
    dot(width * x, height * y, 13, ink, 0.12) + dot(width * x, height * y, 6, ink, 0.25);
  return (
    wave(frame, 0.62, 0.1, ink, 0.05) +
    wave(frame, 0.78, -0.08, ink, 0.06) +
    `<path d="M${width * 0.06} ${height * 0.86}C${width * 0.3} ${height * 0.5} ${width * 0.46} ${height * 0.98} ${width * 0.62} ${height * 0.66}S${width * 0.86} ${height * 0.3} ${width * 0.96} ${height * 0.12}" fill="none" stroke="${ink}" stroke-width="2" stroke-dasharray="1 8" stroke-linecap="round" opacity=".45"/>` +
    stop(0.06, 0.86) +
    stop(0.62, 0.66) +
    stop(0.96, 0.12) +
    spark(width * 0.84, height * 0.2, 8, '#c9d83e', 0.9) +
    spark(width * 0.14, height * 0.2, 5, ink, 0.6)
  );
};

/** A deep panel whose lower edge runs to a point in its middle. */
export const valley = ({ width, height, tint, deep }: Frame) => {
  const edge = `M0 0H${width}V${height * 0.76}C${width * 0.78} ${height * 0.78} ${width * 0.62} ${height * 0.84} ${width / 2} ${height}C${width * 0.38} ${height * 0.84} ${width * 0.22} ${height * 0.78} 0 ${height * 0.76}Z`;
  const ring = (radius: number, opacity: number) => dot(width * 0.82, height * 0.3, radius, '#fff', opacity);
  return clipped(
    area(edge, '#000'),
    shaded(groundPair(tint, deep), (fill) => box(0, 0, width, height, 0, fill)) +
      ring(130, 0.05) +
      ring(92, 0.07) +
      ring(56, 0.09) +
      area(
        `M0 ${height * 0.6}L${width * 0.16} ${height * 0.5}L${width * 0.3} ${height * 0.58}L${width * 0.5} ${height * 0.4}L${width * 0.66} ${height * 0.46}L${width} ${height * 0.12}V${height}H0Z`,
        '#fff',
        0.07,
      ) +
      spark(width * 0.06, height * 0.14, 7, '#c9d83e') +
      spark(width * 0.53, height * 0.12, 5, '#fff', 0.8),
  );
};

export const dots = ({ width, height, tint, deep }: Frame) =>
  Array.from({ length: 32 }, (_, i) => {
    const share = 1 - Math.abs(i - 15.5) / 15.5;
    const y = height / 2 + Math.sin(i / 2.4) * height * 0.24;
    return dot(
      +(((i + 0.5) * width) / 32).toFixed(1),
      +y.toFixed(1),
      +(height * (0.05 + share * 0.07)).toFixed(2),
      inkOf(tint, deep),
      +(0.15 + share * 0.6).toFixed(2),
    );
  }).join('');

/** Rays, and confetti beside the middle, below a screen's buttons and its title, which may be as wide as the screen. */
export const burst = ({ width, height, tint, deep }: Frame) => {
  const [x, y] = [width / 2, height * 0.44];
  const far = Math.max(width, height);
  const ray = (turn: number) => {
    const edge = (angle: number) =>
      `${(x + far * Math.cos(angle)).toFixed(1)} ${(y + far * Math.sin(angle)).toFixed(1)}`;
    return area(`M${x} ${y}L${edge(turn)}L${edge(turn + 0.13)}Z`, '#fff', 0.055);
  };
  const colours = ['#FFD15C', '#c9d83e', '#FF8F6B', '#8FE3F5', '#FFFFFF', '#C9B6FF'];
  const paper = Array.from({ length: 46 }, (_, i) => {
    const [angle, reach] = [i * 2.4, 0.5 + ((i * 37) % 50) / 100];
    const [px, py] = [
      x + Math.cos(angle) * width * 0.62 * reach,
      y + Math.sin(angle) * height * 0.58 * reach,
    ];
    if (Math.abs(px - x) < width * 0.34 || py < height * 0.16) return '';
    const colour = colours[i % colours.length] ?? '#fff';
    const shape = i % 3 ? box(-4, -2, 8, 4, 1.4, colour) : dot(0, 0, 2.6, colour);
    return group(`translate(${px.toFixed(1)} ${py.toFixed(1)}) rotate(${(i * 47) % 180})`, shape);
  });
  return (
    shaded(groundPair(tint, deep), (fill) => box(0, 0, width, height, 0, fill), DOWN) +
    Array.from({ length: 24 }, (_, i) => ray((i * Math.PI) / 12)).join('') +
    glow(x, y, width * 0.5, height * 0.36, '#fff', 0.16) +
    paper.join('') +
    place(width * 0.1, height * 0.82, 46, OBJECTS.coin(), -14) +
    place(width * 0.91, height * 0.74, 36, OBJECTS.coin(), 16) +
    place(width * 0.88, height * 0.54, 40, setIcon('party'), 4)
  );
};
