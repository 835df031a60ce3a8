import { mix, TONE } from './colour';
import { backHair, head, isPerson, PEOPLE, skinOf, type Person } from './people';
import { area, box, dot, DOWN, group, line, oval, shaded } from './svg';

type Point = readonly [x: number, y: number];
type Arm = readonly [shoulder: Point, elbow: Point, hand: Point];

const LEFT: Point = [32, 48];
const RIGHT: Point = [68, 48];
const at = ([x, y]: Point) => `${x} ${y}`;
const between = (a: Point, b: Point, share: number): Point => [
  +(a[0] + (b[0] - a[0]) * share).toFixed(1),
  +(a[1] + (b[1] - a[1]) * share).toFixed(1),
];

const arm = (person: Person, [shoulder, elbow, hand]: Arm) => {
  const [light, deep] = TONE[person.tone];
  const bare = ['tee', 'kurti', 'saree'].includes(person.wear);
  const cuff = bare ? between(shoulder, elbow, 0.72) : between(elbow, hand, 0.8);
  const sleeve = bare ? `M${at(shoulder)}L${at(cuff)}` : `M${at(shoulder)}L${at(elbow)}L${at(cuff)}`;
  const whole = `M${at(shoulder)}L${at(elbow)}L${at(hand)}`;
  const colour = person.wear === 'saree' ? mix('#F3A11F', '#C77A10', 0.25) : mix(light, deep, 0.72);
  const inFront = Math.abs(hand[0] - 50) < 24;
  const cast = inFront
    ? group(`translate(${shoulder[0] < 50 ? 1.7 : -1.7} .8)`, line(sleeve, deep, 10, 0.3))
    : '';
  return cast + line(whole, skinOf(person), 7.4) + line(sleeve, colour, 10.4);
};

/** Hands are drawn upright around 0, 0 and turned into place. */
const HANDS = {
  fist: (skin: string, shade: string) =>
    dot(0, 0, 4.5, skin) + line('M-2.4 -1.2H2.6M-2.4 1.2H2.6', shade, 0.7, 0.5),
  open: (skin: string, shade: string) =>
    line('M-3.3 -2L-4.6 -9M-1.1 -3L-1.6 -11M1.2 -3L1.5 -10.8M3.2 -2L4.4 -9', skin, 2.5) +
    line('M-3.6 1.6L-7.6 -2.4', skin, 2.7) +
    oval(0, 0.6, 4.9, 5.1, skin) +
    line('M-2 2.6Q0.6 3.6 2.8 1.4', shade, 0.7, 0.5),
  thumb: (skin: string, shade: string) =>
    line('M-2.2 -2L-1.4 -9.4', skin, 3.4) +
    box(-5.2, -4, 10.4, 9.4, 3.6, skin) +
    line('M0.6 -1.6H4.4M0.6 0.8H4.4M0.6 3.2H4', shade, 0.8, 0.6),
  point: (skin: string, shade: string) =>
    line('M0.6 -2L1.6 -11.5', skin, 2.8) +
    line('M-3.6 1L-5.2 -3.4', skin, 2.8) +
    oval(0, 0.6, 4.8, 4.8, skin) +
    line('M-2.4 1.4H2.6', shade, 0.7, 0.5),
  /** Fingers over the edge of a thing that is held. */
  grip: (skin: string, shade: string) =>
    line('M-2.6 -3.2H2.6M-2.8 -0.6H2.8M-2.6 2H2.4', skin, 2.8) +
    line('M-1.8 -1.9H2.2M-1.8 0.7H2.2', shade, 0.5, 0.6),
} as const;
type Hand = keyof typeof HANDS;

const hand = (person: Person, kind: Hand, [x, y]: Point, turn = 0, flip = 1) => {
  const skin = skinOf(person);
  return group(
    `translate(${x} ${y}) rotate(${turn}) scale(${flip} 1)`,
    HANDS[kind](skin, mix(skin, '#7A3322', 0.45)),
  );
};

const TORSO =
  'M40 38.5C31 40.5 27 45 27 53L29 93Q29.4 100 36 100H64Q70.6 100 71 93L73 53C73 45 69 40.5 60 38.5Q50 44 40 38.5Z';

const torso = (person: Person) => {
  const { wear, tone } = person;
  const skin = skinOf(person);
  const [light, deep] = TONE[tone];
  const dark = mix(deep, '#061B33', 0.35);
  const collar = mix(light, '#ffffff', 0.6);
  const base = shaded(tone, (fill) => area(TORSO, fill), DOWN);
  switch (wear) {
    case 'suit':
    case 'blazer':
      return (
        base +
        area('M43.6 38.6L50 68L56.4 38.6Q50 43 43.6 38.6Z', wear === 'suit' ? '#fff' : '#FFF7EC') +
        (wear === 'suit'
          ? shaded(
              'coral',
              (fill) => area('M48.4 43L50 41.8L51.6 43L51 45L52.8 57L50 64L47.2 57L49 45Z', fill),
              DOWN,
            )
          : '') +
        area(
          'M43.8 38.2L38 43.5L41.4 48L39.4 50L48.8 69H50ZM56.2 38.2L62 43.5L58.6 48L60.6 50L51.2 69H50Z',
          dark,
          0.7,
        ) +
        line('M50 69V100', dark, 1, 0.6) +
        dot(52.6, 74, 1.1, '#fff', 0.7)
      );
    case 'shirt':
      return (
        base +
        area('M44 38.6L50 45.6L56 38.6Q50 43 44 38.6Z', skin) +
        area('M44 38L40.4 41.4L45.6 47.6L50 45ZM56 38L59.6 41.4L54.4 47.6L50 45Z', collar) +
        line('M50 45.6V100', deep, 0.9, 0.7) +
        [52, 60, 68, 76].map((y) => dot(50, y, 0.9, '#fff', 0.9)).join('')
      );
    case 'kurta':
      return (
        base +
        area('M44.6 38.6Q50 43 55.4 38.6L57 40Q53.6 45 52.4 46V62H47.6V46Q46.4 45 43 40Z', collar) +
        [49, 53, 57].map((y) => dot(50, y, 0.8, deep)).join('')
      );
    case 'tee':
      return (
        base +
        area('M43 38.6Q50 49 57 38.6Q50 42 43 38.6Z', skin) +
        line('M43 39Q50 49.4 57 39', '#fff', 1.2, 0.5)
      );
    case 'kurti':
      return (
        base +
        area('M44 38.6Q50 50 56 38.6Q50 42 44 38.6Z', skin) +
        line('M44 39.2Q50 50.4 56 39.2', '#FFE08A', 1.3) +
        [53, 57, 61].map((y) => dot(50, y, 0.8, '#FFE08A')).join('') +
        shaded(
          [mix(light, '#ffffff', 0.55), mix(deep, '#ffffff', 0.3)],
          (fill) => area('M61 39C67 41 71 45 72.6 50L71 93Q70.6 100 64 100H62.6C65 80 65 56 61 39Z', fill),
          DOWN,
        )
      );
    case 'saree':
      return (
        base +
        area('M44 38.6Q50 48 56 38.6Q50 42 44 38.6Z', skin) +
        line('M45.6 41Q50 46 54.4 41', '#F6B62C', 1) +
        shaded('gold', (fill) => area('M57 39C64 40.6 70 44 72.6 50L44 92L29 88L28.4 70Z', fill)) +
        line('M59.6 41.4C64.6 43 68 45.6 70 49L42 89', '#fff', 1.1, 0.5) +
        line('M56 45L30 74M62 46L33 82', '#C77A10', 0.8, 0.4)
      );
  }
};

const tablet = () =>
  shaded('navy', (fill) => box(36, 54, 28, 22, 3, fill)) +
  shaded(['#FFFFFF', '#D5EBFA'], (fill) => box(38, 56, 24, 18, 1.6, fill)) +
  [0, 1, 2, 3]
    .map((i) =>
      shaded(i % 2 ? 'gold' : 'blue', (fill) =>
        box(41.5 + i * 4.8, 70 - i * 2.6, 3.2, 2.6 + i * 2.6, 0.9, fill),
      ),
    )
    .join('') +
  line('M41 64L47 61.6L52 63L59 58', '#1C9A5E', 1.3);
const clipboard = () =>
  shaded('gold', (fill) => box(38, 50, 24, 30, 3, fill)) +
  box(40, 53, 20, 25, 1.6, '#fff') +
  box(45.5, 48.6, 9, 4.6, 2, '#5E7287') +
  [57.5, 62.5, 67.5]
    .map((y) => dot(43.6, y, 1.4, '#2FB457') + box(47, y - 1, 10.5, 2, 1, '#BDD0E3'))
    .join('');
const handset = (x: number, y: number, turn: number) =>
  group(
    `translate(${x} ${y}) rotate(${turn})`,
    shaded('navy', (fill) => box(-3.8, -8, 7.6, 16, 2, fill)) + box(-2.8, -6.6, 5.6, 12, 1, '#9ADCF9'),
  );
const laptop = () =>
  shaded('steel', (fill) => area('M25 68Q25 65 28 65H72Q75 65 75 68V94H25Z', fill)) +
  area('M25 80C40 74 55 90 75 78V94H25Z', '#fff', 0.35) +
  dot(50, 80, 3.4, '#31a6de') +
  shaded(['#D5E0EA', '#93A9BE'], (fill) => box(17, 94, 66, 6, 3, fill));

/** Ear pads, band and microphone, at the head's own size. */
const headset = () =>
  line('M31 38C28 2 72 2 69 38', '#14355A', 3.4) +
  shaded('blue', (fill) => box(26.6, 34, 8.4, 16, 4, fill) + box(65, 34, 8.4, 16, 4, fill)) +
  line('M30.6 49Q32 58.5 42.4 58', '#14355A', 2.2) +
  dot(43.6, 57.8, 2.7, '#14355A');

type Pose = (person: Person) => { behind?: string; front: string };
const REST = { left: [LEFT, [26, 67], [29, 86]] as Arm, right: [RIGHT, [74, 67], [71, 86]] as Arm };

const POSES = {
  stand: (p) => ({
    front: arm(p, REST.left) + arm(p, REST.right) + hand(p, 'fist', [29, 87]) + hand(p, 'fist', [71, 87]),
  }),
  wave: (p) => ({
    behind: arm(p, [RIGHT, [83, 58], [87, 38]]) + hand(p, 'open', [87.6, 34], 10, -1),
    front: arm(p, REST.left) + hand(p, 'fist', [29, 87]),
  }),
  thumb: (p) => ({
    front:
      arm(p, REST.left) +
      hand(p, 'fist', [29, 87]) +
      arm(p, [RIGHT, [79, 68], [84, 53]]) +
      hand(p, 'thumb', [84.6, 49], 4),
  }),
  point: (p) => ({
    behind: arm(p, [RIGHT, [82, 59], [90, 44]]) + hand(p, 'point', [91.6, 40.4], 32),
    front: arm(p, REST.left) + hand(p, 'fist', [29, 87]),
  }),
  tablet: (p) => ({
    front:
      arm(p, [LEFT, [25, 68], [37, 70]]) +
      arm(p, [RIGHT, [75, 68], [63, 70]]) +
      tablet() +
      hand(p, 'grip', [37, 69]) +
      hand(p, 'grip', [63, 69], 0, -1),
  }),
  list: (p) => ({
    front:
      arm(p, [LEFT, [25, 68], [39, 73]]) +
      arm(p, [RIGHT, [75, 68], [61, 73]]) +
      clipboard() +
      hand(p, 'grip', [38.6, 72]) +
      hand(p, 'grip', [61.4, 72], 0, -1),
  }),
  call: (p) => ({
    front:
      arm(p, REST.left) +
      hand(p, 'fist', [29, 87]) +
      arm(p, [RIGHT, [82, 60], [71, 36]]) +
      handset(66.4, 25, 14) +
      hand(p, 'grip', [67.6, 28.4], 16, -1),
  }),
  text: (p) => ({
    front:
      arm(p, REST.left) +
      hand(p, 'fist', [29, 87]) +
      arm(p, [RIGHT, [76, 69], [62, 63]]) +
      handset(59, 57, -14) +
      hand(p, 'grip', [60.4, 60], -14, -1),
  }),
  cross: (p) => ({
    front:
      arm(p, [RIGHT, [74, 66], [42, 70]]) +
      hand(p, 'fist', [38.6, 70.4]) +
      arm(p, [LEFT, [26, 66], [60, 66]]) +
      hand(p, 'grip', [63.4, 65.6], 12),
  }),
  desk: (p) => ({
    front: arm(p, [LEFT, [22, 70], [30, 88]]) + arm(p, [RIGHT, [78, 70], [70, 88]]) + laptop(),
  }),
} satisfies Record<string, Pose>;
type PoseName = keyof typeof POSES;
const isPose = (word: string): word is PoseName => Object.hasOwn(POSES, word);

const HEAD = 'translate(19.5 -2.6) scale(.61)';

const draw = (person: Person, pose: PoseName, wearsHeadset: boolean) => {
  const { behind = '', front }: ReturnType<Pose> = POSES[pose](person);
  const skin = skinOf(person);
  return (
    group(HEAD, backHair(person)) +
    behind +
    area('M45.2 26H54.8V40Q50 46 45.2 40Z', mix(skin, '#7A3322', 0.14)) +
    area('M45.2 28Q50 35 54.8 28V32Q50 38 45.2 33Z', mix(skin, '#7A3322', 0.3), 0.75) +
    torso(person) +
    group(HEAD, head(person) + (wearsHeadset ? headset() : '')) +
    front
  );
};

/** `man-wave` or `agent-desk-headset`: somebody from the waist up, doing something. */
export const figure = (name: string) => {
  const [who = '', pose = '', extra] = name.split('-');
  return isPerson(who) && isPose(pose) ? draw(PEOPLE[who], pose, extra === 'headset') : undefined;
};
