import { backdrop, fillGround, groundPair, plainGround, type Frame } from './backdrops';
import { BRAND, coloured, white, wordmark } from './brand';
import { mix, TINT, type Tint } from './colour';
import { prop } from './props';
import { arrange, ground, leaves, spark } from './stage';
import { ACROSS, area, box, clipped, dot, glow, group, line, pick, place, shaded } from './svg';
import { motifOf } from './themes';

/** Our font has no Tamil letters. */
const familyOf = (words: string) =>
  /\p{Script=Tamil}/u.test(words) ? 'Noto Sans Tamil, Tamil Sangam MN, Nirmala UI' : 'Poppins';

type Style = { size: number; colour: string; weight?: 500 | 600 | 700; anchor?: 'start' | 'middle' | 'end' };
export const text = (
  x: number,
  y: number,
  words: string,
  { size, colour, weight = 600, anchor = 'start' }: Style,
) =>
  `<text x="${x}" y="${y}" font-family="${familyOf(words)}" font-size="${size}" font-weight="${weight}" fill="${colour}" text-anchor="${anchor}">${words}</text>`;
const lines = (x: number, y: number, rows: readonly string[], style: Style) =>
  rows.map((row, i) => text(x, y + i * style.size * 1.22, row, style)).join('');

const signature = (x: number, y: number, size: number, deep: boolean) =>
  place(x + size / 2, y, size, deep ? white() : coloured()) +
  wordmark(x + size * 1.25, y + size * 0.24, size * 0.62, deep ? '#fff' : BRAND.navy);

/** Objects in rings of light on a deep ground. */
const emblem = (frame: Frame, tint: Tint, objects: readonly string[], size: number) =>
  backdrop({ ...frame, tint, deep: true, objects: [] }) +
  dot(frame.width / 2, frame.height * 0.52, size * 0.6, '#fff', 0.14) +
  dot(frame.width / 2, frame.height * 0.52, size * 0.46, '#fff', 0.16) +
  arrange(frame.width / 2, frame.height * 0.53, size, objects);

/** Paper for reports: the head is 100 points high, the text goes below it. */
export const letterhead = ({ width, height }: Frame) => {
  const foot = height - 16;
  return (
    box(0, 0, width, height, 0, '#fff') +
    `<g opacity=".045">${place(width / 2, height * 0.54, width * 0.62, coloured())}</g>` +
    shaded(['#E9F6FD', '#FFFFFF'], (fill) => box(0, 0, width, 84, 0, fill), ACROSS) +
    area(`M${width} 0V66C${width * 0.9} 92 ${width * 0.8} 60 ${width * 0.7} 0Z`, BRAND.sky, 0.16) +
    shaded([BRAND.sky, BRAND.navy], (fill) =>
      area(`M${width} 0V46C${width * 0.94} 70 ${width * 0.86} 42 ${width * 0.79} 0Z`, fill),
    ) +
    area(`M${width} 0V20C${width * 0.97} 34 ${width * 0.93} 22 ${width * 0.895} 0Z`, BRAND.lime) +
    signature(36, 40, 44, false) +
    text(92, 64, BRAND.line, { size: 11, colour: '#5E7287', weight: 500 }) +
    shaded([BRAND.sky, BRAND.navy, BRAND.lime], (fill) => box(36, 83, width - 72, 2, 1, fill), ACROSS) +
    shaded([BRAND.navy, BRAND.sky], (fill) => box(0, foot, width, 16, 0, fill), ACROSS) +
    box(0, foot - 3, width * 0.34, 3, 0, BRAND.lime)
  );
};

/** The head of a letter, wide and low. */
export const letterTop = ({ width, height, tint }: Frame) =>
  group(
    `scale(${width / 360} ${height / 100})`,
    box(0, 0, 360, 100, 0, '#fff') +
      shaded(groundPair(tint, true), (fill) => area('M360 0V74C336 100 300 62 262 0Z', fill)) +
      area('M360 0V34C346 54 326 34 306 0Z', BRAND.lime) +
      signature(18, 44, 42, false) +
      text(70, 68, BRAND.line, { size: 9, colour: '#5E7287', weight: 500 }) +
      shaded([...groundPair(tint, true)].toReversed(), (fill) => box(18, 90, 324, 2.4, 1.2, fill), ACROSS),
  );
export const letterFoot = ({ width, height, tint }: Frame) =>
  group(
    `scale(${width / 360} ${height / 60})`,
    box(0, 0, 360, 60, 0, '#fff') +
      area('M0 30C90 8 190 52 360 22V60H0Z', TINT[tint][0]) +
      shaded(groundPair(tint, true), (fill) => area('M0 42C100 22 210 60 360 36V60H0Z', fill), ACROSS) +
      area('M0 54C60 46 110 52 150 60H0Z', BRAND.lime),
  );

/** Ground of a business card; the app writes name and addresses on it. */
export const namecard = ({ width, height, tint, deep, left }: Frame) => {
  const [light, dark] = groundPair(tint, true);
  const ring = (radius: number, opacity: number) => dot(width, height, radius, deep ? '#fff' : dark, opacity);
  const side = left
    ? shaded([light, dark], (fill) =>
        area(
          `M0 0H${width * 0.2}C${width * 0.29} ${height * 0.3} ${width * 0.13} ${height * 0.66} ${width * 0.23} ${height}H0Z`,
          fill,
        ),
      ) + place(width * 0.095, height * 0.5, 46, white())
    : place(width - 34, 34, 36, deep ? white() : coloured());
  return (
    (deep
      ? fillGround({ width, height, tint, deep, left, objects: [], number: 0 })
      : shaded(['#FFFFFF', '#EAF5FC'], (fill) => box(0, 0, width, height, 0, fill))) +
    ring(height * 0.62, 0.05) +
    ring(height * 0.44, 0.06) +
    ring(height * 0.26, 0.08) +
    side +
    shaded(
      [BRAND.lime, mix(BRAND.lime, BRAND.sky, 0.5)],
      (fill) => box(0, height - 5, width, 5, 0, fill),
      ACROSS,
    )
  );
};

const SLOGANS: Record<string, readonly [string, string]> = {
  goals: ['Small steps,', 'big goals'],
  family: ['A plan for', 'every family'],
  sell: ['Start selling', 'from day one'],
  cover: ['One health cover', 'for all at home'],
  score: ['Varomax lifts', 'your credit score'],
  refer: ['Refer a friend', 'and earn with them'],
};
/** A banner that speaks for itself: two lines at the left, objects at the right. The first object names the lines. */
export const slogan = ({ objects: [key = '', ...objects], ...frame }: Frame) => {
  const { width, height, tint, deep } = frame;
  const [first, second] = SLOGANS[key] ?? ['', ''];
  const colour = deep ? '#fff' : mix(TINT[tint][1], '#0A2E45', 0.6);
  const widest = Math.min(height * 0.155, (width * 0.46) / (second.length * 0.57));
  return (
    backdrop({ ...frame, objects }) +
    text(18, height * 0.42, first, { size: widest * 0.88, colour, weight: 500 }) +
    text(18, height * 0.42 + height * 0.17, second, {
      size: widest,
      colour: deep ? '#EAF48A' : colour,
      weight: 700,
    }) +
    box(18, height * 0.7, 42, 4, 2, deep ? '#c9d83e' : TINT[tint][1])
  );
};

const WELCOMES: Record<string, readonly [first: string, second: string, below: readonly string[]]> = {
  hello: ['Welcome to', BRAND.name, ['Your customers, their policies', 'and your earnings in one place.']],
  renewals: ['Renewals', 'pay twice', ['Call the customers whose', 'policies end this month.']],
  together: ['Bring a partner,', 'earn together', ['Everybody whom you bring', 'adds to your own income.']],
};
/** A card over the whole app. The first object names its words. */
export const welcome = ({ objects: [key = '', ...objects], ...frame }: Frame) => {
  const { width, height } = frame;
  const [first, second, below] = WELCOMES[key] ?? ['', '', []];
  const [middle, size] = [height * 0.72, height * 0.42];
  return (
    backdrop({ ...frame, objects: [] }) +
    dot(width / 2, middle, size * 0.62, '#fff', 0.12) +
    dot(width / 2, middle, size * 0.47, '#fff', 0.14) +
    text(28, 72, first, { size: 25, colour: '#fff' }) +
    text(28, 109, second, { size: 34, colour: '#EAF48A', weight: 700 }) +
    lines(28, 141, below, { size: 15, colour: '#fff', weight: 500 }) +
    arrange(width / 2, middle, size, objects) +
    spark(width * 0.15, middle - size * 0.3, 9, '#FFF3B8') +
    spark(width * 0.87, middle - size * 0.42, 7, '#fff')
  );
};

/** A printed advertisement: title above, picture below, the firm's name at the foot. Films move its parts. */
export const advertParts = (
  { width, height, number }: Frame,
  { language, pale, words }: { language?: string; pale?: boolean; words?: readonly [string, string] } = {},
) => {
  const { tint, objects, variant, tamil, ...english } = motifOf(number);
  const { title, sub } = language === 'Tamil' ? tamil : english;
  const deep = !(pale ?? variant === 1);
  const [unit, size] = [width, Math.min(width * 0.72, height * 0.48)];
  const middle = Math.min(height - size * 0.5 - unit * 0.15, unit * 0.8);
  const centred = variant === 2;
  const [x, anchor] = centred ? ([width / 2, 'middle'] as const) : ([unit * 0.07, 'start'] as const);
  const ink = deep ? '#fff' : mix(TINT[tint][1], '#0A2E45', 0.6);
  const large = { size: unit * (language === 'Tamil' ? 0.072 : 0.096), weight: 700, anchor } as const;
  const [first, second] = words ?? title;
  return {
    ground:
      plainGround({ width, height, tint, deep, left: false, objects: [], number }) +
      dot(width / 2, middle, size * 0.6, '#fff', deep ? 0.14 : 0.5) +
      dot(width / 2, middle, size * 0.46, '#fff', deep ? 0.16 : 0.6),
    sparks:
      spark(width * 0.14, middle - size * 0.22, unit * 0.03, deep ? '#FFF3B8' : '#F3A11F') +
      spark(width * 0.88, middle - size * 0.38, unit * 0.022, deep ? '#fff' : TINT[tint][1]),
    first: text(x, unit * 0.15, first, { ...large, colour: ink }),
    second: text(x, unit * 0.265, second, {
      ...large,
      colour: deep ? '#FFF3B8' : mix(TINT[tint][1], '#0A2E45', 0.2),
    }),
    sub: text(x, unit * 0.35, sub, { size: unit * 0.046, colour: ink, weight: 500, anchor }),
    objects: arrange(width / 2, middle, size, objects),
    foot:
      box(0, height - unit * 0.12, width, unit * 0.12, 0, '#fff') +
      signature(unit * 0.06, height - unit * 0.06, unit * 0.08, false) +
      text(width * 0.95, height - unit * 0.05, 'Terms apply', {
        size: unit * 0.026,
        colour: '#5E7287',
        weight: 500,
        anchor: 'end',
      }),
  };
};
const advert = (...given: Parameters<typeof advertParts>) => Object.values(advertParts(...given)).join('');
export const poster = (frame: Frame, language?: string) => advert(frame, { language });
/** The cover of a presentation. */
export const deck = (frame: Frame) => advert(frame, { pale: true });

/** Stands for a brochure in tiles of any shape: all that matters lies in the middle. */
export const leaflet = (frame: Frame) => {
  const { tint, objects } = motifOf(frame.number);
  return emblem(frame, tint, objects, frame.height * 0.62);
};

/** The first slide of a talk. */
export const slide = ({ width, height, number }: Frame) => {
  const { tint, title, sub, objects } = motifOf(number);
  const [main = '', , right = ''] = objects;
  const strong = mix(TINT[tint][1], '#0A2E45', 0.55);
  return (
    backdrop({ width, height, tint, deep: false, left: false, objects: [main, '-', right], number }) +
    signature(width * 0.05, height * 0.13, height * 0.11, false) +
    lines(width * 0.05, height * 0.46, title, { size: height * 0.1, colour: strong, weight: 700 }) +
    text(width * 0.05, height * 0.74, sub, { size: height * 0.062, colour: '#5E7287', weight: 500 }) +
    box(width * 0.05, height * 0.82, width * 0.14, 4, 2, TINT[tint][1])
  );
};

/** A leaflet's cover: a picture under a slanting edge, text below. */
export const brochure = ({ width, height, number }: Frame) => {
  const { tint, title, sub, objects } = motifOf(number);
  const size = width * 0.6;
  const edge = area(
    `M0 0H${width}V${height * 0.52}C${width * 0.7} ${height * 0.66} ${width * 0.3} ${height * 0.5} 0 ${height * 0.62}Z`,
    '#000',
  );
  return (
    box(0, 0, width, height, 0, '#fff') +
    clipped(
      edge,
      backdrop({ width, height: height * 0.64, tint, deep: true, left: false, objects: [], number }) +
        dot(width / 2, height * 0.32, size * 0.56, '#fff', 0.16) +
        arrange(width / 2, height * 0.32, size, objects),
    ) +
    lines(width * 0.08, height * 0.73, title, {
      size: width * 0.098,
      colour: mix(TINT[tint][1], '#0A2E45', 0.55),
      weight: 700,
    }) +
    text(width * 0.08, height * 0.73 + width * 0.192, sub, {
      size: width * 0.055,
      colour: '#5E7287',
      weight: 500,
    }) +
    signature(width * 0.08, height * 0.935, width * 0.085, false)
  );
};

const GREETINGS: readonly (readonly [Tint, string, string])[] = [
  ['pink', 'cake', 'balloon'],
  ['violet', 'gift', 'party'],
  ['peach', 'cake', 'party'],
  ['aqua', 'balloon', 'gift'],
  ['sand', 'lamp', 'rosette'],
];
export const greeting = ({ width, height, number }: Frame) => {
  const [tint, main, side] = pick(GREETINGS, number);
  const ink = mix(TINT[tint][1], '#3A0F3D', 0.35);
  const middle = { x: width / 2, y: height * 0.6 };
  return (
    backdrop({ width, height, tint, deep: false, left: false, objects: [], number }) +
    [0.1, 0.24, 0.78, 0.92]
      .map(
        (x, i) =>
          line(`M${width * x} 0V${height * (0.08 + (i % 2) * 0.05)}`, ink, 1, 0.4) +
          place(width * x, height * (0.11 + (i % 2) * 0.05), 30, prop(i % 2 ? 'star' : 'heart')),
      )
      .join('') +
    text(width / 2, height * 0.27, 'Happy Birthday', {
      size: width * 0.105,
      colour: ink,
      weight: 700,
      anchor: 'middle',
    }) +
    text(width / 2, height * 0.335, 'May your year be full of good news', {
      size: width * 0.044,
      colour: '#5E7287',
      weight: 500,
      anchor: 'middle',
    }) +
    glow(middle.x, middle.y, width * 0.5, width * 0.42, '#fff', 0.95) +
    leaves(width * 0.2, height * 0.78, width * 0.0024) +
    leaves(width * 0.8, height * 0.78, width * 0.002, true) +
    ground(middle.x, height * 0.77, width * 0.26) +
    place(middle.x, middle.y, width * 0.5, prop(main)) +
    place(width * 0.82, height * 0.66, width * 0.22, prop(side)) +
    place(width * 0.18, height * 0.66, width * 0.2, prop('gift')) +
    spark(width * 0.28, height * 0.44, 8, '#F3A11F') +
    spark(width * 0.74, height * 0.42, 6, TINT[tint][1]) +
    signature(width * 0.29, height * 0.93, width * 0.07, false)
  );
};

const LESSONS: readonly (readonly [Tint, readonly string[]])[] = [
  ['sky', ['youth-tablet', 'books', 'cap']],
  ['leaf', ['lady-point', 'bars', 'coins']],
  ['violet', ['adviser-list', 'safe', 'umbrella']],
  ['peach', ['agent-desk', 'bulb', 'plant']],
  ['ice', ['sikh-tablet', 'car', 'safe']],
  ['aqua', ['woman-point', 'stethoscope', 'heart']],
  ['mint', ['man-list', 'house', 'key']],
];
/** The picture of a course. */
export const cover = (frame: Frame) => {
  const [tint, objects] = pick(LESSONS, frame.number);
  return emblem(frame, tint, objects, Math.min(frame.height * 0.92, frame.width * 0.56));
};
