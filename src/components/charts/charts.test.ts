import { angleAt, bandPath, shade, sweepsOf } from './rings';
import { axisOf, curveOf, scale, spreadLabels, thin, type Point } from './scales';

test.each([
  [[1200, 8700], { fromZero: true }, [0, 5000, 10_000]],
  [[-120, 560], { fromZero: true }, [-200, 0, 200, 400, 600]],
  [[1, 2], { fromZero: true, whole: true }, [0, 1, 2]],
  [[0.1, 0.4], {}, [0.1, 0.2, 0.3, 0.4]],
  [[0, 0], { fromZero: true, whole: true }, [0, 1]],
  [[38, 88, 50], { tight: true }, [38, 63, 88]],
  [[7, 7], { tight: true }, [6, 7, 8]],
])('the axis of %p with %p has the ticks %p', (values, options, ticks) =>
  expect(axisOf(values, options).ticks).toEqual(ticks),
);

test.each([6, 13, 2600])('of %p labels, those shown stand apart and inside the chart', (count) => {
  const labels = Array.from({ length: count }, (_, index) => `Mar ${2000 + index}`);
  const placed = spreadLabels(labels, scale({ low: 0, high: count - 1 }, 40, 292), 300);
  expect(placed.length).toBeGreaterThan(2);
  expect(placed[0]?.text).toBe('Mar 2000');
  placed.forEach(({ left, width }, index) =>
    expect(left + width).toBeLessThanOrEqual(placed[index + 1]?.left ?? 300),
  );
});

test('2,600 points are one short path that keeps its ends and its peak', () => {
  const points = Array.from({ length: 2600 }, (_, x): Point => [x, x === 1234 ? 500 : Math.sin(x)]);
  const kept = thin(points, 300);
  expect(kept.length).toBeLessThan(610);
  expect([kept[0], kept.at(-1)]).toEqual([points[0], points.at(-1)]);
  expect(kept).toContain(points[1234]);
  expect(kept).toEqual([...kept].sort(([a], [b]) => a - b));
  expect(curveOf(kept, 0).line).toMatch(/^M[^MN]+$/);
});

test.each([
  [[5], [[0, 359.99]]],
  [
    [3, 0, -1, Number.NaN, 3],
    [
      [1.25, 178.75],
      [181.25, 358.75],
    ],
  ],
  [[0], []],
])('the slices %p sweep %p', (values, sweeps) =>
  expect(
    sweepsOf(
      values.map((value) => ({ value })),
      2.5,
    ).map(({ start, end }) => [start, end]),
  ).toEqual(sweeps),
);

test('a band runs clockwise from the top and takes the long way above half a circle', () => {
  expect(bandPath({ start: 0, end: 270 }, 50, 40, 20)).toBe(
    'M10.000 50.000A40 40 0 1 0 50.000 10.000L50.000 30.000A20 20 0 1 1 30.000 50.000Z',
  );
  expect([angleAt(1, 0), angleAt(-1, 0)]).toEqual([90, 270]);
});

test('shades stay within a colour’s range', () =>
  expect([shade('#6366F1', 28), shade('#6366F1', -22), shade('#10B981', -22)]).toEqual([
    '#7f82ff',
    '#4d50db',
    '#00a36b',
  ]));
