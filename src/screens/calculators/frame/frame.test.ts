import { foir } from '../catalogue/loans';
import { salary, tds } from '../catalogue/pay';
import { stockAverage } from '../formulas/growth';
import { formatCompactAmount } from '../formulas/numbers';
import { PROPERTY_SALE } from '../formulas/tds';
import { amountRow, percentRow, withinRanges } from './description';
import { hasRing, ringSlices } from './ring';
import { readTyped } from './typing';

const inputs = {
  whole: amountRow('', '', [500, 1_000_000]),
  decimal: amountRow('', '', [500, 1_000_000], { decimals: true, cap: 10_000_000 }),
  rate: percentRow('', '', [1, 30]),
  lenient: percentRow('', '', [1, 30], { lenient: true }),
};

test.each([
  ['whole', '5000000', '1000000'],
  ['whole', '12345.8', '12345'],
  ['whole', '', '0'],
  ['whole', '-5', '0'],
  ['decimal', '1234567.80', '1234567.8'],
  ['rate', '12.345', '12.34'],
  ['rate', '2.3', '2.3'],
  ['rate', '8.', '8'],
  ['rate', '45', '30'],
  ['rate', '', '0'],
  ['lenient', '', ''],
] as const)('a %s box that is left with "%s" holds "%s"', (kind, typed, held) => {
  expect(readTyped(typed, inputs[kind])).toBe(held);
});

test.each([
  ['a bonus that turns into a share', salary, { bonus: '50000', bonusIn: 'Percentage' }, { bonus: '100' }],
  ['a bonus that stays one', salary, { bonus: '50000', bonusIn: 'Amount' }, { bonus: '50000' }],
  ['a payment for a house', tds, { amount: '6000000', section: PROPERTY_SALE }, { amount: '6000000' }],
  ['a salary that was set by its slider', foir, { salary: '5000000' }, { salary: '5000000' }],
  ['the same for another payment', tds, { amount: '6000000' }, { amount: '1000000' }],
])('%s lies within the range that holds now', (_what, description, chosen, held) => {
  expect(withinRanges(description, { ...description.initial, ...chosen })).toMatchObject(held);
});

test.each([
  [10_000_000, '1.00 Cr'],
  [99_999, '100.00 K'],
  [999, '999'],
  [523.45, '523.45'],
  [-25_000, '-25000'],
  [Number.NaN, '0'],
])('%d is shown as %s', (amount, text) => {
  expect(formatCompactAmount(amount)).toBe(text);
});

test.each([
  [
    [3_000_000, 2_600_897.24],
    [0, 190, 193, 357],
  ],
  [
    [5, 0],
    [0, 354],
  ],
  [
    [100, -20],
    [0, 354],
  ],
  [[5], [0, 357]],
])('the amounts %j sweep %j', (amounts, angles) => {
  expect(ringSlices(amounts).flatMap(({ start, end }) => [start, end].map(Math.round))).toEqual(angles);
});

test('amounts that cancel make no ring', () => {
  expect([hasRing([45_600, -45_600]), hasRing([0, 0]), hasRing([100, -20])]).toEqual([false, false, true]);
});

test('the stock average is whole rupees, and 0 without shares', () => {
  const lots = [
    { price: 100, quantity: 10 },
    { price: 120, quantity: 5 },
  ];
  expect(stockAverage(lots)).toEqual({ amount: 1600, shares: 15, average: 107 });
  expect(stockAverage([{ price: 100, quantity: 0 }]).average).toBe(0);
});
