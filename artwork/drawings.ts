import { BRAND } from './brand';
import { mix } from './colour';
import { sign } from './monograms';
import { OBJECTS, turnedDial } from './objects';
import { text } from './prints';
import { spark } from './stage';
import { area, box, dot, DOWN, glow, group, line, oval, page, place, seed, shaded } from './svg';

/** The drawings that the app packages as vectors: few shapes, no pictures inside. */

const square = (drawing: string) => page(100, 100, drawing);

/** A ring's part between two angles, clockwise from straight up. */
const band = (x: number, y: number, radius: number, from: number, to: number) => {
  const on = (angle: number) => {
    const turn = ((angle - 90) * Math.PI) / 180;
    return `${(x + radius * Math.cos(turn)).toFixed(2)} ${(y + radius * Math.sin(turn)).toFixed(2)}`;
  };
  return `M${on(from)}A${radius} ${radius} 0 ${to - from > 180 ? 1 : 0} 1 ${on(to)}`;
};
const stroke = (d: string, colour: string, width: number, cap = 'butt') =>
  `<path d="${d}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="${cap}"/>`;

/** Six bands between radii 74 and 83, from 131 degrees left of straight up to 131 degrees right. */
const meter = () => {
  const [x, y, wide, gap] = [96.4, 96.9, 37, 8];
  const colours = ['#FF6464', '#FF8A4B', '#FFC702', '#199FEF', '#44DFD6', '#44DF9D'];
  const marks = Array.from({ length: 25 }, (_, i) => {
    const angle = -131 + (i * 262) / 24;
    return `<g transform="rotate(${angle.toFixed(2)} ${x} ${y})">${box(x - 0.5, y - 68, 1, i % 4 ? 3.5 : 6.5, 0.5, '#5E5FD5')}</g>`;
  });
  return page(
    193,
    171,
    stroke(band(x, y, 90, -131, 131), '#5E5FD5', 1.4, 'round') +
      marks.join('') +
      colours
        .map((colour, i) =>
          stroke(band(x, y, 78.5, -131 + i * (wide + gap), -131 + i * (wide + gap) + wide), colour, 9),
        )
        .join(''),
  );
};

/** Five parts of a ring that is open at its foot. */
const creditDial = () => {
  const colours = ['#F0563F', '#F79A3A', '#F6CC3C', '#5FD9C8', '#0B93AE'];
  return page(
    141,
    117,
    colours
      .map((colour, i) => stroke(band(70.5, 68, 60, -133 + i * 54, -133 + i * 54 + 50), colour, 12, 'butt'))
      .join('') +
      [-133, 133]
        .map((angle) =>
          stroke(
            band(70.5, 68, 60, angle - 0.5, angle + 0.5),
            angle < 0 ? '#F0563F' : '#0B93AE',
            12,
            'round',
          ),
        )
        .join(''),
  );
};

const shop = () =>
  oval(50, 92, 38, 5, '#0d3a5b', 0.14) +
  shaded(['#FFF6E6', '#F3DDB8'], (fill) => box(14, 38, 72, 52, 5, fill), DOWN) +
  shaded('blue', (fill) => box(22, 54, 26, 22, 3, fill)) +
  area('M22 70L40 54H46L22 76Z', '#fff', 0.35) +
  shaded('coral', (fill) => box(56, 54, 20, 36, 3, fill)) +
  dot(71, 73, 1.8, '#FFE9A0') +
  [0, 1, 2, 3, 4]
    .map((i) =>
      shaded(
        i % 2 ? 'paper' : 'coral',
        (fill) => area(`M${13 + i * 14.8} 16H${27.8 + i * 14.8}V38A7.4 7.4 0 0 1 ${13 + i * 14.8} 38Z`, fill),
        DOWN,
      ),
    )
    .join('') +
  shaded('navy', (fill) => box(11, 11, 78, 8, 4, fill));
const briefcase = () =>
  oval(50, 92, 38, 5, '#0d3a5b', 0.14) +
  line('M36 30V22A7 7 0 0 1 43 15H57A7 7 0 0 1 64 22V30', '#8A4A12', 6) +
  shaded(['#E3A45F', '#A8652A'], (fill) => box(10, 29, 80, 58, 11, fill)) +
  area('M10 40A11 11 0 0 1 21 29H79A11 11 0 0 1 90 40V50C70 62 30 62 10 50Z', '#fff', 0.16) +
  shaded('gold', (fill) => box(42, 51, 16, 14, 4, fill));
const desk = () =>
  oval(50, 93, 42, 4.5, '#0d3a5b', 0.14) +
  OBJECTS.user('teal') +
  shaded('steel', (fill) => box(22, 56, 56, 34, 5, fill)) +
  dot(50, 73, 4, '#31a6de') +
  shaded(['#D5E0EA', '#93A9BE'], (fill) => box(12, 88, 76, 6, 3, fill));

const cap = () =>
  oval(50, 90, 34, 5, '#0d3a5b', 0.14) +
  shaded(['#2C6FB0', '#0E3566'], (fill) => area('M26 46V68C26 78 74 78 74 68V46L50 57Z', fill), DOWN) +
  shaded(['#3F86C9', '#12407A'], (fill) => area('M50 16L95 37L50 58L5 37Z', fill)) +
  area('M50 16L95 37L50 44L5 37Z', '#fff', 0.14) +
  line('M50 37L82 45V68', '#F3A11F', 3.4) +
  shaded('gold', (fill) => area('M78 66H86L88 82H76Z', fill));
const bulb = () =>
  glow(50, 42, 48, 46, '#FFD564', 0.5) +
  shaded('gold', (fill) =>
    area('M50 10C31 10 19 24 19 41C19 55 28 61 33 71H67C72 61 81 55 81 41C81 24 69 10 50 10Z', fill),
  ) +
  line('M41 70L38 46L46 52L50 44L54 52L62 46L59 70', '#B4650B', 3) +
  line('M29 36C31 26 38 20 46 19', '#fff', 4.5, 0.8) +
  shaded('steel', (fill) => box(35, 73, 30, 7, 3.5, fill) + box(37, 82, 26, 7, 3.5, fill)) +
  box(43, 90, 14, 5, 2.5, '#8CA0B4');
const moneybag = () =>
  oval(50, 93, 34, 4.5, '#0d3a5b', 0.14) +
  shaded(['#FFD98A', '#D9801F'], (fill) => area('M37 30C14 44 8 92 30 92H70C92 92 86 44 63 30Z', fill)) +
  shaded(['#FFE3A8', '#E79A35'], (fill) =>
    area('M36 26L28 12C36 14 38 8 44 9C50 4 54 10 58 8C64 7 66 13 72 12L64 26Z', fill),
  ) +
  line('M37 28.5H63', '#9A4B12', 6) +
  place(50, 62, 58, line('M33 29H67M33 42.5H67M35 29H45C61 29 61 56 45 56H35L58 75', '#8A4A12', 9)) +
  line('M24 66C24 54 28 46 34 41', '#fff', 4, 0.6);

const emiGround = () =>
  page(
    360,
    310,
    shaded(
      [BRAND.sky, '#1B5FA8'],
      (fill) => area('M0 0H360V268C270 318 90 318 0 268Z', fill),
      [0, 0, 0.4, 1],
    ) +
      dot(180, 148, 138, '#fff', 0.06) +
      dot(180, 148, 112, '#fff', 0.07) +
      dot(348, 12, 84, '#fff', 0.07) +
      dot(10, 214, 58, '#fff', 0.06) +
      spark(46, 60, 7, BRAND.lime) +
      spark(318, 196, 6, '#fff', 0.8),
  );

const wordmark = () =>
  page(
    156,
    40,
    text(3, 29, 'Varomax', { size: 27, colour: BRAND.navy, weight: 700 }) +
      place(142, 12, 17, line('M20 80L80 20M38 20H80V62', '#A9BB1E', 17)),
  );
const experian = () =>
  page(
    120,
    36,
    place(15, 18, 27, sign('Experian', seed('Experian'))) +
      text(33, 23, 'Experian', { size: 14.5, colour: '#22405C' }),
  );

export const DRAWINGS: Record<string, () => string> = {
  Rating: () => page(100, 58, group('translate(0 -18)', turnedDial('{turn}'))),
  Emi: emiGround,
  CreditCard: () => page(100, 66, group('translate(0 -17)', OBJECTS.card('blue'))),
  Business: () => square(desk()),
  Emp: () => square(briefcase()),
  Owner: () => square(shop()),
  Course: () => square(cap()),
  Varomax: wordmark,
  ExperianLogo: experian,
  CreditBg: creditDial,
  GreenBg: () =>
    square(
      glow(50, 50, 50, 50, '#2FB457', 0.55) + glow(50, 50, 38, 38, mix(BRAND.lime, '#ffffff', 0.3), 0.75),
    ),
  Meter: meter,
  Google: () => square(OBJECTS.rating()),
  Paper: () => square(OBJECTS.doc('blue')),
  Light: () => square(bulb()),
  Loan: () => square(moneybag()),
  Insurance: () => square(OBJECTS.safe()),
  MutualFund: () => square(OBJECTS.bars()),
  Person: () => square(OBJECTS.user('blue')),
};
