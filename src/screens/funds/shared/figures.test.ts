import { changeText, fundDate, leadingNumber, percentText } from './figures';

test.each([
  [120.5, 0.254, '+₹120.5 (+0.25%)'],
  ['-5000', '-1.234', '-₹5,000 (-1.23%)'],
  [0, 0, '₹0'],
  [null, 'abc', '₹0'],
])('a change of %p and %p per cent reads %s', (change, percent, text) => {
  expect(changeText(change, percent)).toBe(text);
});

test('what the server leaves out or makes up is not shown as a figure', () => {
  expect([null, -0.004].map(percentText)).toEqual(['—', '-0.00%']);
  const dates = ['0001-01-01T00:00:00Z', '1970-06-01', 'soon', '2024-03-05T12:00:00'];
  expect(dates.map((date) => fundDate(date))).toEqual(['', '', '', '05/03/2024']);
});

test('a typed number may have commas and a tail', () => {
  expect(['10,000', '12.5 units', 'abc', ''].map(leadingNumber)).toEqual([
    10_000,
    12.5,
    undefined,
    undefined,
  ]);
});
