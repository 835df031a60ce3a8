import { compactRupees, pastYear } from './review';
import { metaOf, nextStage, stageCounts } from './stages';

test.each([
  [25_000_000, '₹2.50 Cr'],
  [250_000, '₹2.50 L'],
  [99_999, '₹100.0K'],
  [999.6, '₹1,000'],
  [-5000, '₹-5,000'],
  [null, '₹0'],
])('%s reads %s', (amount, text) => expect(compactRupees(amount)).toBe(text));

test('the year before a leap day begins on the first of March', () => {
  expect(pastYear(new Date(2028, 1, 29)).From).toEqual(new Date(2027, 2, 1));
});

test('an unknown stage reads as the first, is not counted and leads nowhere', () => {
  const recruits = ['Quiz', 'Quiz', 'Active', 'Blocked', null].map((Status) => ({ Status }));
  expect(stageCounts(recruits)).toEqual([0, 0, 2, 1]);
  expect(metaOf('Blocked').text).toBe('KYC Pending');
  expect(['Kyc', 'Quiz', 'Active', 'Blocked', undefined].map(nextStage)).toEqual([
    'Course',
    'Active',
    null,
    null,
    null,
  ]);
});
