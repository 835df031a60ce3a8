import { ZERO_DATE } from '@/utils/string';

import { changeOf, LOSS } from '../figures';
import { figuresOf, formatCompactPoints, fundKindOf, lifeKindOf } from './points';

test.each([
  [0, '0.0'],
  [-1500, '-1.5K'],
  [999.96, '1000.0'],
  [99_999, '100.0K'],
  [250_000, '2.5L'],
  [12_345_678, '1.2Cr'],
])('%p points read %p', (points, text) => expect(formatCompactPoints(points)).toBe(text));

const shares = (...amounts: (number | null)[]) =>
  amounts.map((Amount, at) => ({ Label: '', Code: `C${at}`, Amount }));

test('bars are labelled with month and year, and the zero date is none', () => {
  const RecentLedger = ['2025-03-15T00:00:00Z', '2025-09-15T00:00:00Z', ZERO_DATE].map((AccDate) => ({
    AccDate,
    Amount: 5,
    Balance: 5,
  }));
  expect(figuresOf({ AccDate: ZERO_DATE, RecentLedger })).toMatchObject({
    month: null,
    labels: ['Mar 25', 'Sep 25', ''],
  });
});

test('only what was earned is a slice, and the ninth takes the first colour again', () => {
  const { slices, total } = figuresOf({ AmcBreakdown: shares(-4, 0, null, ...Array<number>(9).fill(10)) });
  expect([slices.length, total, slices[0]?.name]).toEqual([9, 90, 'C3']);
  expect(slices[8]?.color).toBe(slices[0]?.color);
});

test('ten clients stay in the server’s order, measured against the largest of them', () => {
  const { clients } = figuresOf({ ClientBreakdown: shares(50, 200, -5, 1, 1, 1, 1, 1, 1, 1, 900) });
  expect(clients.map(({ share }) => share)).toEqual([25, 100, 6, 6, 6, 6, 6, 6, 6, 6]);
});

const zeroId = '00000000-0000-0000-0000-000000000000';
test.each([
  [{ Amount: 0 }, 'Debit', 'Debit'],
  [{ Amount: 5, PayoutId: 'p' }, 'Credit', 'Payout'],
  [{ Amount: 5, ToId: 'u' }, 'Credit', 'Transfer'],
  [{ Amount: 5, PayoutId: zeroId, FromId: zeroId, ToId: zeroId }, 'Credit', 'Credit'],
])('%j is a %s of funds and a %s of life', (entry, fund, life) =>
  expect([fundKindOf({ Id: '1', ...entry }), lifeKindOf({ Id: '1', ...entry })]).toEqual([fund, life]),
);

test('a commission that was taken back is red and has no plus', () =>
  expect(changeOf(-120)).toEqual({ text: '-120', color: LOSS }));
