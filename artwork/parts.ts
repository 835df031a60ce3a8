import { fillGround, wave, type Frame } from './backdrops';
import { logo as brandLogo, BRAND } from './brand';
import { mix, TINT } from './colour';
import { sign } from './monograms';
import { OBJECTS, starPath } from './objects';
import { text } from './prints';
import { prop } from './props';
import { spark } from './stage';
import { area, box, dot, DOWN, glow, group, line, oval, place, seed, shaded } from './svg';

/** The small pictures that only the app's own package holds. */

export const logo = ({ width, height }: Frame) =>
  place(width / 2, height / 2, Math.min(width, height), brandLogo());

const glyphs: Record<string, string> = {
  down: 'M6 9l6 6l6 -6',
  up: 'M6 15l6 -6l6 6',
  tick: 'M5 13l5 5l9 -11',
  cross: 'M6 6l12 12M18 6l-12 12',
};

/** A plain sign of a list, 24 points large. */
export const glyph = ({ objects: [name = ''] }: Frame) => line(glyphs[name] ?? '', '#081f45', 2);

export const menu = ({ width, height }: Frame) =>
  group(
    `scale(${width / 23} ${height / 18})`,
    box(0, 0.5, 23, 3, 1.5, '#fff') + box(0, 7.5, 16, 3, 1.5, '#fff') + box(0, 14.5, 20, 3, 1.5, '#fff'),
  );

/** Glossy confetti: a curl and a bead. */
export const curl = ({ width, height, tint }: Frame) =>
  place(
    width / 2,
    height / 2,
    Math.min(width, height),
    shaded([mix(TINT[tint][1], '#ffffff', 0.55), TINT[tint][1]], (fill) =>
      line('M18 72C6 30 54 8 62 40C68 66 36 70 40 48C46 22 84 28 84 62', fill, 13),
    ) + line('M20 56C20 38 34 26 46 28', '#fff', 3.5, 0.6),
  );
export const bead = ({ width, height, tint }: Frame) =>
  place(
    width / 2,
    height / 2,
    Math.min(width, height),
    shaded([mix(TINT[tint][1], '#ffffff', 0.6), TINT[tint][1]], (fill) => dot(50, 50, 44, fill)) +
      oval(36, 34, 13, 9, '#fff', 0.65),
  );

/** Cards that rise from behind the lower edge. */
export const cardrow = ({ width, height }: Frame) =>
  group(
    `scale(${width / 328} ${height / 130})`,
    glow(164, 110, 170, 90, '#B4559F', 0.2) +
      place(66, 86, 128, OBJECTS.card('violet'), -16) +
      place(262, 86, 128, OBJECTS.card('teal'), 16) +
      place(116, 78, 136, OBJECTS.card('pink'), -7) +
      place(212, 78, 136, OBJECTS.card('gold'), 7) +
      place(164, 80, 148, OBJECTS.card('blue')) +
      spark(28, 22, 7, '#F3A11F') +
      spark(300, 18, 6, '#B4559F'),
  );

/** A pale ground with large quotation marks, for what people say. */
export const glade = (frame: Frame) => {
  const { width, height, tint } = frame;
  const strong = TINT[tint][1];
  const mark = (x: number, y: number, size: number) =>
    group(
      `translate(${x} ${y}) scale(${size})`,
      area(
        'M0 22C0 8 8 0 20-2V6C14 8 11 12 11 16H20V38H0ZM28 22C28 8 36 0 48-2V6C42 8 39 12 39 16H48V38H28Z',
        strong,
        0.1,
      ),
    );
  return (
    fillGround(frame) +
    dot(width * 0.02, height * 0.1, width * 0.22, strong, 0.05) +
    dot(width, height * 0.86, width * 0.3, strong, 0.05) +
    mark(width * 0.06, height * 0.2, 1.5) +
    `<g transform="rotate(180 ${width * 0.86} ${height * 0.78})">${mark(width * 0.8, height * 0.74, 1.5)}</g>` +
    wave(frame, 0.88, 0.05, strong, 0.06)
  );
};

/** Rays and stars around a middle that a turning tick fills. */
export const starburst = ({ width, height }: Frame) =>
  place(
    width / 2,
    height / 2,
    Math.min(width, height),
    glow(50, 50, 50, 50, '#2FB457', 0.32) +
      Array.from(
        { length: 12 },
        (_, i) =>
          `<g transform="rotate(${i * 30} 50 50)">${box(49, 3 + (i % 2) * 4, 2, 9, 1, i % 2 ? '#c9d83e' : '#2FB457', 0.9)}</g>`,
      ).join('') +
      [
        [16, 22],
        [84, 20],
        [86, 78],
        [15, 76],
      ]
        .map(([x = 0, y = 0], i) => area(starPath(x, y, i % 2 ? 5 : 6.5), i % 2 ? '#31a6de' : '#F3A11F'))
        .join('') +
      '<circle cx="50" cy="50" r="31" fill="#fff" opacity=".75"/>',
  );

const arrowUp = (x: number, y: number, size: number) =>
  place(x, y, size, line('M20 80L80 20M38 20H80V62', BRAND.lime, 17));
export const varomax = ({ width, height }: Frame) =>
  group(
    `scale(${width / 156} ${height / 40})`,
    text(3, 29, 'Varomax', { size: 27, colour: '#fff', weight: 700 }) + arrowUp(142, 12, 17),
  );

/** A bureau's name beside a sign of ours. */
export const bureau = ({ width, height, objects: [name = ''] }: Frame) =>
  group(
    `scale(${width / 96} ${height / 36})`,
    place(14, 18, 25, sign(name, seed(`${name} bureau`))) +
      text(29, 22.6, name, { size: 13.5, colour: '#22405C' }),
  );

/** Rings of light upon whatever colour lies below. */
export const circles = ({ width, height }: Frame) =>
  [0.86, 0.66, 0.47, 0.29]
    .map((radius, i) => dot(width * 0.78, height * 0.52, width * radius * 0.6, '#fff', 0.05 + i * 0.02))
    .join('') +
  dot(0, height, width * 0.22, '#fff', 0.06) +
  spark(width * 0.5, height * 0.16, 6, '#c9d83e') +
  spark(width * 0.94, height * 0.86, 5, '#fff', 0.8);

/** Asks for a first look at one's score; the whole picture is a button. */
export const invitation = ({ width, height }: Frame) =>
  group(
    `scale(${width / 360} ${height / 230})`,
    dot(262, 118, 92, '#fff', 0.09) +
      dot(262, 118, 68, '#fff', 0.1) +
      place(262, 122, 150, prop('lady-tablet')) +
      place(320, 66, 62, prop('score'), 8) +
      place(200, 176, 44, prop('coins')) +
      text(22, 66, 'Know your', { size: 21, colour: '#fff', weight: 500 }) +
      text(22, 93, 'credit score', { size: 25, colour: '#fff', weight: 700 }) +
      text(22, 116, 'Free, in two minutes', { size: 12, colour: '#D6ECFA', weight: 500 }) +
      shaded('lime', (fill) => box(22, 136, 118, 36, 18, fill)) +
      text(40, 158.5, 'Check now', { size: 13, colour: '#123A1E', weight: 700 }) +
      line('M118 154H124M121.4 151L124.6 154L121.4 157', '#123A1E', 1.8) +
      spark(160, 40, 6, '#c9d83e') +
      spark(344, 150, 5, '#fff', 0.8),
  );

/** The round handle of a slider. */
export const thumb = ({ width, height }: Frame) =>
  place(
    width / 2,
    height / 2,
    Math.min(width, height),
    glow(50, 56, 48, 46, '#0d3a5b', 0.55) +
      dot(50, 48, 38, '#fff') +
      shaded('lime', (fill) => dot(50, 48, 22, fill)) +
      dot(43, 41, 5, '#fff', 0.7),
  );

/** The wavy hem of a panel that ends in dark blue. */
export const hem = ({ width, height }: Frame) => {
  const edge = (level: number, swell: number) =>
    `M0 0H${width}V${height * level}C${width * 0.74} ${height * (level + swell)} ${width * 0.36} ${height * (level - swell)} 0 ${height * (level + swell * 0.5)}Z`;
  return (
    area(edge(0.6, 0.34), '#12369B', 0.25) +
    area(edge(0.46, 0.32), '#12369B', 0.45) +
    area(edge(0.3, 0.3), '#12369B')
  );
};

/** Turns about a point 7 above its lower end. */
export const needle = ({ width, height }: Frame) => {
  const [x, pivot] = [width / 2, height - 7];
  return (
    shaded(
      ['#2C6FB0', '#0E3566'],
      (fill) => area(`M${x - 3.4} ${pivot}L${x - 0.9} 2Q${x} 0.6 ${x + 0.9} 2L${x + 3.4} ${pivot}Z`, fill),
      DOWN,
    ) +
    dot(x, pivot, 6.4, '#0E3566') +
    dot(x, pivot, 3, '#fff')
  );
};

/** White, with light of several colours in its corners. */
export const shimmer = ({ width, height }: Frame) =>
  box(0, 0, width, height, 0, '#fff') +
  glow(width * 0.94, height * 0.03, width * 0.8, width * 0.7, '#31a6de', 0.3) +
  glow(width * 0.02, height * 0.16, width * 0.6, width * 0.5, '#c9d83e', 0.26) +
  glow(width * 0.04, height * 0.74, width * 0.6, width * 0.6, '#F0A58A', 0.16) +
  glow(width, height * 0.9, width * 0.8, width * 0.7, '#31a6de', 0.24) +
  [
    [0.16, 0.3],
    [0.84, 0.24],
    [0.9, 0.62],
    [0.1, 0.6],
  ]
    .map(([x = 0, y = 0], i) =>
      spark(width * x, height * y, 5 + (i % 2) * 3, i % 2 ? '#31a6de' : '#F3A11F', 0.7),
    )
    .join('');

/** Stands for people without a photo. */
export const nobody = ({ width, height }: Frame) =>
  shaded(['#E6F3FB', '#BFDDF0'], (fill) => box(0, 0, width, height, 0, fill), DOWN) +
  place(
    width / 2,
    height * 0.55,
    Math.min(width, height) * 1.02,
    shaded(
      ['#FFFFFF', '#E3F1FA'],
      (fill) => dot(50, 36, 18, fill) + area('M13 100C13 74 29 62 50 62C71 62 87 74 87 100Z', fill),
      DOWN,
    ),
  );

/** Land for sale: plots with houses and trees around them. */
export const estate = ({ width, height }: Frame) =>
  group(
    `scale(${width / 330} ${height / 170})`,
    glow(165, 120, 165, 50, '#0d3a5b', 0.2) +
      shaded(['#BFE8A8', '#7CC576'], (fill) => oval(165, 128, 156, 38, fill), DOWN) +
      oval(165, 124, 140, 31, '#A9DC95', 0.6) +
      place(272, 32, 40, prop('sun')) +
      place(54, 30, 48, prop('cloud')) +
      place(220, 22, 34, prop('cloud')) +
      place(38, 98, 46, prop('oak')) +
      place(296, 98, 50, prop('oak')) +
      place(78, 98, 74, prop('house')) +
      place(250, 96, 78, prop('home')) +
      place(165, 92, 138, prop('plots')) +
      place(112, 138, 26, prop('tree')) +
      place(222, 138, 28, prop('tree')),
  );
