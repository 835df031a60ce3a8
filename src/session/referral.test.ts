import { getInstallReferrer } from '@/platform/installReferrer';

import { clearReferralCode, fetchAndStoreReferral, getReferralCode } from './referral';

jest.mock('@/platform/installReferrer', () => ({ getInstallReferrer: jest.fn() }));

test.each([
  ['asha', 'asha'],
  ['utm_source=poster&referrer=asha', 'asha'],
  ['utm_source=store&utm_medium=organic', null],
  ['not set', null],
])('the install referrer %p gives the code %p', async (text, code) => {
  await clearReferralCode();
  jest.mocked(getInstallReferrer).mockResolvedValue(text);
  await fetchAndStoreReferral();
  expect(await getReferralCode()).toBe(code);
});
