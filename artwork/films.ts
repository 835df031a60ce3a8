import {
  around,
  box,
  disc,
  drawn,
  FALL,
  film,
  flat,
  group,
  layer,
  oval,
  path,
  pen,
  rows,
  shade,
} from './lottie';

const rupee = (colour: string, width: number) =>
  group(
    path(rows('-17 -21, 17 -21')),
    path(rows('-17 -7.5, 17 -7.5')),
    path(
      rows('-15 -21, -5 -21, -5 6, -15 6, 8 25'),
      false,
      rows('0 0, 0 0, 16 0, 0 0, 0 0'),
      rows('0 0, 16 0, 0 0, 0 0, 0 0'),
    ),
    pen(colour, width),
  );
const coin = [
  rupee('#B4650B', 6),
  group(disc(34), shade('#F6A823', '#FFD564', 34)),
  group(disc(43), shade('#FFE08A', '#F3A11F', 43)),
  group(disc(43, 0, 5), flat('#D07F12')),
];
const CONFETTI = ['#F3A11F', '#31a6de', '#c9d83e', '#E8613C', '#8B74EC'];
const colourAt = (i: number) => CONFETTI[i % CONFETTI.length] ?? '#31a6de';

/** Dots that fly out of the middle and vanish. */
const sparks = (start: number, near: number, far: number, count = 8) =>
  Array.from({ length: count }, (_, i) => {
    const angle = (i * 2 * Math.PI) / count + 0.3;
    return layer([group(disc(i % 2 ? 7 : 5), flat(colourAt(i)))], {
      place: [
        [start, ...around(angle, near)],
        [start + 22, ...around(angle, i % 2 ? far : far - 12)],
      ],
      size: [
        [start, 0],
        [start + 8, 100],
        [start + 26, 0],
      ],
    });
  });

const pop = rows('0 0, 12 110, 18 100');
const echo = (radius: number, colour: string) =>
  layer([group(disc(radius), flat(colour))], {
    size: rows('8 60, 30 135'),
    opacity: rows('8 45, 30 0'),
  });

const tick = () =>
  film('tick', 90, [
    layer([group(path(rows('-36 3, -11 27, 38 -25')), drawn(14, 28), pen('#ffffff', 15))]),
    layer([group(disc(78), shade('#6FDD9A', '#1C9A5E', 78))], { size: pop }),
    echo(78, '#6FDD9A'),
    ...sparks(12, 70, 128),
  ]);

const exclamation = () => {
  const shake = rows('20 0, 25 9, 31 -9, 37 7, 43 -5, 49 0');
  return film('exclamation', 90, [
    layer([group(path(rows('0 -38, 0 12')), pen('#ffffff', 16)), group(disc(9.5, 0, 38), flat('#ffffff'))], {
      turn: shake,
      size: pop,
    }),
    layer([group(disc(78), shade('#FFB199', '#E8613C', 78))], { size: pop }),
    echo(78, '#FFB199'),
  ]);
};

const coinfall = () => {
  const lanes = [150, 78, 222, 114, 186, 50, 250, 150, 96];
  const floors = [246, 250, 250, 214, 214, 252, 252, 180, 218];
  const falling = lanes.map((x, i) => {
    const [start, floor, size] = [i * 5, floors[i] ?? 250, 62];
    return layer(coin, {
      place: [
        [start, x, -50],
        [start + 16, x, floor],
        [start + 22, x, floor - 26],
        [start + 28, x, floor],
      ],
      turn: [
        [start, i % 2 ? -90 : 90],
        [start + 16, i % 2 ? 12 : -12],
        [start + 28, 0],
      ],
      size: [
        [start, size, size],
        [start + 6, size * 0.2, size],
        [start + 12, size, size],
      ],
      opacity: rows('0 100, 90 100, 99 0'),
      ease: FALL,
    });
  });
  return film('coinfall', 100, falling.toReversed());
};

const bell = () =>
  film('bell', 60, [
    layer([group(disc(17), flat('#E8472F')), group(disc(6, -5, -5), flat('#FF9C86'))], {
      place: [198, 82],
      size: rows('4 0, 12 125, 18 100'),
    }),
    layer(
      [
        group(path(rows('-42 30, -12 -2'), false, rows('0 0, -14 2'), rows('2 -16, 0 0')), pen('#FFF3CF', 6)),
        group(
          path(
            rows('0 -22, 56 46, 66 108, -66 108, -56 46'),
            true,
            rows('-34 0, 0 -36, -4 -14, 0 0, 0 26'),
            rows('34 0, 0 26, 0 0, 4 -14, 0 -36'),
          ),
          shade('#FFE08A', '#F3A11F', 90),
        ),
        group(path(rows('-70 108, 70 108')), pen('#E4941D', 15)),
        group(disc(17, 0, 124), flat('#C9770F')),
        group(disc(10, 0, -24), flat('#E4941D')),
      ],
      {
        place: [150, 84],
        turn: rows('0 0, 6 20, 14 -17, 22 13, 30 -9, 38 5, 46 0'),
        size: 88,
      },
    ),
  ]);

/** An empty cart rolls in, brakes and rocks. */
const cart = () => {
  const roll = rows('0 -90 150, 24 158 150, 32 146 150, 38 150 150, 86 150 150, 110 400 150');
  const beside = (shift: number, y: number) => roll.map(([frame = 0, x = 0]) => [frame, x + shift, y]);
  const wheel = (x: number) => {
    return layer(
      [
        group(path(rows('-9 0, 9 0')), path(rows('0 -9, 0 9')), pen('#BFD3E4', 4)),
        group(disc(17), flat('#14355A')),
      ],
      {
        place: beside(x, 222),
        turn: rows('0 0, 24 620, 38 600, 86 600, 110 1180'),
      },
    );
  };
  const rock = rows('18 0, 28 7, 36 -4, 44 2, 50 0, 84 0, 92 -6');
  return film('cart', 112, [
    layer(
      [
        group(path(rows('-13 0, 13 0')), path(rows('0 -13, 0 13')), pen('#ffffff', 8)),
        group(disc(27), shade('#E3EE7A', '#A9BB1E', 27)),
      ],
      {
        place: [204, 74],
        size: rows('44 0, 54 118, 60 100, 80 100, 86 0'),
      },
    ),
    wheel(-32),
    wheel(44),
    layer(
      [
        group(
          path(rows('-26 -14, -18 26')),
          path(rows('6 -14, 8 26')),
          path(rows('38 -14, 34 26')),
          path(rows('-50 6, 64 6')),
          pen('#ffffff', 5, 55),
        ),
        group(path(rows('-60 -26, 76 -26, 58 38, -44 38'), true), shade('#6CCBF5', '#1B86C4', 80)),
        group(path(rows('-104 -62, -76 -62, -44 38, -34 54, 62 54')), pen('#14355A', 9)),
        group(path(rows('-112 -62, -94 -62')), pen('#F3A11F', 12)),
      ],
      { place: roll, turn: rock },
    ),
    layer([group(oval(82, 8), flat('#0d3a5b', 16))], {
      place: beside(4, 244),
    }),
  ]);
};

/** A present that jumps, opens and lets coins out. */
const gift = () => {
  const jump = rows('0 150 196, 8 150 200, 16 150 166, 24 150 196, 28 150 193, 32 150 196');
  const squash = rows('0 100 100, 8 108 90, 16 95 107, 24 107 92, 32 100 100');
  const ribbon = shade('#6CCBF5', '#1B86C4', 60);
  const flying = rows('-98 72, -50 24, 46 20, 98 66').map(([x = 0, top = 0], i) =>
    layer(i % 2 ? coin : [group(star(26), shade('#FFE9A0', '#F3A11F', 26))], {
      place: [
        [28, 150, 150],
        [44 + i * 2, 150 + x, top + 12],
        [66 + i * 2, 150 + x * 1.15, top + 26],
      ],
      turn: [
        [28, 0],
        [66, i % 2 ? 40 : -50],
      ],
      size: [
        [28, 10],
        [40, i % 2 ? 44 : 80],
        [88, i % 2 ? 44 : 80],
        [96, 0],
      ],
    }),
  );
  return film('gift', 110, [
    layer(
      [
        group(
          path(rows('0 0, -34 -26, -8 -34'), true, rows('0 0, 0 14, -14 -6'), rows('-16 0, 0 -14, 8 10')),
          ribbon,
        ),
        group(
          path(rows('0 0, 34 -26, 8 -34'), true, rows('0 0, 0 14, 14 -6'), rows('16 0, 0 -14, -8 10')),
          ribbon,
        ),
        group(box(-12, 0, 24, 26), ribbon),
        group(box(-72, 0, 144, 26, 7), shade('#FFE08A', '#F3A11F', 72)),
      ],
      {
        place: rows(
          '0 150 140, 8 150 150, 16 150 106, 24 150 140, 28 150 138, 40 150 84, 84 150 88, 96 150 140',
        ),
        turn: rows('24 0, 40 -13, 84 -10, 96 0'),
      },
    ),
    ...flying,
    layer(
      [
        group(box(-12, -30, 24, 84), ribbon),
        group(box(-62, -30, 124, 84, 8), shade('#FFD564', '#E98F16', 66)),
      ],
      { place: jump, size: squash },
    ),
    layer([group(oval(76, 9), flat('#0d3a5b', 20))], {
      place: [150, 254],
      size: rows('0 100, 16 82, 24 100'),
    }),
  ]);
};
const star = (radius: number) =>
  path(
    Array.from({ length: 10 }, (_, i) => {
      const [angle, far] = [(i * Math.PI) / 5 - Math.PI / 2, i % 2 ? radius * 0.48 : radius];
      return [+(far * Math.cos(angle)).toFixed(1), +(far * Math.sin(angle)).toFixed(1)];
    }),
    true,
  );

/** Columns grow under a rising line while a coin drops in. */
const growth = () => {
  const tones = [
    ['#E3EE7A', '#A9BB1E'],
    ['#FFE08A', '#F3A11F'],
    ['#6CCBF5', '#1B86C4'],
    ['#5B86F0', '#13379B'],
  ] as const;
  const columns = tones.map(([light, deep], i) => {
    const height = 34 + i * 24;
    return layer([group(box(-13, -height, 26, height, 6), shade(light, deep, height * 0.6))], {
      place: [86 + i * 38, 218],
      size: [
        [4 + i * 5, 100, 0],
        [16 + i * 5, 100, 108],
        [22 + i * 5, 100, 100],
      ],
    });
  });
  return film('growth', 96, [
    layer(coin, {
      place: rows('40 232 20, 56 232 84, 62 232 74, 68 232 82'),
      size: 52,
      turn: rows('40 -60, 62 0'),
      opacity: rows('38 0, 42 100'),
      ease: FALL,
    }),
    layer([group(path(rows('-64 30, -26 8, 6 16, 62 -38')), drawn(24, 44), pen('#1C9A5E', 9))], {
      place: [134, 128],
    }),
    layer([group(path(rows('-22 -3, 2 -4, 3 20')), pen('#1C9A5E', 9))], {
      place: [196, 92],
      size: rows('42 0, 50 120, 56 100'),
    }),
    ...columns,
    layer([group(box(-92, -84, 184, 168, 22), shade('#FFFFFF', '#DCE9F6', 100))], { place: [143, 150] }),
  ]);
};

/** A third of a second: the app plays it again and again. */
const arrow = () =>
  film('arrow', 9, [
    layer([group(path(rows('-62 -34, 0 28, 62 -34')), pen('#31a6de', 30))], {
      place: rows('0 150 138, 4 150 172, 9 150 138'),
    }),
  ]);

export const FILMS = { tick, exclamation, coinfall, bell, cart, gift, growth, arrow };

const NAMES: readonly (readonly [pattern: RegExp, film: keyof typeof FILMS])[] = [
  [/notif|bell|alert/i, 'bell'],
  [/coin|money|reward/i, 'coinfall'],
  [/cart|empty|shop/i, 'cart'],
  [/gift|refer|offer/i, 'gift'],
  [/arrow|down|scroll/i, 'arrow'],
  [/excla|warn|error|fail|sorry/i, 'exclamation'],
  [/manage|grow|invest|chart|fund/i, 'growth'],
];
/** The film for a file's name; a tick where the name says nothing. */
export const findFilm = (name: string) => {
  const file = name.split('/').at(-1) ?? '';
  const found = NAMES.find(([pattern]) => pattern.test(file))?.[1] ?? 'tick';
  return JSON.stringify(FILMS[found]());
};
