import { getItem } from '@/utils/storage';

import { firstPages, keepCodePage, readCodePage } from './codePage';

const page = { name: 'Otp', params: { mobile: '9876543210', isExistingUserFlow: true } } as const;
const kept = () => getItem('codePage');

test('the page of a code comes back over the sign-in screen, until the code has run out', async () => {
  const sentAt = Date.now();
  const clock = jest.spyOn(Date, 'now').mockReturnValue(sentAt);
  keepCodePage(page);
  clock.mockReturnValue(sentAt + 4 * 60_000);
  expect(await readCodePage()).toBe('Otp');
  const back = { ...page, params: { ...page.params, since: sentAt } };
  expect(firstPages()?.routes).toEqual([{ name: 'Login', params: { mobile: '9876543210' } }, back]);

  // Coming back makes no code younger.
  const close = keepCodePage(back);
  clock.mockReturnValue(sentAt + 6 * 60_000);
  expect([await readCodePage(), firstPages(), await kept()]).toEqual([undefined, undefined, null]);

  keepCodePage(page);
  close();
  expect(await kept()).toBeNull();
});
