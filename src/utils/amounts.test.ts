import {
  compactForm,
  CRORE,
  groupTyped,
  LAKH,
  readAmount,
  THOUSAND,
  wholePart,
  writeAmount,
} from './amounts';

test.each([
  ['1,00,000', 100_000],
  [' ₹ 2,500.50 ', 2500.5],
  ['12.', 12],
  ['.5', 0.5],
  ['-₹40', -40],
  ['', undefined],
  ['.', undefined],
  ['1.2.3', undefined],
  ['12 lakh', undefined],
  ['12.5 kg', undefined],
  ['௧,௫௦,௦௦௦', 150_000],
  ['1,234,567', 1_234_567],
  ['12,34,567.50', 1_234_567.5],
  ['12 34 567', 1_234_567],
  ['1500,50', undefined],
  ['1,50', undefined],
  ['10000-15000', undefined],
  ['10000 15000', undefined],
  ['1e999', undefined],
  ['1e3', undefined],
  [Number.NaN, undefined],
  [null, undefined],
])('reads %p as %p', (typed, amount) => expect(readAmount(typed)).toBe(amount));

test('takes the whole part of an amount, and leaves alone what is none', () => {
  const typed = ['10,000', '99.9', '-500', '12..5', ''];
  expect(typed.map(wholePart)).toEqual(['10000', '99', '0', '12..5', '']);
});

test.each([
  ['1234567', 2, '12,34,567'],
  ['1,0000', 2, '10,000'],
  ['1234.', 2, '1,234.'],
  ['1234.056', 2, '1,234.05'],
  ['1234.5', 0, '1,234'],
  ['Rs. 1500', 2, '1,500'],
  ['007', 2, '7'],
  ['.', 2, '0.'],
  ['', 2, ''],
])('groups the typed %p, %p decimals, as %p', (typed, decimals, text) =>
  expect(groupTyped(typed, decimals)).toBe(text),
);

test.each([
  [1_234_567.891, {}, '₹12,34,567.89'],
  [-1500.5, { fixed: 0 }, '-₹1,501'],
  ['1000', { fixed: 2, symbol: '₹ ' }, '₹ 1,000.00'],
  [12_345.67, { upTo: 1, symbol: '', plus: true }, '+12,345.7'],
  [1.005, {}, '₹1.01'],
  [99_999.999, {}, '₹1,00,000'],
  [0.0000001, { fixed: 1 }, '₹0.0'],
  [-0.001, { fixed: 2 }, '₹0.00'],
  [undefined, {}, '₹0'],
  [null, { missing: '-' }, '-'],
  [0, { missing: '-', plus: true }, '₹0'],
])('writes %p with %p as %p', (amount, options, text) => expect(writeAmount(amount, options)).toBe(text));

const units = [
  [CRORE, ' Cr', 2],
  [LAKH, ' L', 2],
  [THOUSAND, 'K', 1],
] as const;

test.each([
  [-25_000_000, {}, '-₹2.50 Cr'],
  [99_999, {}, '₹100.0K'],
  [150_000, { trim: true }, '₹1.5 L'],
  [999.6, { below: { fixed: 0 } }, '₹1,000'],
  [-999.96, { symbol: '', below: (size: number) => size.toFixed(1) }, '-1000.0'],
  [-500_000, { fullNegatives: true }, '-₹5,00,000'],
  ['n/a', { missing: '-' }, '-'],
])('shortens %p with %p to %p', (amount, form, text) =>
  expect(compactForm({ units, ...form })(amount)).toBe(text),
);
