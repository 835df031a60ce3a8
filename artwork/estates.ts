import type { Frame } from './backdrops';
import { text } from './prints';
import { prop } from './props';
import { ground } from './stage';
import { area, box, dot, DOWN, glow, group, line, oval, pick, place, shaded } from './svg';

type Corner = { x: number; y: number };
type PlannedPlot = { no: string; points: Corner[] };

const WIDTH = 1200;
const HEIGHT = 900;
const ROAD = 56;

/**
 * The plots of an estate, in pixels of its picture: rows back to back between roads, with a park in the middle block.
 * The same number always gives the same estate.
 */
export const planPlots = (number: number): PlannedPlot[] => {
  const columns = 8;
  const lean = ((number >>> 4) % 3) * 14 - 14;
  const [left, right, top] = [70, WIDTH - 70, 96];
  const blockHeight = (HEIGHT - top - 70 - 2 * ROAD) / 3;
  const rowHeight = blockHeight / 2;
  const step = (right - left) / columns;
  const plots: PlannedPlot[] = [];
  for (let row = 0; row < 6; row++) {
    const y = top + Math.floor(row / 2) * (blockHeight + ROAD) + (row % 2) * rowHeight;
    const letter = 'ABCDEF'[row] ?? 'A';
    for (let column = 0; column < columns; column++) {
      if (isPark(row, column, columns)) continue;
      const x = left + column * step;
      const shift = (edge: number) => (edge === 0 || edge === columns ? 0 : lean);
      const [a, b] = [shift(column), shift(column + 1)];
      const upper = row % 2 === 0;
      const corner = (px: number, py: number) => ({ x: Math.round(px), y: Math.round(py) });
      plots.push({
        no: `${letter}${column + 1}`,
        points: [
          corner(x + (upper ? a : 0) + 2, y + 2),
          corner(x + step + (upper ? b : 0) - 2, y + 2),
          corner(x + step + (upper ? 0 : b) - 2, y + rowHeight - 2),
          corner(x + (upper ? 0 : a) + 2, y + rowHeight - 2),
        ],
      });
    }
  }
  return plots;
};
const isPark = (row: number, column: number, columns: number) =>
  (row === 2 || row === 3) && column >= Math.floor(columns / 2) - 1 && column <= Math.floor(columns / 2);

/** An estate seen from above, for the app to lay the plots' outlines on. */
export const layout = ({ width, height, number }: Frame) => {
  const plots = planPlots(number);
  const blockHeight = (HEIGHT - 96 - 70 - 2 * ROAD) / 3;
  const columns = Math.max(...plots.map(({ no }) => Number(no.slice(1))));
  const step = (WIDTH - 140) / columns;
  const park = { x: 70 + (Math.floor(columns / 2) - 1) * step, y: 96 + blockHeight + ROAD };
  const roads = [96 + blockHeight, 96 + 2 * blockHeight + ROAD];
  const outline = (points: readonly Corner[]) => `M${points.map(({ x, y }) => `${x} ${y}`).join('L')}Z`;
  return group(
    `scale(${width / WIDTH} ${height / HEIGHT})`,
    box(0, 0, WIDTH, HEIGHT, 0, '#DCEBCB') +
      box(34, 60, WIDTH - 68, HEIGHT - 94, 18, '#C9CFD6') +
      plots.map(({ points }, i) => area(outline(points), i % 2 ? '#F4EEDC' : '#EFE7D0')).join('') +
      roads
        .map((y) =>
          line(`M44 ${y + ROAD / 2}H${WIDTH - 44}`, '#fff', 4, 0.9).replace(
            'stroke-linecap',
            'stroke-dasharray="26 22" stroke-linecap',
          ),
        )
        .join('') +
      box(park.x + 4, park.y + 4, step * 2 - 8, blockHeight - 8, 16, '#9FD58F') +
      oval(park.x + step, park.y + blockHeight / 2, step * 0.5, blockHeight * 0.2, '#8FD0F0') +
      [
        [0.3, 0.22],
        [1.7, 0.24],
        [0.26, 0.78],
        [1.72, 0.76],
      ]
        .map(
          ([x = 0, y = 0]) =>
            dot(park.x + step * x, park.y + blockHeight * y, 20, '#5DB075') +
            dot(park.x + step * x - 5, park.y + blockHeight * y - 6, 9, '#8ED29F'),
        )
        .join('') +
      text(park.x + step, park.y + blockHeight - 22, 'Park', {
        size: 20,
        colour: '#2A6B43',
        anchor: 'middle',
      }) +
      Array.from(
        { length: 16 },
        (_, i) =>
          dot(52 + i * 73, i % 2 ? 30 : 24, 17, '#6CBF7B') +
          dot(48 + i * 73, (i % 2 ? 30 : 24) - 5, 8, '#A3DCAB'),
      ).join('') +
      shaded('navy', (fill) => box(WIDTH / 2 - 90, 38, 180, 36, 18, fill)) +
      text(WIDTH / 2, 63, 'Entrance', { size: 20, colour: '#fff', anchor: 'middle' }) +
      group(
        `translate(${WIDTH * 0.31} 38)`,
        dot(0, 0, 25, '#fff', 0.95) +
          area('M0 -19L8 6L0 1L-8 6Z', '#E8613C') +
          text(0, 19, 'N', { size: 13, colour: '#33475B', anchor: 'middle' }),
      ),
  );
};

const GROUNDS = [
  ['#9ADCF9', '#E4F6FE'],
  ['#FFD9A8', '#FFF4E0'],
  ['#B9C8FF', '#EEF2FF'],
  ['#A9E6D0', '#EDFBF4'],
] as const;
/** What an estate will look like: homes on a green hill under a wide sky. */
export const township = ({ width, height, number }: Frame) => {
  const [main, side] = pick(
    [
      ['houses', 'home'],
      ['house', 'houses'],
      ['office', 'home'],
      ['home', 'house'],
      ['office', 'house'],
    ] as const,
    number,
  );
  return group(
    `scale(${width / 320} ${height / 200})`,
    shaded(pick(GROUNDS, number >>> 3), (fill) => box(0, 0, 320, 200, 0, fill), DOWN) +
      place(268, 40, 44, prop('sun')) +
      glow(268, 40, 70, 70, '#FFE08A', 0.5) +
      place(70, 36, 46, prop('cloud')) +
      place(170, 24, 34, prop('cloud')) +
      area('M0 132C70 104 150 140 220 118S300 108 320 116V200H0Z', '#A9DC95') +
      place(52, 112, 62, prop('oak')) +
      place(284, 114, 54, prop('tree')) +
      place(232, 110, 78, prop(side)) +
      ground(146, 148, 60, 0.3) +
      place(146, 100, 108, prop(main)) +
      area('M0 152C90 132 190 170 320 142V200H0Z', '#7CC576') +
      shaded(
        ['#F4EEDC', '#D9CDAF'],
        (fill) => area('M132 152C150 164 128 180 104 200H196C182 182 172 166 160 152Z', fill),
        DOWN,
      ) +
      place(42, 160, 30, prop('tree')) +
      place(262, 162, 34, prop('pin')),
  );
};
