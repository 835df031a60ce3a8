import { mix, TONE, type Pair, type Tone } from './colour';
import { setIcon } from './sets';
import { area, box, dot, DOWN, line, oval, place, shaded } from './svg';

/** Objects of our own in a 100 by 100 box, lit from the top left and without outlines. */

const RUPEE = 'M33 29H67M33 42.5H67M35 29H45C61 29 61 56 45 56H35L58 75';
const rupee = (colour: string, width = 7) => line(RUPEE, colour, width);
const tick = (colour = '#fff', width = 12) => line('M-26 2L-8 20L28 -18', colour, width);
const at = (x: number, y: number, scale: number, drawing: string) =>
  `<g transform="translate(${x} ${y}) scale(${scale})">${drawing}</g>`;
const disc = (tone: Tone, inner: string) =>
  shaded(tone, (fill) => dot(50, 50, 44, fill)) + line('M16 42A36 36 0 0 1 40 16', '#fff', 4, 0.45) + inner;

const coin = () =>
  dot(50, 54, 43, '#D07F12') +
  shaded('gold', (fill) => dot(50, 48, 43, fill)) +
  shaded(['#F6A823', '#FFD564'], (fill) => dot(50, 48, 34, fill)) +
  place(50, 49.5, 72, rupee('#FFF1C2', 8)) +
  place(50, 48, 72, rupee('#B4650B', 8)) +
  line('M16 38A36 36 0 0 1 44 10', '#fff', 4, 0.75);

const flatCoin = (x: number, y: number) =>
  oval(x, y + 9, 27, 10, '#CC7A10') +
  box(x - 27, y, 54, 9, 0, '#E4941D') +
  shaded('gold', (fill) => oval(x, y, 27, 10, fill)) +
  oval(x, y, 19, 6.4, '#F5AC2C') +
  line(
    `M${x - 21} ${y + 6.5}V${y + 12}M${x - 12} ${y + 9.5}V${y + 15}M${x + 12} ${y + 9.5}V${y + 15}`,
    '#FFD978',
    1.6,
    0.6,
  );
const coins = () =>
  [78, 66, 54].map((y) => flatCoin(34, y)).join('') +
  [78, 66, 54, 42, 30].map((y) => flatCoin(68, y)).join('');
const steps = () =>
  [78].map((y) => flatCoin(27, y)).join('') +
  [78, 66, 54].map((y) => flatCoin(50, y)).join('') +
  [78, 66, 54, 42, 30, 18].map((y) => flatCoin(73, y)).join('');

const card = (tone: Tone = 'blue') =>
  shaded(tone, (fill) => box(5, 20, 90, 60, 9, fill)) +
  area('M5 62C35 40 60 78 95 44V71a9 9 0 0 1-9 9H14a9 9 0 0 1-9-9Z', '#fff', 0.16) +
  shaded('gold', (fill) => box(14, 33, 16, 12, 3, fill)) +
  line('M14 39H20M24 39H30M22 33V37', '#C77A10', 1, 0.6) +
  box(14, 55, 34, 5, 2.5, '#fff', 0.9) +
  box(14, 66, 20, 4, 2, '#fff', 0.6) +
  line('M74 32Q79 39 74 46M80 29Q87 39 80 49', '#fff', 3.4, 0.85);
const goldcards = () => place(56, 38, 84, card('paper'), 8) + place(46, 58, 84, card('gold'), -6);
const score = () => shaded('paper', (fill) => box(6, 12, 88, 76, 16, fill)) + place(50, 50, 74, dial(0.78));
const cards = () => place(56, 38, 84, card('lime'), 8) + place(46, 58, 84, card('blue'), -6);

const bars = (tone: Tone = 'blue') => {
  const columns: [x: number, height: number, tone: Tone][] = [
    [20, 24, 'lime'],
    [37, 34, 'gold'],
    [54, 45, tone],
    [71, 56, 'royal'],
  ];
  return (
    shaded('paper', (fill) => box(8, 10, 84, 80, 12, fill)) +
    columns
      .map(([x, height, own]) => shaded(own, (fill) => box(x, 80 - height, 11, height, 4, fill), DOWN))
      .join('') +
    line('M19 44L38 33L54 36L78 17M66 16.5H79V29', '#1C9A5E', 4.5)
  );
};

const sheet = 'M27 6H62L84 28V85a9 9 0 0 1-9 9H27a9 9 0 0 1-9-9V15a9 9 0 0 1 9-9Z';
const doc = (tone: Tone = 'blue') =>
  shaded('paper', (fill) => area(sheet, fill)) +
  area('M62 6L84 28H69a7 7 0 0 1-7-7Z', '#B9D2EA') +
  shaded(tone, (fill) => box(28, 22, 24, 8, 4, fill)) +
  [42, 54, 66].map((y, i) => box(28, y, i === 2 ? 30 : 45, 5, 2.5, '#BDD0E3')).join('');
const filled = (tone: Tone, word: string) =>
  shaded(tone, (fill) => area(sheet, fill)) +
  area('M62 6L84 28H69a7 7 0 0 1-7-7Z', '#fff', 0.45) +
  area('M27 6H62L18 70V15a9 9 0 0 1 9-9Z', '#fff', 0.12) +
  `<text x="51" y="70" font-family="Poppins" font-weight="700" font-size="${word.length > 3 ? 20 : 24}" fill="#fff" text-anchor="middle">${word}</text>` +
  line('M30 82H62', '#fff', 4, 0.6);

const SHIELD = 'M50 5C61 13 74 17 89 18V47C89 71 73 88 50 96C27 88 11 71 11 47V18C26 17 39 13 50 5Z';
const shield = (tone: Tone = 'blue') => {
  const rim: Pair = [mix(TONE[tone][0], '#ffffff', 0.62), mix(TONE[tone][0], '#ffffff', 0.12)];
  return (
    shaded(rim, (fill) => area(SHIELD, fill)) +
    place(
      50,
      49.5,
      85,
      shaded(tone, (fill) => area(SHIELD, fill)) +
        area('M50 5C61 13 74 17 89 18V47C89 71 73 88 50 96Z', '#fff', 0.17) +
        line('M20 27C28 26 36 23 43 19', '#fff', 4, 0.6),
    )
  );
};

const phoneBody = (tone: Tone, screen: string) =>
  shaded(tone, (fill) => box(24, 2, 52, 96, 11, fill)) +
  shaded(['#FFFFFF', '#DDEEFB'], (fill) => box(28.5, 7, 43, 86, 7, fill)) +
  box(43, 9.5, 14, 3.4, 1.7, '#0E3566') +
  screen;
const phone = (tone: Tone = 'navy') =>
  phoneBody(
    tone,
    shaded('blue', (fill) => box(33, 19, 34, 22, 5, fill)) +
      box(37, 25, 14, 3, 1.5, '#fff', 0.9) +
      box(37, 32, 21, 4, 2, '#fff') +
      dot(38, 51, 5, '#F3A11F') +
      dot(38, 63, 5, '#2FB457') +
      [48, 60]
        .map((y) => box(47, y, 20, 3, 1.5, '#9DB8D2') + box(47, y + 5, 12, 3, 1.5, '#CBDBEA'))
        .join('') +
      shaded('lime', (fill) => box(33, 76, 34, 10, 5, fill)),
  );
/** A pattern like that of a code to scan; it encodes nothing. */
const code = (x: number, y: number, cell: number) => {
  const rows = ['1110111', '1010101', '1110111', '0101100', '1110101', '1011010', '1110111'];
  const ink = '#0E3566';
  return rows
    .flatMap((row, r) =>
      Array.from(row, (on, c) =>
        on === '1' ? box(x + c * cell, y + r * cell, cell * 0.92, cell * 0.92, 0.6, ink) : '',
      ),
    )
    .join('');
};
const scanphone = () =>
  phoneBody(
    'navy',
    box(33, 22, 34, 34, 4, '#fff') +
      code(36.2, 25.2, 4) +
      line('M31 39H69', '#2FB457', 2.2) +
      box(36, 62, 28, 4, 2, '#9DB8D2') +
      shaded('green', (fill) => box(33, 73, 34, 11, 5.5, fill)) +
      at(50, 78.5, 0.12, tick()),
  );

const calc = (tone: Tone = 'royal') =>
  shaded(tone, (fill) => box(18, 5, 64, 90, 12, fill)) +
  shaded(['#E9F6FF', '#B9E2F8'], (fill) => box(26, 14, 48, 20, 5, fill)) +
  box(52, 21, 16, 6, 3, '#1B86C4') +
  [42, 55, 68, 80]
    .flatMap((y) => [26, 39, 52].map((x) => box(x, y, 9.5, y === 80 ? 7 : 9, 3, '#fff', 0.92)))
    .join('') +
  shaded('gold', (fill) => box(65, 42, 9.5, 22, 3, fill)) +
  shaded('lime', (fill) => box(65, 68, 9.5, 19, 3, fill));

const GAUGE = ['#F0563F', '#F79A3A', '#F6CC3C', '#B9CC2B', '#2FB457'] as const;
const arc = (from: number, to: number, radius: number) => {
  const on = (angle: number) =>
    `${(50 - radius * Math.cos(angle)).toFixed(1)} ${(66 - radius * Math.sin(angle)).toFixed(1)}`;
  return `M${on(from)}A${radius} ${radius} 0 0 1 ${on(to)}`;
};
/** A half dial; `turn` is the angle of its needle from straight up. */
export const turnedDial = (turn: number | string) =>
  GAUGE.map((colour, i) => line(arc(i * 0.628 + 0.09, i * 0.628 + 0.54, 39), colour, 13)).join('') +
  `<g transform="rotate(${turn} 50 66)">${area('M46 66L50 33L54 66Z', '#0E3566')}</g>` +
  shaded('navy', (fill) => dot(50, 66, 8, fill)) +
  dot(48, 64, 2.4, '#fff', 0.7);

/** The dial whose needle has gone that share of its way from left to right. */
const dial = (share: number) => turnedDial(share * 180 - 90);

const percent = (tone: Tone = 'coral') => {
  const teeth = Array.from({ length: 24 }, (_, i) => {
    const [angle, radius] = [(i * Math.PI) / 12, i % 2 ? 40 : 46];
    return `${i ? 'L' : 'M'}${(50 + radius * Math.cos(angle)).toFixed(1)} ${(50 + radius * Math.sin(angle)).toFixed(1)}`;
  });
  const ring = (x: number, y: number) =>
    `<circle cx="${x}" cy="${y}" r="6.5" fill="none" stroke="#fff" stroke-width="5.5"/>`;
  return (
    shaded(
      tone,
      (fill) =>
        `<path d="${teeth.join('')}Z" fill="${fill}" stroke="${fill}" stroke-width="5" stroke-linejoin="round"/>`,
    ) +
    line('M64 34L36 66', '#fff', 7) +
    ring(38, 38) +
    ring(62, 62)
  );
};

const wallet = (tone: Tone = 'blue') =>
  place(42, 32, 62, card('lime'), -8) +
  place(60, 34, 44, coin()) +
  shaded(tone, (fill) => box(7, 36, 86, 54, 12, fill)) +
  area('M7 50C35 66 60 44 93 56V78a12 12 0 0 1-12 12H19A12 12 0 0 1 7 78Z', '#0E3566', 0.12) +
  shaded('navy', (fill) => box(66, 54, 32, 18, 9, fill)) +
  dot(76, 63, 4.2, '#FFE08A');
const bag = () =>
  setIcon('moneybag') + place(50.5, 64, 66, rupee('#FFD98A', 8)) + place(50.5, 62.8, 66, rupee('#8A4A12', 8));
const note = () =>
  shaded('green', (fill) => box(4, 26, 92, 50, 7, fill)) +
  box(10, 32, 80, 38, 4, '#fff', 0.22) +
  dot(50, 51, 14, '#fff', 0.92) +
  place(50, 50.4, 32, rupee('#1C9A5E', 10)) +
  dot(20, 51, 4, '#fff', 0.7) +
  dot(80, 51, 4, '#fff', 0.7);
const notes = () => place(52, 38, 88, note(), 8) + place(48, 58, 88, note(), -5);

const pin = (tone: Tone = 'coral') =>
  shaded(tone, (fill) =>
    area('M50 4C31 4 18 18 18 36C18 58 50 96 50 96C50 96 82 58 82 36C82 18 69 4 50 4Z', fill),
  ) +
  dot(50, 36, 14, '#fff') +
  line('M27 30C29 21 36 14 44 13', '#fff', 4, 0.6);

/** Land seen from above at an angle, with one plot marked. */
const plots = () => {
  const on = (column: number, row: number) =>
    `${(50 + (column - row) * 14.5).toFixed(1)} ${(34 + (column + row) * 8.2).toFixed(1)}`;
  const cell = (column: number, row: number) => {
    const colour = row === 1 && column === 1 ? '#31a6de' : (row + column) % 2 ? '#8FD694' : '#6CC67C';
    const [near, far] = [0.06, 0.94];
    return `<path d="M${on(column + near, row + near)}L${on(column + far, row + near)}L${on(column + far, row + far)}L${on(column + near, row + far)}Z" fill="${colour}" stroke="${colour}" stroke-width="1.6" stroke-linejoin="round"/>`;
  };
  const [back, right, front, left] = [on(0, 0), on(3, 0), on(3, 3), on(0, 3)];
  const soil = `M${left}L${front}L${right}v7L${front.replace(/ .*/, '')} ${Number(front.split(' ')[1]) + 7}L${left.replace(/ .*/, '')} ${Number(left.split(' ')[1]) + 7}Z`;
  return (
    `<path d="${soil}" fill="#B98A55" stroke="#B98A55" stroke-width="3" stroke-linejoin="round"/>` +
    `<path d="M${back}L${right}L${front}L${left}Z" fill="#E9EFE0" stroke="#E9EFE0" stroke-width="3" stroke-linejoin="round"/>` +
    [0, 1, 2].flatMap((row) => [0, 1, 2].map((column) => cell(column, row))).join('') +
    place(50, 34, 44, pin('coral'))
  );
};

const user = (tone: Tone = 'blue') =>
  shaded(
    tone,
    (fill) =>
      dot(50, 30, 20, fill) +
      area('M12 90C12 68 28 57 50 57C72 57 88 68 88 90Q88 94 84 94H16Q12 94 12 90Z', fill),
  );

const certificate = () =>
  shaded('paper', (fill) => box(6, 16, 88, 62, 8, fill)) +
  box(11, 21, 78, 52, 5, '#31a6de', 0.12) +
  shaded('blue', (fill) => box(28, 30, 44, 7, 3.5, fill)) +
  box(22, 44, 56, 4, 2, '#BDD0E3') +
  box(30, 53, 40, 4, 2, '#BDD0E3') +
  place(74, 72, 40, setIcon('medal'));
/** A seal with two bands, such as winners get. */
const badge = (tone: Tone = 'gold') =>
  shaded(
    'royal',
    (fill) => area('M32 58L22 96L37 89L46 98L52 62Z', fill) + area('M68 58L78 96L63 89L54 98L48 62Z', fill),
  ) +
  place(50, 38, 82, percentEdge(tone)) +
  shaded([mix(TONE[tone][1], '#ffffff', 0.25), TONE[tone][0]], (fill) => dot(50, 38, 25, fill)) +
  area(starPath(50, 38, 16), '#fff') +
  line('M22 30A30 30 0 0 1 38 12', '#fff', 3, 0.55);
const percentEdge = (tone: Tone) => {
  const petals = Array.from({ length: 12 }, (_, i) => {
    const angle = (i * Math.PI) / 6;
    return dot(+(50 + 37 * Math.cos(angle)).toFixed(1), +(50 + 37 * Math.sin(angle)).toFixed(1), 11, 'FILL');
  });
  return shaded(tone, (fill) => petals.join('').replaceAll('FILL', fill) + dot(50, 50, 40, fill));
};
export const starPath = (x: number, y: number, radius: number) =>
  `${Array.from({ length: 10 }, (_, i) => {
    const [angle, far] = [(i * Math.PI) / 5 - Math.PI / 2, i % 2 ? radius * 0.45 : radius];
    return `${i ? 'L' : 'M'}${(x + far * Math.cos(angle)).toFixed(2)} ${(y + far * Math.sin(angle)).toFixed(2)}`;
  }).join('')}Z`;
/** Five stars in a speech bubble. */
const rating = () =>
  shaded('blue', (fill) =>
    area(
      'M14 16H86A10 10 0 0 1 96 26V62A10 10 0 0 1 86 72H44L26 90V72H14A10 10 0 0 1 4 62V26A10 10 0 0 1 14 16Z',
      fill,
    ),
  ) + [17, 33.5, 50, 66.5, 83].map((x) => area(starPath(x, 44, 8), '#FFE08A')).join('');
/** A crossed sheet, for what needs no paper. */
const nopaper = () =>
  place(48, 48, 88, doc('lime')) +
  place(70, 70, 56, disc('coral', line('M35 35L65 65M65 35L35 65', '#fff', 10)));

const mark = (tone: Tone, drawing: string) => disc(tone, drawing);
const drawn = (d: string, width = 10) => line(d, '#fff', width);

/** Each takes a tone after a colon in the table: `shield:gold`. */
export const OBJECTS = {
  coin,
  coins,
  steps,
  card,
  cards,
  goldcards,
  score,
  bars,
  doc,
  pdf: () => filled('coral', 'PDF'),
  excel: () => filled('green', 'XLS'),
  word: () => filled('royal', 'DOC'),
  shield,
  safe: (tone?: Tone) => shield(tone) + at(50, 50, 0.78, tick('#fff', 13)),
  shieldrupee: (tone?: Tone) => shield(tone) + place(50, 50, 62, rupee('#fff', 9)),
  shieldplus: (tone?: Tone) => shield(tone) + drawn('M50 32V68M32 50H68', 11),
  phone,
  scanphone,
  calc,
  gauge: () => dial(0.78),
  percent,
  wallet,
  bag,
  notes,
  pin,
  plots,
  user,
  certificate,
  badge,
  rating,
  nopaper,
  ok: (tone: Tone = 'green') => mark(tone, at(50, 50, 0.88, tick())),
  no: (tone: Tone = 'coral') => mark(tone, drawn('M35 35L65 65M65 35L35 65')),
  plus: (tone: Tone = 'lime') => mark(tone, drawn('M50 30V70M30 50H70')),
  up: (tone: Tone = 'green') => mark(tone, drawn('M50 70V32M34 46L50 30L66 46')),
  down: (tone: Tone = 'coral') => mark(tone, drawn('M50 30V68M34 54L50 70L66 54')),
  next: (tone: Tone = 'blue') => mark(tone, drawn('M30 50H68M54 34L70 50L54 66')),
  wait: (tone: Tone = 'gold') => mark(tone, drawn('M50 28V50L64 60', 9)),
  rupee: (tone: Tone = 'green') => mark(tone, place(50, 50, 70, rupee('#fff', 10))),
  call: (tone: Tone = 'green') =>
    mark(
      tone,
      area(
        'M36 28C32 29 29 33 30 39C32 54 46 68 61 70C67 71 71 68 72 64L71 58L61 54L56 59C50 56 44 50 41 44L46 39L42 29Z',
        '#fff',
      ),
    ),
} satisfies Record<string, (tone?: Tone) => string>;
type ObjectName = keyof typeof OBJECTS;
export const isObject = (name: string): name is ObjectName => Object.hasOwn(OBJECTS, name);
