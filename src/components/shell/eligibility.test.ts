import type { Me } from '@/utils/me';
import { changeAuth } from '@/utils/store';

import { canApprove, GetBalHours, hasAccountsAccess, IsEligible, stageOf } from './eligibility';
import { nextStep } from './Verification';

const hour = 3_600_000;
const sign = (Status: string, insured?: string, age = 48 * hour) => {
  const CreatedAt = new Date(Date.now() - age).toISOString();
  const me = { Id: '1', Status, CreatedAt, PosInsurance: insured ? { Status: insured } : null } as Me;
  changeAuth({ token: 't', me });
  return me;
};
const features = ['Loan', 'MutualFund', 'Training', 'Quiz', 'Car', 'Sip', 'Nonsense'];

it.each<[status: string, insured: string | undefined, age: number, open: string[]]>([
  ['New', undefined, 48 * hour, ['Sip']],
  ['Kyc', undefined, 48 * hour, ['Loan', 'Sip']],
  ['Active', 'Course', 48 * hour, ['Loan', 'MutualFund', 'Training', 'Sip']],
  ['Active', 'Quiz', 10 * hour, ['Loan', 'MutualFund', 'Training', 'Sip']],
  ['Active', 'Quiz', 24 * hour, ['Loan', 'MutualFund', 'Training', 'Quiz', 'Sip']],
  ['Quiz', 'Active', 48 * hour, ['Loan', 'MutualFund', 'Training', 'Quiz', 'Car', 'Sip']],
])('status %s with certification %s after %d ms opens its features', (status, insured, age, open) => {
  sign(status, insured, age);
  expect(features.filter(IsEligible)).toEqual(open);
});

it.each([
  [20_000, '24:00'],
  [90_000, '23:58'],
  [10 * hour + 5 * 60_000, '13:55'],
  [24 * hour, undefined],
])('an account of %d ms waits %s', (age, left) => {
  jest.useFakeTimers();
  expect(GetBalHours(sign('Quiz', 'Quiz', age))).toBe(left);
  jest.useRealTimers();
});

it('names the next step by the stage that is missing', () => {
  expect(nextStep('Car', stageOf(sign('Kyc')))).toMatchObject({
    title: 'VERIFY_TO_EARN',
    next: 'Kycdetails',
  });
  expect(nextStep('Health', stageOf(sign('Active', 'Course')))).toMatchObject({ next: 'Course' });
  expect(nextStep('Quiz', 'Quiz', '13:55')).toMatchObject({ title: 'VERIFY_QUIZ_24HOURS', time: '13:55' });
  expect(nextStep('ePayEezz', 'Kyc').title).toBe('COMING_SOON');
});

it.each([
  ['Accountant', true, false],
  ['EnhAccountant', false, false],
  ['Admin', true, true],
  ['SuperAdmin', true, true],
  [undefined, false, false],
])('lets %s into the accounts: %s, approve: %s', (Role, enters, approves) => {
  expect([hasAccountsAccess({ Role }), canApprove({ Role })]).toEqual([enters, approves]);
});
