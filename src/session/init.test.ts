import { send } from '@/utils/http';
import { claimSavedForms } from '@/utils/savedForms';
import { getItem, setItem } from '@/utils/storage';
import { changeAuth, restored, store } from '@/utils/store';
import { ZERO_ID } from '@/utils/string';

import { later, serve, tokenFor, type Reply } from './__fixtures__/server';
import { InitApp } from './init';
import { initFirebase } from './push';
import { beginSession, logout, stopRefresh } from './session';

jest.mock('@/utils/http', () => ({ ...jest.requireActual<object>('@/utils/http'), send: jest.fn() }));
jest.mock('@/utils/savedForms', () => ({
  ...jest.requireActual<object>('@/utils/savedForms'),
  claimSavedForms: jest.fn(async () => {}),
}));
jest.mock('./push', () => ({ initFirebase: jest.fn(async () => {}) }));
jest.useFakeTimers();

const old = { Id: '7', Role: 'POS', UserName: 'asha', FullName: 'Asha' };
const fresh = { ...old, FullName: 'Asha Rao' };

async function start(reply: Reply, between: () => void = () => {}) {
  const token = tokenFor('7');
  await restored;
  await setItem('token', token);
  await setItem('me', old);
  changeAuth({ me: old, token });
  const seen = serve({ graphql: [reply] });
  const checked = InitApp();
  await jest.advanceTimersByTimeAsync(0);
  between();
  await jest.advanceTimersByTimeAsync(2000);
  return { answer: await checked, seen, token };
}

beforeEach(() => jest.mocked(initFirebase).mockClear());
afterEach(stopRefresh);

test('a confirmed session is stored, shown and set up for push a second later', async () => {
  const { answer, seen, token } = await start({ data: { Me: { ...fresh, Employee: { Id: ZERO_ID } } } });
  const me = { ...fresh, Employee: null };
  expect(answer).toEqual({ me, token });
  expect(store.getState().auth).toEqual(answer);
  expect(await getItem('me')).toEqual(me);
  expect(initFirebase).toHaveBeenCalledWith(token, me);
  expect(seen[0]?.authorization).toBe(`Bearer ${token}`);
  // The first screen waits for this answer, so it must not be waited for without end.
  expect(jest.mocked(send).mock.lastCall?.[1]?.timeout).toBe(30_000);
});

test.each([
  ['the server is down', 'down', old],
  ['the server is in trouble', 500, old],
  ['there is no such user', { data: { Me: null } }, old],
  ['the answer is an error', { errors: [{ message: 'ERR_INVALID_AUTH' }] }, old],
  ['the token is refused', 401, null],
] as [string, Reply, object | null][])('when %s', async (_name, reply, expected) => {
  const { answer } = await start(reply);
  expect(answer).toEqual({ me: null, token: null });
  expect(store.getState().auth.me).toEqual(expected);
  expect(initFirebase).not.toHaveBeenCalled();
});

test.each([[{ data: { Me: fresh } }], [401]])(
  'an answer for an older session changes nothing',
  async (reply) => {
    const { reply: answer, arrive } = later();
    const { token } = await start(answer, () => {
      beginSession();
      arrive(reply);
    });
    expect(store.getState().auth).toEqual({ me: old, token });
    expect(await getItem('token')).toBe(token);
    expect(initFirebase).not.toHaveBeenCalled();
  },
);

test('a restored session is renewed before it ends, also when the server could not be reached at the start', async () => {
  await restored;
  await setItem('token', tokenFor('7', 400));
  serve({ graphql: ['down'], refresh: [{ result: 'OK', token: 'new' }] });
  await InitApp();
  await jest.advanceTimersByTimeAsync(130_000);
  expect(await getItem('token')).toBe('new');
});

test('a logout while the answer is being stored leaves nothing of the user', async () => {
  jest.mocked(claimSavedForms).mockImplementationOnce(logout);
  await start({ data: { Me: fresh } });
  expect(store.getState().auth).toEqual({ me: null, token: null });
  expect(await Promise.all([getItem('me'), getItem('token')])).toEqual([null, null]);
});
