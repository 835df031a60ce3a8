import { mix, TONE, type Tone } from './colour';
import { ACROSS, area, dot, DOWN, line, oval, place, seed, shaded } from './svg';

type Hair = 'short' | 'side' | 'curly' | 'bald' | 'turban' | 'long' | 'bob' | 'bun' | 'braid' | 'scarf';
type Wear = 'suit' | 'shirt' | 'kurta' | 'tee' | 'saree' | 'kurti' | 'blazer';
export type Person = {
  hair: Hair;
  wear: Wear;
  tone: Tone;
  /** From light to dark, 0 to 3. */
  skin: 0 | 1 | 2 | 3;
  grey?: boolean;
  glasses?: boolean;
  beard?: boolean;
  moustache?: boolean;
  bindi?: boolean;
  /** The colour of a turban or scarf. */
  cloth?: Tone;
};

export const PEOPLE = {
  man: { hair: 'side', wear: 'suit', tone: 'navy', skin: 1 },
  woman: { hair: 'long', wear: 'saree', tone: 'teal', skin: 1, bindi: true },
  youth: { hair: 'curly', wear: 'tee', tone: 'coral', skin: 0 },
  girl: { hair: 'braid', wear: 'kurti', tone: 'pink', skin: 0, bindi: true },
  father: { hair: 'side', wear: 'kurta', tone: 'gold', grey: true, glasses: true, moustache: true, skin: 2 },
  mother: { hair: 'bun', wear: 'saree', tone: 'violet', grey: true, skin: 1, bindi: true },
  sikh: { hair: 'turban', wear: 'shirt', tone: 'blue', beard: true, skin: 1, cloth: 'coral' },
  lady: { hair: 'bun', wear: 'blazer', tone: 'royal', skin: 2 },
  elder: { hair: 'bald', wear: 'shirt', tone: 'green', grey: true, skin: 2, moustache: true },
  friend: { hair: 'short', wear: 'kurta', tone: 'green', beard: true, skin: 3 },
  aunt: { hair: 'long', wear: 'saree', tone: 'coral', skin: 3, bindi: true, glasses: true },
  adviser: { hair: 'short', wear: 'shirt', tone: 'blue', skin: 2, moustache: true },
  agent: { hair: 'bob', wear: 'blazer', tone: 'teal', skin: 0 },
  sister: { hair: 'scarf', wear: 'kurti', tone: 'violet', skin: 0, cloth: 'pink' },
  boy: { hair: 'short', wear: 'tee', tone: 'lime', skin: 1 },
} as const satisfies Record<string, Person>;
type PersonName = keyof typeof PEOPLE;
export const isPerson = (name: string): name is PersonName => Object.hasOwn(PEOPLE, name);

const SKIN = ['#EDBB94', '#DDA276', '#C48A5C', '#A66E47'] as const;
const HAIR = ['#3A2620', '#2A1D1B', '#211A1E', '#1B171C'] as const;
const INK = '#2B1C1A';

export const skinOf = (person: Person) => SKIN[person.skin];
const shadeOf = (skin: string) => mix(skin, '#7A3322', 0.3);
const isWoman = ({ hair }: Person) => ['long', 'bob', 'bun', 'braid', 'scarf'].includes(hair);

const hairOf = ({ grey, skin }: Person) => {
  const deep = grey ? '#AEB4C2' : HAIR[skin];
  return [mix(deep, '#ffffff', grey ? 0.45 : 0.2), deep] as const;
};

/** What hangs behind the face and shoulders. */
export const backHair = (person: Person) => {
  const cap = 'M31 38C28 15 72 15 69 38L66 47H34Z';
  const draw: Partial<Record<Hair, (fill: string) => string>> = {
    long: (fill) => area('M27 40C24 13 76 13 73 40C74 56 79 67 74 79H26C21 67 26 56 27 40Z', fill),
    bob: (fill) =>
      area('M27 39C25 13 75 13 73 39C74 50 76 57 71 64C60 61 40 61 29 64C24 57 26 50 27 39Z', fill),
    bun: (fill) => dot(50, 9.5, 9, fill) + area(cap, fill),
    braid: (fill) => area(cap, fill) + line('M67 46C77 56 76 71 71 87', fill, 9),
  };
  const own = draw[person.hair];
  return own ? shaded(hairOf(person), own, ACROSS) : '';
};

const gloss = (d: string, person: Person) => line(d, '#ffffff', 2.2, person.grey ? 0.55 : 0.22);

const frontHair = (person: Person) => {
  const cloth = person.cloth ?? 'coral';
  if (person.hair === 'turban')
    return (
      shaded(cloth, (fill) => area('M29.5 33C25 5 75 5 70.5 33C60 21.5 40 21.5 29.5 33Z', fill)) +
      line('M33 28C42 14 58 12 67 15M32 23.5C40 11.5 50 9 58 9.5M39 24.5Q50 12 69 22', '#ffffff', 1.7, 0.38) +
      area('M44 23.4Q50 15 56 23.4Q50 21.6 44 23.4Z', TONE[cloth][1], 0.8)
    );
  if (person.hair === 'scarf')
    return (
      shaded(cloth, (fill) =>
        area(
          'M50 8C25 8 24 30 26 46C27 58 32 68 42 74H58C68 68 73 58 74 46C76 30 75 8 50 8ZM50 21C63 21 66 30 66 38C66 51 59 61.5 50 61.5C41 61.5 34 51 34 38C34 30 37 21 50 21Z" fill-rule="evenodd',
          fill,
        ),
      ) + line('M30 44C29 56 35 66 44 71M36 18Q42 12.5 51 12.5', '#ffffff', 1.8, 0.4)
    );
  const shape: Record<Exclude<Hair, 'turban' | 'scarf'>, [cap: string, shine: string]> = {
    short: [
      'M32 39C28 15 41 10.5 52 11.5C67 11.5 72 22 68 39C66.5 32 64 28.5 59 27C49 29 40 27 37 29C34 31.5 33 34.5 32 39Z',
      'M38 20C42 16 48 15 53 16',
    ],
    side: [
      'M32 39C27 15 42 9 55 10.5C69 11.5 73 25 68 39C67 33 65 29 62 25C55 31 42 31 36 28C34 31 33 35 32 39Z',
      'M40 18.5C45 14.5 51 14.5 57 15.5',
    ],
    curly: [
      'M31.5 38C26 33 28 25 32 23C30 16 37 11 42 13C45 8 55 8 58 12C64 10 70 15 68.5 21C73 25 73 33 68.5 38C67 31 64 28 60 27.5C56 30 52 27 49 28.5C45 30.5 41 27.5 38 29C34.5 30.5 33 34 31.5 38Z',
      'M38 19Q41 15.5 45 16.5M52 14Q56 13.5 58 16',
    ],
    bald: [
      'M32.6 41C30.5 33 31.5 28 35 24.5C35 32 35 36 33.6 41ZM67.4 41C69.5 33 68.5 28 65 24.5C65 32 65 36 66.4 41Z',
      'M43 27.5Q47 25.4 51 25.6',
    ],
    long: [
      'M31 43C29 17 40 12 50 12C60 12 71 17 69 43C68 33 60 29.5 51 24.5C41 30 32 33 31 43Z',
      'M37 21.5C41 16.5 46 15.5 50 15.5',
    ],
    bob: [
      'M30.5 46C28 17 41 11.5 51 11.5C62 11.5 72 18 69.5 46C69 36 66 31 62 26.5C53 31 41 30.5 37 29C33.5 33 31 38 30.5 46Z',
      'M37 20.5C42 15.5 48 15 53 15.5',
    ],
    bun: [
      'M31.5 40C29 18 40 13 50 13C60 13 71 18 68.5 40C67 30.5 59 25.5 50 25.5C41 25.5 33 30.5 31.5 40Z',
      'M38 21.5C42 17.5 46 16.5 50 16.5',
    ],
    braid: [
      'M31 42C29 17 40 12 50 12C60 12 71 17 69 42C68 33 60 30 50 24.5C40 30 32 33 31 42Z',
      'M37 21.5C41 16.5 46 15.5 50 15.5',
    ],
  };
  const [cap, shine] = shape[person.hair];
  return shaded(hairOf(person), (fill) => area(cap, fill)) + gloss(shine, person);
};

const features = (person: Person) => {
  const { grey, glasses, beard, moustache, bindi } = person;
  const woman = isWoman(person);
  const skin = skinOf(person);
  const shade = shadeOf(skin);
  const [, hair] = hairOf(person);
  const brow = grey ? '#9097A6' : INK;
  const eye = (x: number) => oval(x, 40.2, 2.1, 2.6, INK) + dot(x - 0.6, 39.3, 0.75, '#fff', 0.95);
  const lash = line('M39.9 39.2L38.6 38.2M60.1 39.2L61.4 38.2', INK, 1.1);
  const beardShape =
    'M33.2 40C33.6 56 40 65.5 50 65.5C60 65.5 66.4 56 66.8 40C65.4 46 62 48 57.5 47Q50 43.6 42.5 47C38 48 34.6 46 33.2 40Z';
  return [
    dot(40, 46.5, 3.4, '#F0705A', 0.2) + dot(60, 46.5, 3.4, '#F0705A', 0.2),
    beard ? shaded([mix(hair, '#ffffff', 0.12), hair], (fill) => area(beardShape, fill)) : '',
    eye(43) + eye(57) + (woman ? lash : ''),
    line('M39.3 35Q43 32.4 46.4 34.6M53.6 34.6Q57 32.4 60.7 35', brow, woman ? 1.4 : 1.9),
    line('M50.4 41.5Q48.6 45.2 50.8 45.6', shade, 1.3, 0.8),
    area('M43.6 49.6Q50 51.4 56.4 49.6Q55 56.2 50 56.2Q45 56.2 43.6 49.6Z', '#fff'),
    line(
      'M43.6 49.6Q50 51.4 56.4 49.6Q55 56.2 50 56.2Q45 56.2 43.6 49.6Z',
      woman ? '#C2475A' : shade,
      woman ? 1.3 : 0.9,
    ),
    moustache
      ? area('M41.6 48.9Q45.6 44.6 50 46.8Q54.4 44.6 58.4 48.9Q54 49.8 50 48.9Q46 49.8 41.6 48.9Z', hair)
      : '',
    bindi ? dot(50, 32, 1.5, '#D1304A') : '',
    glasses
      ? `<g fill="#fff" fill-opacity=".22" stroke="#14355A" stroke-width="1.5"><rect x="36.6" y="36" width="11.6" height="9" rx="3.8"/><rect x="51.8" y="36" width="11.6" height="9" rx="3.8"/><path d="M48.2 39.4Q50 38.2 51.8 39.4M36.6 39L33 38M63.4 39L67 38"/></g>`
      : '',
  ].join('');
};

/** The face with its hair, without neck: the chin stands at 50, 62. */
export const head = (person: Person) => {
  const skin = skinOf(person);
  const face = isWoman(person)
    ? 'M33 34C33 19 67 19 67 34C67 50 60 62 50 62C40 62 33 50 33 34Z'
    : 'M33 34C33 19 67 19 67 34C67 52 61 62 50 62C39 62 33 52 33 34Z';
  const ear = (x: number) => oval(x, 41.5, 3.6, 4.6, skin) + oval(x, 41.8, 1.8, 2.6, shadeOf(skin), 0.5);
  const jewel =
    isWoman(person) && person.hair !== 'scarf'
      ? dot(32.4, 47.2, 1.5, '#F6B62C') + dot(67.6, 47.2, 1.5, '#F6B62C')
      : '';
  return (
    (person.hair === 'scarf' ? '' : ear(32.6) + ear(67.4) + jewel) +
    shaded([mix(skin, '#ffffff', 0.22), skin], (fill) => area(face, fill)) +
    features(person) +
    frontHair(person)
  );
};

const BODY = 'M8 94C8 80 23 74 40 69.5Q50 77 60 69.5C77 74 92 80 92 94Q92 100 85 100H15Q8 100 8 94Z';

/** Clothes over shoulders of the bust's size. */
const clothes = (person: Person) => {
  const { wear, tone } = person;
  const skin = skinOf(person);
  const deep = TONE[tone][1];
  const base = shaded(tone, (fill) => area(BODY, fill), DOWN);
  const fold = line('M24 100C23 93 24 89 26 85M76 100C77 93 76 89 74 85', '#0E2C4C', 1.6, 0.22);
  const draw: Record<Wear, () => string> = {
    suit: () =>
      base +
      area('M39.5 69L50 95L60.5 69Q50 76 39.5 69Z', '#fff') +
      shaded('coral', (fill) =>
        area('M47.3 76.5L50 74.6L52.7 76.5L51.8 79.4L54.2 95L50 100L45.8 95L48.2 79.4Z', fill),
      ) +
      area(
        'M39.6 68.4L31 75.5L36 83L32.8 85.5L46.4 100H50ZM60.4 68.4L69 75.5L64 83L67.2 85.5L53.6 100H50Z',
        mix(deep, '#061B33', 0.35),
        0.75,
      ) +
      fold,
    blazer: () =>
      base +
      area('M40 69L50 93L60 69Q50 77 40 69Z', '#FFF7EC') +
      area('M40 69Q50 79 60 69L57 77Q50 82 43 77Z', skin) +
      area(
        'M39.8 68.6L32 77L37.5 84L35 86.5L47.5 100H50ZM60.2 68.6L68 77L62.5 84L65 86.5L52.5 100H50Z',
        mix(deep, '#061B33', 0.35),
        0.6,
      ) +
      fold,
    shirt: () =>
      base +
      area('M40 69.5L50 80L60 69.5Q50 76 40 69.5Z', skin) +
      area(
        'M40 68.6L34.5 74L42.8 83.5L50 79.5ZM60 68.6L65.5 74L57.2 83.5L50 79.5Z',
        mix(TONE[tone][0], '#ffffff', 0.55),
      ) +
      line('M50 80V100', deep, 1.3, 0.7) +
      dot(50, 87, 1.3, '#fff', 0.9) +
      dot(50, 94.5, 1.3, '#fff', 0.9) +
      fold,
    kurta: () =>
      base +
      area(
        'M42 69Q50 78 58 69L60.5 71Q55 80 53.4 81V97H46.6V81Q45 80 39.5 71Z',
        mix(TONE[tone][0], '#ffffff', 0.6),
      ) +
      [84, 89, 94].map((y) => dot(50, y, 1.1, deep)).join('') +
      fold,
    tee: () =>
      base +
      area('M39 69.6Q50 85 61 69.6Q50 74 39 69.6Z', skin) +
      line('M39.4 70.4Q50 85.4 60.6 70.4', '#ffffff', 1.8, 0.55) +
      fold,
    kurti: () =>
      base +
      area('M40 69.4Q50 86 60 69.4Q50 75 40 69.4Z', skin) +
      line('M40 70.4Q50 87 60 70.4', '#FFE08A', 2) +
      [0, 1, 2].map((i) => dot(50, 86.5 + i * 4, 1.1, '#FFE08A')).join('') +
      shaded([mix(TONE[tone][0], '#ffffff', 0.5), mix(TONE[tone][1], '#ffffff', 0.25)], (fill) =>
        area('M67 72C75 75 82 78 86 83L79 100H66C70 90 70 80 67 72Z', fill),
      ) +
      fold,
    saree: () =>
      base +
      area('M40 69.4Q50 83 60 69.4Q50 75 40 69.4Z', skin) +
      line('M42.5 73.5Q50 81.5 57.5 73.5', '#F6B62C', 1.5) +
      shaded('gold', (fill) => area('M61 69.4C70 72 81 76 87 84L45 100H22Z', fill)) +
      line('M63.5 73.5C69 75 76 79 80.5 83.5L38 99', '#ffffff', 1.7, 0.55) +
      line('M58 76L30 96M66 78L36 98', '#C77A10', 1, 0.35),
  };
  return draw[wear]();
};

/** Head and shoulders in a 100 by 100 box. */
export const bust = (person: Person) => {
  const skin = skinOf(person);
  return (
    backHair(person) +
    area('M41.5 52H58.5V69Q50 79 41.5 69Z', mix(skin, '#7A3322', 0.14)) +
    area('M41.5 57Q50 69 58.5 57V63Q50 73 41.5 65Z', shadeOf(skin), 0.75) +
    clothes(person) +
    head(person)
  );
};

const MEN = ['short', 'side', 'curly', 'bald', 'turban', 'side', 'short'] as const;
const WOMEN = ['long', 'bob', 'bun', 'braid', 'scarf', 'long', 'bun'] as const;
const TONES = ['navy', 'teal', 'coral', 'green', 'violet', 'royal', 'gold', 'pink', 'blue'] as const;
const SUITS = ['navy', 'royal', 'teal', 'navy', 'violet', 'royal', 'green', 'navy', 'blue'] as const;

export type Sex = 'man' | 'woman';
/** Somebody new for an identifier: thousands of combinations, always the same for the same text. */
export const somebody = (id: string, sex?: Sex): Person => {
  const number = seed(id);
  const roll = (shift: number, sides: number) => (number >>> shift) % sides;
  const woman = sex ? sex === 'woman' : roll(0, 2) === 0;
  const grey = roll(3, 6) === 0;
  const hair = woman ? WOMEN[roll(5, 7)] : MEN[roll(5, 7)];
  const wear = (
    woman ? (['saree', 'kurti', 'blazer', 'saree'] as const) : (['suit', 'shirt', 'kurta', 'shirt'] as const)
  )[roll(9, 4)];
  const face = roll(17, 5);
  return {
    hair: hair ?? 'short',
    wear: wear ?? 'shirt',
    tone: (wear === 'suit' || wear === 'blazer' ? SUITS : TONES)[roll(11, 9)] ?? 'navy',
    skin: ([0, 1, 1, 2, 2, 3] as const)[roll(14, 6)] ?? 1,
    cloth: TONES[roll(20, 9)] ?? 'coral',
    grey: grey && hair !== 'scarf',
    glasses: roll(23, 4) === 0,
    beard: !woman && (face === 0 || hair === 'turban'),
    moustache: !woman && (face === 1 || face === 2),
    bindi: woman && hair !== 'scarf' && roll(26, 2) === 0,
  };
};

export const couple = () => place(69, 55, 82, bust(PEOPLE.woman)) + place(32, 53, 86, bust(PEOPLE.man));
export const family = () =>
  place(28, 53, 78, bust(PEOPLE.man)) +
  place(73, 54, 76, bust(PEOPLE.woman)) +
  place(50, 66, 52, bust(PEOPLE.boy));
export const team = () =>
  place(24, 55, 70, bust(PEOPLE.agent)) +
  place(76, 55, 70, bust(PEOPLE.sikh)) +
  place(50, 58, 82, bust(PEOPLE.adviser));
