import { contains, isAlike } from './alike';

test.each<[unknown, unknown, boolean]>([
  ['TN 01 AA 0001', 'tn01aa0001', true],
  [100000, '₹ 1,00,000.00', true],
  [1180.004, '1180', true],
  ['50100234567890123', '50100234567890124', false],
  ['2026-12-26T05:30:00Z', '2026-12-26T11:00:20+05:30', true],
  ['2026-12-26T05:30:00Z', '2026-12-26 11:00:00', true],
  ['2026-12-25T18:30:00Z', '2026-12-26', true],
  ['2026-12-25T18:30:00Z', '25/12/2026', false],
  ['14:30:00', '14:30', true],
  [null, '', true],
  [0, undefined, true],
  ['0.00', 0, true],
  ['0001-01-01T00:00:00Z', null, true],
  ['0001-01-01', '', true],
  ['00000000-0000-0000-0000-000000000000', null, true],
  ['0.05', '', false],
  ['000', '', false],
  ['Asha', '', false],
])('%j and %j are the same: %s', (one, other, same) => {
  expect([isAlike(one, other), isAlike(other, one)]).toEqual([same, same]);
});

test('a record contains what was sent, and more', () => {
  const stored = {
    Id: 'a',
    Loan: { Amount: 500, Type: 'Home' },
    Users: [{ Id: 'x', Name: 'X' }, { Id: 'y' }],
  };
  expect(contains(stored, { Loan: { Amount: '500' }, Users: [{ Id: 'y' }, { Id: 'x' }] })).toBe(true);
  expect(contains(stored, { Loan: { Amount: '501' } })).toBe(false);
  expect(contains(stored, { Users: [{ Id: 'z' }] })).toBe(false);
  expect(isAlike({ Id: 'a' }, stored)).toBe(false);
});
