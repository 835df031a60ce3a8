import dayjs from 'dayjs';

import { contentFor } from './contentFor';
import { listOver, money, signedMoney, txnTiles } from './tiles';
import { filtersOf } from './txnFilters';

test.each([
  [null, '-', '-'],
  [0, '₹0', '₹0'],
  [12.5, '₹12.5', '+₹12.5'],
  [1000.4, '₹1,000', '+₹1,000'],
  [99_999.6, '₹1,00,000', '+₹1,00,000'],
  [-250_000, '-₹2.50 L', '-₹2.50 L'],
  [9_999_999, '₹100.00 L', '+₹100.00 L'],
  [10_000_000, '₹1.00 Cr', '+₹1.00 Cr'],
])('%p reads %s, and as a change %s', (amount, plain, signed) => {
  expect([money(amount), signedMoney(amount)]).toEqual([plain, signed]);
});

describe("a tile's list", () => {
  const midnight = (day: string) => dayjs(day).format('YYYY-MM-DD[T]00:00:00Z');
  const listOf = (title: string) =>
    listOver(30, txnTiles.find((tile) => tile.title === title)!.list, dayjs('2024-05-31T15:00'));
  const [start, end] = [midnight('2024-05-01'), midnight('2024-06-01')];

  test('covers whole days, and takes the picks after them', () => {
    expect(filtersOf(listOf('Lumpsum'), { Investor: { MfUserId: 'u1' }, Scheme: { Id: 's1' } })).toEqual({
      Conditions:
        `TxnType.TxnDesc,=,Purchase and TradDt,>=,${start} and TradDt,<,${end} and MfScheme.MfuSchemeId,=,s1 and MfFolio.MfUserId,=,u1`.split(
          ' ',
        ),
      Sort: [{ Field: 'TradDt', Order: 'desc' }],
    });
  });

  test('of closed plans has those that ceased or ended in the chosen window', () => {
    const TradDt = { startDate: '2024-05-01T10:00', endDate: '2024-05-02T10:00' };
    const until = midnight('2024-05-03');
    expect(filtersOf(listOf('Closed SIP'), { TradDt }).Conditions?.join(' ')).toBe(
      `( ( CeaseDate,>=,${start} and CeaseDate,<,${until} ) or ( EndDate,>=,${start} and EndDate,<,${until} and EndDate,>=,1971-01-01 ) )`,
    );
  });
});

test.each([
  ['aum', 'Uma Rao | P | 9', 'liveFolios', null],
  ['pl', 'Rao Family Trust | P | 9', 'pl', null],
  ['pl', 'Uma Rao (family) | P | 9', 'aum', 'Users'],
  ['aum', 'Uma Rao (referrals) | P | 9', 'aum', 'Users'],
] as const)('from the tile %s, "%s" opens the view %s', (option, label, view, Hierarchy) => {
  const picked = { value: 's', Search: 's', label, Label: label, Type: 'user', UserId: null };
  expect(contentFor(picked, option, new Date(2024, 4, 1, 0, 30))).toMatchObject({
    option,
    activeButton: view,
    selectedFolio: { Date: '2024-05-01', Type: view, Hierarchy },
  });
});
