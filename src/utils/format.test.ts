import {
  formatCurrency,
  formatINRCurrency,
  formatPercent,
  secondsToString,
  secondsToTimeStr,
} from './format';

test.each([
  [formatINRCurrency(25_000_000), '₹2.5 Cr'],
  [formatINRCurrency(150_000), '₹1.5 Lakh'],
  [formatINRCurrency(99_999), '₹99,999'],
  [formatINRCurrency(1_234_567.891), '₹12.35 Lakh'],
  [formatINRCurrency(-500_000), '-₹5,00,000'],
  [formatCurrency(1_234_567.891), '₹12,34,567.89'],
  [formatCurrency(1000, { fixed: 2 }), '₹1,000.00'],
  [formatCurrency(undefined), '0'],
  [formatPercent(7.456), '7.46'],
  [secondsToString(3725), '1 hour, 2 minutes, 5 seconds'],
  [secondsToString('60'), '1 minute'],
  [secondsToString(0), '0 seconds'],
  [secondsToTimeStr(3599.5), '01:00:00'],
])('%s', (actual, expected) => expect(actual).toBe(expected));
