import { bondLabel, factsOf, searchBonds } from './bonds';
import { foirOf, maxLoanOf } from './capacity';
import { isEligible } from './useScore';

test.each([
  [50_000, 10_000, '20.00%', 1_123_876],
  ['50000', null, '0.00%', 1_573_426],
  [35_000, '10000', '28.57%', 651_848],
  [30_000, 21_000, '70.00%', undefined],
  [35_000, 24_500, '70.00%', undefined],
  [30_000, 25_000, '83.33%', undefined],
  [null, 0, '0.00%', undefined],
  [0, 4000, 'N/A', undefined],
])('an income of %p with an EMI of %p has the FOIR %s and carries %p', (income, emi, foir, loan) => {
  const most = maxLoanOf(income, emi);
  expect([foirOf(income, emi), most && Math.round(most)]).toEqual([foir, loan]);
});

test('a score qualifies from 700 on, and at 0 but not when it is missing', () => {
  expect([undefined, 0, 1, 699, 700, 950].filter(isEligible)).toEqual([0, 700, 950]);
});

describe('bonds', () => {
  const sample = { ISIN: 'AB1234567890', SecurityDescription: 'Sample 9% 2030', Yield: 9.25, Ratings: 'AAA' };
  const sovereign = { ISIN: 'IN0020230085', Category: 'GOVT', Ratings: null, QuantumLakhs: 0 };

  test('the label marks a yield to call', () => {
    expect(bondLabel({ ...sample, IsYTC: true })).toBe('AB1234567890 — Sample 9% 2030 (9.25% YTC)');
    expect(bondLabel({ ...sample, Yield: 9.1 })).toMatch(/\(9\.1%\)$/);
  });

  test('facts leave out what is missing, and show an unknown category by its code', () => {
    expect(factsOf(sovereign)).toBe('Government Securities');
    expect(factsOf({ ...sample, Category: 'MUNI', QuantumLakhs: 2 })).toBe('MUNI · AAA · Min ₹2L');
  });

  test.each([
    [' aaa ', [sample]],
    ['govt', [sovereign]],
    ['government', []],
    ['9.25', []],
    ['  ', [sample, sovereign]],
  ])('the search for %p', (text, found) => {
    expect(searchBonds([sample, sovereign], text)).toEqual(found);
  });
});
