import { render, screen } from '@testing-library/react-native';

import { en } from '@/translations/en';

import { getScoreCategory, retrieveCreditScoreMeter, type FactorTable } from './bands';

const translate = (key: string) => en[key] ?? key;

test.each([
  [900, 'Excellent'],
  [800, 'Excellent'],
  [799, 'Very Good'],
  [799.5, 'Unknown'],
  [749, 'Good'],
  [649, 'Fair'],
  [599, 'Poor'],
  [300, 'Very Bad'],
  [299, 'Unknown'],
  [901, 'Unknown'],
  [Number.NaN, 'Unknown'],
  ['750', null],
])('a score of %s is %s', (score, category) => {
  expect(getScoreCategory(score)).toBe(category);
});

test.each<[FactorTable, unknown, string | undefined]>([
  ['paymentHistoryscore', 100, 'Excellent'],
  ['paymentHistoryscore', '95%', 'Good'],
  ['paymentHistoryscore', 89, 'Average'],
  ['paymentHistoryscore', 'none', undefined],
  ['creditUtilisationScore', 20, 'Excellent'],
  ['creditUtilisationScore', 21, 'Good'],
  ['creditUtilisationScore', 40, 'Average'],
  ['creditUtilisationScore', 501, undefined],
  ['numberOfAccountsScore', 1, 'Poor'],
  ['numberOfAccountsScore', 3, 'Average'],
  ['numberOfAccountsScore', 11, 'Excellent'],
  ['creditHistoryScore', 2.11, 'Average'],
  ['creditHistoryScore', 10.11, 'Good'],
  ['creditHistoryScore', 11, 'Excellent'],
  ['creditEnquireisScore', 5, 'Average'],
])('%s: %s is %s', (table, value, band) => {
  expect(retrieveCreditScoreMeter(value, table)).toBe(band);
});

test('the banner says what a score can do, or "N/A"', () => {
  const banner = (score: unknown) => retrieveCreditScoreMeter(score, 'overallScore', 'comp', translate);
  render(<>{banner('745')}</>);
  expect(screen.root).toHaveTextContent('Good! But you can improve further to get best loan deals');
  expect(['299', '901', '', undefined].map(banner)).toEqual(['N/A', 'N/A', 'N/A', 'N/A']);
  expect(retrieveCreditScoreMeter(320, 'overallScore')).toBe('Your Credit Score is VERY BAD');
});
