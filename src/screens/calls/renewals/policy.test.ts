import { DefaultVariables } from '@/theme/variables';

import { expiryOf, premiumOf } from './policy';

const now = Date.parse('2031-03-14T12:00:00Z');

test.each([
  [-30, -1, 'error'],
  [-10, 0, 'error'],
  [16 * 24 - 1, 15, 'error'],
  [16 * 24, 16, 'warning'],
  [31 * 24, 31, 'primary'],
  [61 * 24, 61, 'secondary'],
] as const)('%d hours are %d days', (hours, days, color) => {
  expect(expiryOf(new Date(now + hours * 3_600_000), now)).toEqual({
    days,
    color: DefaultVariables.Colors[color],
  });
});

test('without a sum the premium is that of its parts', () => {
  const policies = [{ Premium: 5, TpPremium: 1 }, { Premium: 0, TpPremium: 120_000, OdPremium: 3456 }, {}];
  expect(policies.map(premiumOf)).toEqual([5, 123_456, 0]);
});
