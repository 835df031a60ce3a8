import { projectsFor, referralRefusal, referralStop } from './booking';

test.each([
  ['', ['Palm', 'Lake', 'Opal']],
  [' pA ', ['Palm', 'Park']],
  ['alm', []],
])('the search %j shows %j', (search, names) => {
  const projects = ['Palm', 'Lake', 'Opal', 'Park'].map((ProjectName) => ({ ProjectName }));
  expect(projectsFor(projects, search).map(({ ProjectName }) => ProjectName)).toEqual(names);
});

test.each([
  [false, null, 'Rejected', /^free$/],
  [true, '00000000-0000-0000-0000-000000000000', 'Approved', /is required/],
  [true, 'a', 'Rejected', /has rejected/],
  [true, 'a', 'Approved', /^free$/],
  [true, 'a', null, /not approved/],
])(
  'approval needed %s, referrer %s, status %s',
  (RequiresReferralApproval, ReferrerId, ReferralStatus, words) => {
    expect(referralStop({ RequiresReferralApproval, ReferrerId, ReferralStatus }) ?? 'free').toMatch(words);
  },
);

test('a refusal of the server gets the words of the gate', () => {
  expect(referralRefusal('x: ERR_REFERRAL_NOT_APPROVED', { ReferralStatus: 'Rejected' })).toMatch(
    'has rejected',
  );
  expect(referralRefusal('ERR_PERMISSION', null)).toBeUndefined();
});
