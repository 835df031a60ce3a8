import { scoreOf } from './score';

test.each([
  [750, 712, '750'],
  ['0', 712, '-1'],
  [0, 712, '712'],
  [null, 0, '-1'],
  [null, null, ''],
])('a loan with %j and a referrer with %j show "%s"', (own, referrers, shown) => {
  const Finance = { Loan: { CreditReport: { ExpScore: own } } };
  expect(scoreOf({ Finance, Referrer: { CrReport: { ExpScore: referrers } } })).toBe(shown);
});
