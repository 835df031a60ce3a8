import { AT_REST, availableAt, entriesOf, fitOf, markOf, pixelAt, seenFrom, zoomed } from './geometry';

const box = { w: 360, h: 281 };
const fit = fitOf({ w: 1000, h: 800 }, box);
const plot = (Id: string, Status: string, ...corners: [number, number][]) => ({
  Id,
  Status,
  SVGPath: JSON.stringify(corners.map(([x, y]) => ({ x, y }))),
});

test.each([
  [180, AT_REST, 500],
  [270, { scale: 2, x: 0, y: 0 }, 628.1],
  [270, { scale: 2, x: 90, y: 0 }, 500],
])('a tap at %d under %j lands on pixel %d', (x, transform, pixel) => {
  const found = pixelAt({ x, y: 140.5 }, transform, fit, box);
  expect(found.x).toBeCloseTo(pixel, 1);
  expect(found.y).toBeCloseTo(400);
});

test.each([
  [10, 6],
  [3, 3],
  [0.1, 0.6],
])('a zoom to %d ends at %d with the same pixel under the fingers', (wanted, scale) => {
  const [from, focal] = [
    { scale: 5, x: 40, y: -70 },
    { x: 60, y: 200 },
  ];
  const to = zoomed(from, wanted, focal, box);
  const [before, after] = [from, to].map((transform) => pixelAt(focal, transform, fit, box));
  expect(to.scale).toBe(scale);
  expect(after).toEqual({ x: expect.closeTo(before!.x), y: expect.closeTo(before!.y) });
});

test('what is drawn again is the part of the picture in sight', () => {
  const now = { scale: 3, x: 60, y: -90 };
  const [x = 0, y = 0, w = 0, h = 0] = seenFrom(now, fit, box).split(' ').map(Number);
  const end = pixelAt({ x: box.w, y: box.h }, now, fit, box);
  expect([x + w, y + h]).toEqual([expect.closeTo(end.x), expect.closeTo(end.y)]);
});

test('a tap finds the first available plot that holds it', () => {
  const entries = entriesOf([
    plot('line', 'Available', [0, 0], [99, 99]),
    plot('held', 'Hold', [0, 0], [99, 0], [99, 99], [0, 99]),
    plot('angle', 'Available', [0, 0], [20, 0], [20, 10], [10, 10], [10, 20], [0, 20]),
    plot('square', 'Available', [0, 0], [20, 0], [20, 20], [0, 20]),
  ]);
  expect(entries).toHaveLength(3);
  expect([5, 15, 50].map((at) => availableAt(entries, { x: at, y: at })?.Id)).toEqual([
    'angle',
    'square',
    undefined,
  ]);
});

test('a stamp is measured by the shorter side', () => {
  expect(
    markOf([
      { x: 0, y: 0 },
      { x: 300, y: 0 },
      { x: 0, y: 100 },
    ]),
  ).toMatchObject({ x: 100, r: 42 });
});
