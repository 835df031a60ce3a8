import { onConnection } from '@/platform/connection';
import * as deviceStore from '@/platform/deviceStore';
import * as push from '@/platform/push';
import { getItem, setItem } from '@/utils/storage';
import { restored, store } from '@/utils/store';

import { later, serve, tokenFor, type Reply } from './__fixtures__/server';
import {
  beginSession,
  getLoginGeneration,
  getSessionNumber,
  logout,
  refreshToken,
  setAuth,
  startRefresh,
  stopRefresh,
} from './session';

jest.mock('@/utils/http', () => ({ ...jest.requireActual<object>('@/utils/http'), send: jest.fn() }));
jest.useFakeTimers();

const me = { Id: '7', Role: 'POS', UserName: 'asha', FullName: 'Asha', UserFcm: { FcmId: 'device-1' } };

async function signIn(token = tokenFor('7')) {
  await restored;
  await setItem('token', token);
  await setItem('id', '7');
  await setItem('me', me);
  setAuth({ me, token });
  return token;
}

afterEach(() => {
  stopRefresh();
  jest.clearAllTimers();
});

test.each([
  ['ends in 299 s', 299, { result: 'OK', token: 'new' }, 'new'],
  ['ends in 301 s', 301, { result: 'OK', token: 'new' }, 'old'],
  ['has ended', -1, { result: 'OK', token: 'new' }, 'old'],
  ['is refused', 100, { result: 'FAILURE' }, 'old'],
  ['belongs to nobody', 100, 401, 'gone'],
] as [string, number, Reply, string][])('a token that %s', async (_name, seconds, reply, expected) => {
  const old = await signIn(tokenFor('7', seconds));
  const seen = serve({ refresh: [reply], graphql: [{ data: {} }] });
  await refreshToken();
  await jest.advanceTimersByTimeAsync(10);
  expect(await getItem('token')).toBe({ new: 'new', old, gone: null }[expected]);
  const asked = seen.filter(({ path }) => path === 'refresh');
  expect(asked.every(({ authorization }) => authorization === `Bearer ${old}`)).toBe(true);
});

test('the refresh runs at once and then every two minutes, with one timer', async () => {
  await signIn(tokenFor('7', 250));
  const seen = serve({ refresh: [{ result: 'FAILURE' }] });
  startRefresh();
  startRefresh();
  await jest.advanceTimersByTimeAsync(130_000);
  expect(seen).toHaveLength(2);
});

test('logout takes the session down here and withdraws the push registration under its own token', async () => {
  const token = await signIn();
  const seen = serve({ graphql: ['down'] });
  await logout();
  await jest.advanceTimersByTimeAsync(10);
  expect(store.getState().auth).toEqual({ me: null, token: null });
  expect(await Promise.all(['token', 'me', 'id'].map((key) => getItem(key)))).toEqual([null, null, null]);
  expect(seen).toEqual([
    {
      path: 'graphql',
      body: expect.stringMatching(/Logout.*device-1/) as string,
      authorization: `Bearer ${token}`,
    },
  ]);
  expect(push.deleteToken).toHaveBeenCalled();
  expect(getLoginGeneration()).toBeGreaterThan(0);
});

test('the server ends the session of a phone without a push address too, at the second try if need be', async () => {
  const token = await signIn();
  await setItem('me', { ...me, UserFcm: null });
  const seen = serve({ graphql: ['down', { data: {} }] });
  await logout();
  await jest.advanceTimersByTimeAsync(10_000);
  expect(seen.map(({ authorization }) => authorization)).toEqual([`Bearer ${token}`, `Bearer ${token}`]);
  expect(seen[1]?.body).toContain('Logout');
});

test('a session that ended without a network ends on the server once there is one', async () => {
  const stop = jest.fn();
  jest.mocked(onConnection).mockReturnValueOnce(stop);
  const token = await signIn();
  const seen = serve({ graphql: ['down', 'down', 'down', 'down', { data: {} }] });
  await logout();
  await jest.advanceTimersByTimeAsync(10_000);
  const [tell] = jest.mocked(onConnection).mock.lastCall!;
  tell(false);
  expect(seen).toHaveLength(4);
  tell(true);
  await jest.advanceTimersByTimeAsync(10);
  expect(seen).toHaveLength(5);
  expect(seen[4]?.authorization).toBe(`Bearer ${token}`);
  expect(stop).toHaveBeenCalledTimes(1);
});

test('a keystore that does not answer at the logout keeps no session', async () => {
  const token = await signIn();
  const seen = serve({ graphql: [{ data: {} }] });
  jest.spyOn(console, 'log').mockImplementationOnce(() => {});
  jest.spyOn(deviceStore, 'getItem').mockRejectedValueOnce(new Error('busy'));
  await logout();
  await jest.advanceTimersByTimeAsync(10);
  expect(await getItem('token')).toBeNull();
  expect(seen).toMatchObject([{ authorization: `Bearer ${token}` }]);
});

test('without a token there is nothing to tell the server', async () => {
  await signIn();
  await setItem('token', '');
  const seen = serve({});
  await logout();
  expect(store.getState().auth.token).toBeNull();
  expect(seen).toEqual([]);
});

test('a renewed token that arrives after the logout is not stored', async () => {
  await signIn(tokenFor('7', 100));
  const { reply, arrive } = later();
  serve({ refresh: [reply], graphql: [{ data: {} }] });
  const refreshing = refreshToken();
  await jest.advanceTimersByTimeAsync(10);
  await logout();
  arrive({ result: 'OK', token: 'late' });
  await refreshing;
  expect(await getItem('token')).toBeNull();
});

test('a logout that a new sign-in overtakes leaves the new session alone', async () => {
  await signIn();
  serve({ graphql: [{ data: {} }] });
  const ending = logout();
  const session = beginSession();
  await setItem('token', 'new');
  await ending;
  expect(await getItem('token')).toBe('new');
  expect(getSessionNumber()).toBe(session);
});
