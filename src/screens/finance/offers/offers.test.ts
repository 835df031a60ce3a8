import { feeText, sortOffers } from './offers';

const offers = [
  { Name: 'a', ProcFee: 2, SuccRate: 'Fair', IntRateMin: 11 },
  { Name: 'b', ProcFee: 999, SuccRate: 'Excellent', IntRateMin: 12 },
  { Name: 'c', ProcFee: 7500, SuccRate: 'Poor', IntRateMin: 11 },
  { Name: 'd', ProcFee: 0.5, SuccRate: 'Good', IntRateMin: 10.5 },
].map((offer) => ({ ...offer, Amount: 500_000 }));

test.each([
  ['ProcFee', 1, 'bdca'],
  ['SuccRate', 1, 'cbda'],
  ['SuccRate', -1, 'adbc'],
  ['IntRateMin', -1, 'bacd'],
] as const)('offers by %s, direction %i', (field, direction, order) => {
  expect(
    sortOffers(offers, field, direction)
      .map(({ Name }) => Name)
      .join(''),
  ).toBe(order);
});

test('a fee is a percentage below 50', () => {
  expect([0, '49.5', 50, null].map(feeText)).toEqual(['0%', '49.5%', '₹50', '—']);
});
