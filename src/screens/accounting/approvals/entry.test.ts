import { changesOf, rightsOf } from './entry';

it.each([
  ['CEO', 'me', 'other', null, 'verify'],
  ['CEO', 'other', 'me', null, 'reject'],
  ['CEO', 'other', 'me', 'other', 'reject approve'],
  ['CEO', 'me', 'me', 'me', 'reject'],
  ['EnhAccountant', null, null, null, ''],
  ['Admin', null, null, 'me', 'reject'],
  ['SuperAdmin', null, null, 'other', 'reject approve remove'],
])(
  'a %s, reviewer %p, approver %p, verified by %p: %p',
  (Role, ReviewerId, ApproverId, VerifiedById, offered) => {
    const rights = rightsOf(
      { ReviewerId, ApproverId, VerifiedById, Verified: !!VerifiedById },
      { Id: 'me', Role },
    );
    expect(
      Object.entries(rights)
        .flatMap(([name, may]) => (may ? name : []))
        .join(' '),
    ).toBe(offered);
  },
);

it.each([
  [0, '', false],
  [null, false, false],
  [10, '10', false],
  [10, 12, true],
  [[{ Rate: 1 }], [{ Rate: 1 }], false],
  [[{ Rate: 1 }], [{ Rate: 2 }], true],
])('from %j to %j counts as changed: %p', (before, now, changed) => {
  expect(
    changesOf({ ActionType: 'Update', OriginalData: { A: before }, PendingData: { A: now } }),
  ).toMatchObject([{ changed }]);
});

it('leaves out the bookkeeping, and has no value for what only the original holds', () => {
  const PendingData = { Id: '1', __typename: 'X', CompanyCustomerId: null };
  expect(changesOf({ ActionType: 'Create', PendingData, OriginalData: { Old: 1 } })).toEqual([
    { words: 'Company Customer Id', now: '-', before: '-', changed: false },
    { words: 'Old', now: undefined, before: '1', changed: false },
  ]);
});
