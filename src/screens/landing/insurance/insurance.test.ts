import { devConfig } from '@/settings';
import { ME, type Me } from '@/utils/me';

import { arrowAt } from './arrows';
import { navigateToInsurance, obstacleTo, type InsuranceType } from './products';

jest.mock('@/utils/me', () => ({ ME: jest.fn() }));

test.each<[string | undefined, boolean, string, string, InsuranceType, string | undefined]>([
  ['User', false, 'Kyc', 'production', 'Pvt Car', undefined],
  [undefined, false, 'Kyc', 'production', 'Pvt Car', undefined],
  ['POS', true, 'Active', 'production', 'Two Wheeler', undefined],
  ['POS', true, 'Course', 'production', 'Travel', 'OtherInsurance'],
  ['Consumer', true, 'Quiz', 'production', 'GroupTermLife', 'Life'],
  ['POS', true, 'Course', 'development', 'Term', undefined],
  ['TL', false, 'Active', 'development', 'Term', 'Terms'],
])(
  '%s, terms %s, stage %s, in %s: %s is stopped by %s',
  (role, TermsAgreed, Status, environment, type, obstacle) => {
    jest.replaceProperty(devConfig, 'environment', environment);
    jest.mocked(ME).mockReturnValue({ Status: 'Active', PosInsurance: { Status, TermsAgreed } } as Me);
    expect(obstacleTo(type, role)).toBe(obstacle);
  },
);

test.each([
  ['User', 'UserMotor'],
  ['TL', 'Motor'],
])('the role %s insures a bike on the route %s', (role, route) => {
  const navigate = jest.fn();
  navigateToInsurance('Two Wheeler', role, { navigate });
  expect(navigate.mock.calls).toEqual([[route, { Type: 'Two Wheeler', type: 'Two Wheeler' }]]);
});

test.each([
  [false, 1900, 76, 0.5],
  [false, 3000, 80, 0],
  [true, 1900, 0, 0],
  [true, 3000, 12, 1],
  [true, 5000, 80, 0],
])('second arrow %s, at %i ms: %i along, opacity %d', (second, time, x, opacity) => {
  expect(arrowAt(second, time)).toEqual({ x: expect.closeTo(x), opacity: expect.closeTo(opacity) });
});
