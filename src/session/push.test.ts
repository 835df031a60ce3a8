import * as push from '@/platform/push';
import { NotificationService } from '@/utils/notificationService';
import { setItem } from '@/utils/storage';
import { restored } from '@/utils/store';

import { serve } from './__fixtures__/server';
import { openApp } from './links';
import { initFirebase } from './push';
import { beginSession, logout } from './session';

jest.mock('@/utils/http', () => ({ ...jest.requireActual<object>('@/utils/http'), send: jest.fn() }));
jest.mock('./links', () => ({ openApp: jest.fn(async () => {}), openFirstMessage: async () => {} }));
jest.useFakeTimers();

const { deliver } = jest.requireMock<typeof import('@/platform/__mocks__/push')>('@/platform/push');
const me = { Id: '7', Role: 'POS', UserName: 'asha', FullName: 'Asha' };
const notices: unknown[] = [];
NotificationService.setShowNotification((notice) => void notices.push(notice));

beforeEach(async () => {
  await restored;
  notices.length = 0;
  jest.mocked(openApp).mockClear();
});

async function setUp(user: Parameters<typeof initFirebase>[1] = me, between: () => void = () => {}) {
  const seen = serve({ graphql: [{ data: {} }] });
  const done = initFirebase('token', user);
  between();
  await jest.advanceTimersByTimeAsync(5000);
  await done;
  return seen;
}

test('the phone is registered when the server knows another address, or none', async () => {
  expect(await setUp()).toEqual([
    {
      path: 'graphql',
      body: expect.stringContaining('"FcmId":"device-1"') as string,
      authorization: 'Bearer token',
    },
  ]);
  expect(await setUp({ ...me, UserFcm: { FcmId: 'device-1' } })).toEqual([]);
  jest
    .mocked(push.getToken)
    .mockRejectedValueOnce(new Error('busy'))
    .mockRejectedValueOnce(new Error('busy'));
  expect(await setUp()).toHaveLength(1);
});

test('a logout in the session that registered the phone takes it off the list again', async () => {
  await Promise.all([setItem('token', 'token'), setItem('me', me)]);
  const seen = await setUp();
  await logout();
  expect(seen.at(-1)?.body).toMatch(/Logout.*"FcmId":"device-1"/);
});

test('without an address the handlers are there all the same', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  const failing = jest.mocked(push.getToken).mockRejectedValue(new Error('no service'));
  expect(await setUp()).toEqual([]);
  failing.mockResolvedValue('device-1');
  deliver('opened', { data: { Link: 'invoice/1' } });
  expect(openApp).toHaveBeenCalledTimes(1);
});

test.each([
  [
    { body: 'Hello', imageUrl: 'a', data: { SenderImage: 'b', Link: 'x' } },
    { title: 'Notification', imageUrl: 'a' },
  ],
  [
    { title: 'New', body: 'Hello', data: { SenderImage: 'b', FallbackImage: 'c' } },
    { title: 'New', imageUrl: 'b' },
  ],
  [{ body: 'Hello', data: { SenderId: '7' } }, null],
  [{ title: 'Silent' }, null],
])('a message in the foreground: %j', async (message, expected) => {
  // Twice: the second set-up takes the place of the first.
  await setUp();
  await setUp();
  deliver('message', message);
  expect(notices).toEqual(expected ? [{ message: 'Hello', onViewPress: undefined, ...expected }] : []);
});

test('"View" opens the Android link', async () => {
  await setUp();
  deliver('message', { body: 'Hello', data: { AndroidLink: 'invoice/1' } });
  (notices[0] as { onViewPress: () => void }).onViewPress();
  expect(openApp).toHaveBeenCalledWith('invoice/1');
});

test('customers get no notices, and nobody does after the logout or for an older session', async () => {
  await setUp({ ...me, Role: 'User' });
  deliver('message', { body: 'Hello' });
  await setUp();
  await setItem('token', 'token');
  await logout();
  deliver('message', { body: 'Hello' });
  await setUp(me, beginSession);
  deliver('message', { body: 'Hello' });
  expect(notices).toEqual([]);
});
