import { area, curveMonotoneX, line } from 'd3-shape';

type Axis = { low: number; high: number; ticks: number[] };
export type Point = [x: number, y: number];

const extent = (values: readonly number[]): Point =>
  values.reduce<Point>(
    ([low, high], value) => [Math.min(low, value), Math.max(high, value)],
    [values[0] ?? 0, values[0] ?? 0],
  );

type AxisOptions = {
  fromZero?: boolean;
  /** Runs from the least value to the greatest instead of between round ones. */
  tight?: boolean;
  /** No ticks between whole numbers. */
  whole?: boolean;
};

/** An axis that holds every value, with about four round steps. */
export function axisOf(values: readonly number[], { fromZero, tight, whole }: AxisOptions = {}): Axis {
  let [low, high] = extent(fromZero ? [0, ...values] : values);
  if (low === high) [low, high] = low ? [low - 1, high + 1] : [0, 1];
  if (tight) return { low, high, ticks: [low, (low + high) / 2, high] };
  const rough = Math.max((high - low) / 4, whole ? 1 : 0);
  const power = 10 ** Math.floor(Math.log10(rough));
  const step = power * ([1, 2, 5].find((times) => times * power >= rough) ?? 10);
  const first = Math.floor(low / step);
  const ticks = Array.from({ length: Math.ceil(high / step) - first + 1 }, (_, index) =>
    Number(((first + index) * step).toPrecision(12)),
  );
  return { low: ticks[0] ?? low, high: ticks.at(-1) ?? high, ticks };
}

/** Where a value lies between two places. */
export const scale =
  ({ low, high }: Pick<Axis, 'low' | 'high'>, from: number, to: number) =>
  (value: number): number =>
    high === low ? (from + to) / 2 : from + ((value - low) / (high - low)) * (to - from);

/** The room a label of size 10 needs, with a little to spare. Tamil letters are wider. */
const labelWidth = (text: string): number =>
  Math.ceil(text.replace(/[.,: ]/g, '').length * (/[\u0b80-\u0bff]/.test(text) ? 8 : 6.6) + 4);

export const widest = (texts: readonly string[]): number => Math.max(0, ...texts.map(labelWidth));

type Placed = { text: string; left: number; width: number };

/** Of the labels under evenly spread points, every first, second or n-th: as many as stand side by side. */
export function spreadLabels(
  labels: readonly string[],
  xOf: (index: number) => number,
  room: number,
): Placed[] {
  const all = labels.flatMap((text, index) => {
    if (!text) return [];
    const width = labelWidth(text);
    return { text, width, left: Math.max(0, Math.min(xOf(index) - width / 2, room - width)) };
  });
  const apart = (placed: Placed[]) =>
    placed.every(({ left, width }, index) => left + width + 4 <= (placed[index + 1]?.left ?? Infinity));
  for (let every = Math.max(1, Math.floor(all.length / 12)); ; every++) {
    const placed = all.filter((_, index) => index % every === 0);
    if (apart(placed)) return placed;
  }
}

/** Of the points within one column of the screen only the highest and the lowest can be seen. */
export function thin(points: readonly Point[], columns: number): readonly Point[] {
  const size = Math.ceil(points.length / Math.max(1, columns));
  if (size <= 2) return points;
  const kept = new Set(points.slice(0, 1));
  for (let start = 0; start < points.length; start += size) {
    const column = points.slice(start, start + size);
    const [low, high] = extent(column.map(([, y]) => y));
    const ends = [low, high].map((end) => column.find(([, y]) => y === end));
    for (const point of column) if (ends.includes(point)) kept.add(point);
  }
  return [...new Set([...kept, ...points.slice(-1)])];
}

/** A smooth line that never swings beyond its points, and the ground under it. */
export const curveOf = (points: readonly Point[], floor: number) => ({
  line: line().curve(curveMonotoneX).digits(1)(points) ?? '',
  area: area().y0(floor).curve(curveMonotoneX).digits(1)(points) ?? '',
});
