import { countFree, mapPictureOf, outlineOf, priceOf } from './plots';

test('counts the plots that can still be booked', () => {
  const free = countFree([
    { Status: 'Available', RealEstateProjId: 'a' },
    { Status: 'Available', RealEstateProjId: 'a' },
    { Status: 'Booked', RealEstateProjId: 'a' },
    { Status: 'available', RealEstateProjId: 'b' },
  ]);
  expect([...free]).toEqual([['a', 2]]);
});

test('prices plots with what is known of their costs', () => {
  expect(priceOf({ LandCost: 500 }, { LandCost: 100, RegFee: '20', DocumentFee: null, CornerFee: 3 })).toBe(
    623,
  );
});

test.each([
  ['[{"x":1,"y":2},{"x":3,"y":4},{"x":5,"y":6}]', 3],
  ['[{"x":1,"y":2},{"x":3,"y":4}]', undefined],
  ['[{"x":1},{"x":3},{"x":5}]', undefined],
  ['M10 10h54', undefined],
  [null, undefined],
])('reads the outline %s', (text, corners) => {
  expect(outlineOf(text)?.length).toBe(corners);
});

test('draws plots on the background, where a layout has one', () => {
  const layout = { Id: 'a', ProjectName: 'A', LayoutImageUrl: 'layout.png', OriginalBackgroundUrl: null };
  expect(mapPictureOf([layout], 'a')).toBe('layout.png');
  expect(mapPictureOf([{ ...layout, OriginalBackgroundUrl: 'ground.png' }], 'a')).toBe('ground.png');
  expect(mapPictureOf([layout], 'b')).toBeUndefined();
});
