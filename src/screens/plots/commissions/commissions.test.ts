import { compact, narrowed, totalsOf } from './commissions';

test.each([
  [250_000, '₹2.5L'],
  [99_999, '₹100.0K'],
  [12_310_000, '₹1.2Cr'],
  [999.4, '₹999'],
  [-5000, '-₹5.0K'],
])('%d reads %s', (amount, text) => expect(compact(amount)).toBe(text));

const at = (...parts: [number, number, number, number, number]) => new Date(...parts).toISOString();
const rows = [
  {
    Id: 'first',
    Status: 'Paid',
    NetAmount: 95,
    Amount: 100,
    TdsAmount: 5,
    CreatedAt: at(2026, 11, 1, 0, 30),
  },
  { Id: 'eve', Status: 'Paid', NetAmount: null, CreatedAt: at(2026, 10, 30, 23, 30) },
  { Id: 'old', Status: 'Cancelled', NetAmount: 10, CreatedAt: at(2025, 11, 9, 9, 0) },
  { Id: 'undated', Status: 'Pending' },
];

test('totals cover every period and status', () => {
  expect(totalsOf(rows, 0)).toEqual({
    net: 105,
    gross: 100,
    tds: 5,
    counts: { All: 4, Paid: 2, Pending: 1 },
  });
});

test.each([
  ['All', new Date(2026, 11, 20), ['first']],
  ['All', new Date(), expect.not.arrayContaining(['undated'])],
  ['Paid', undefined, ['first', 'eve']],
  ['Pending', undefined, ['undated']],
] as const)('%s in %s', (status, month, ids) => {
  expect(narrowed(rows, status, month).map(({ Id }) => Id)).toEqual(ids);
});
