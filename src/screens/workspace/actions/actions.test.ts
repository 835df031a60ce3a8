import { dailyActionsOf, totalsOf } from './dailyActions';
import { instalmentOf } from './sips';

const counts = (...pairs: [string, number | null][]) => pairs.map(([Key, Count]) => ({ Key, Count }));

test.each([
  ['no answer', undefined, [112, 3], [9, 13, 14, 8, 10, 12, 15, 7, 16, 4, 5, 3, 1, 2, 11, 17]],
  ['an empty answer', [], [0, 0], [9, 13, 14, 8, 10, 12, 15, 7, 16, 3, 4, 5, 1, 2, 11, 17]],
  [
    'counts, of which a later one wins',
    counts(
      ['inactive', 2],
      ['ftd', 9],
      ['sip_lapse', 4],
      ['ftd', 3],
      ['renewals_this_month', null],
      ['new', 5],
    ),
    [9, 2],
    [13, 9, 17, 14, 8, 10, 12, 15, 7, 16, 3, 4, 5, 1, 2, 11],
  ],
])('the totals and the order of daily actions with %s', (_name, answer, [tasks, urgent], order) => {
  const actions = dailyActionsOf(answer);
  expect(totalsOf(actions)).toEqual({ tasks, urgent, categories: 16 });
  expect(actions.map(({ id }) => id)).toEqual(order);
});

test('a description begins with the live count', () => {
  const actions = dailyActionsOf(counts(['ftd', 3]));
  expect([actions[0]?.desc, actions.at(-1)?.desc]).toEqual([
    '3 follow-ups due today',
    '0 customers inactive for 6 months',
  ]);
});

test.each([
  [125000.1254, 'MONTHLY', '₹1,25,000.125/mo'],
  [null, null, '₹0/mo'],
  [2000, 'Quarterly', '₹2,000'],
  [2000, 'Bi-Monthly', '₹2,000'],
])('an instalment of %p, %p, reads %s', (amount, periodicity, text) => {
  expect(instalmentOf(amount, periodicity)).toBe(text);
});
