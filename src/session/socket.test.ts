import { getItem, setItem } from '@/utils/storage';

import { later, serve, tokenFor, type Reply } from './__fixtures__/server';
import { beginSession, logout } from './session';
import { makeWsUrlProvider, Socket, type Connection } from './socket';

jest.mock('@/utils/http', () => ({ ...jest.requireActual<object>('@/utils/http'), send: jest.fn() }));
jest.mock('./session', () => {
  const actual = jest.requireActual<typeof import('./session')>('./session');
  return { ...actual, logout: jest.fn(async () => void actual.beginSession()) };
});

const address = makeWsUrlProvider('ws://localhost/ws/');
const tokenOf = async () => (await address()).replace('ws://localhost/ws/?token=', '');

beforeEach(() => {
  beginSession();
  jest.mocked(logout).mockClear();
});

test.each([
  ['good for a minute', 60, { result: 'OK', token: 'new' }, 'old', 0, 0],
  ['about to end', 10, { result: 'OK', token: 'new' }, 'new', 1, 0],
  ['about to end, not renewed', 10, 500, 'old', 1, 0],
  ['ended, not renewed', -10, { result: 'FAILURE' }, 'old', 1, 1],
  ['ended, renewed', -10, { result: 'OK', token: 'new' }, 'new', 1, 0],
] as [string, number, Reply, string, number, number][])(
  'a token %s',
  async (_name, seconds, reply, expected, refreshes, logouts) => {
    const old = tokenFor('7', seconds);
    await setItem('token', old);
    const seen = serve({ refresh: [reply] });
    // Attempts that come together share one renewal.
    const used = await Promise.all([tokenOf(), tokenOf()]);
    const token = expected === 'new' ? 'new' : old;
    expect(used).toEqual([token, token]);
    expect(await getItem('token')).toBe(token);
    expect(seen).toHaveLength(refreshes);
    expect(logout).toHaveBeenCalledTimes(logouts);
  },
);

test('attempts without a token end each session once', async () => {
  await setItem('token', '');
  expect([await tokenOf(), await tokenOf()]).toEqual(['', '']);
  expect(logout).toHaveBeenCalledTimes(1);
  beginSession();
  await tokenOf();
  expect(logout).toHaveBeenCalledTimes(2);
});

test('a renewal that fails after its session is over leaves the next one alone', async () => {
  await setItem('token', tokenFor('7', -10));
  const { reply, arrive } = later();
  serve({ refresh: [reply] });
  const asked = tokenOf();
  await new Promise((resolve) => setTimeout(resolve, 0));
  beginSession();
  arrive({ result: 'FAILURE' });
  await asked;
  expect(logout).not.toHaveBeenCalled();
});

function connect() {
  const target = new EventTarget();
  const sent: string[] = [];
  const connection = Object.assign(target, {
    readyState: 1,
    close: () => {},
    send: (frame: string) => sent.push(frame),
  });
  const socket = new Socket(connection as unknown as Connection);
  const receive = (data: string) => target.dispatchEvent(Object.assign(new Event('message'), { data }));
  return { socket, sent, receive };
}

test('frames become events and events frames', () => {
  const { socket, sent, receive } = connect();
  const seen: unknown[] = [];
  const handler = (data: unknown) => void seen.push(data);
  socket.on('message', handler);
  receive('{"name":"message","data":"{\\"a\\":1}"}');
  socket.off('message', handler);
  receive('{"name":"message","data":2}');
  expect(seen).toEqual(['{"a":1}']);

  // A screen drawn anew by an event takes its handler away and adds it again.
  const again = () => {
    seen.push('again');
    socket.off('badge', again);
    socket.on('badge', again);
  };
  socket.on('badge', again);
  receive('{"name":"badge"}');
  expect(seen).toEqual(['{"a":1}', 'again']);

  socket.emit('markAsRead');
  socket.emit('message', 'text');
  expect(sent).toEqual(['{"name":"markAsRead"}', '{"name":"message","data":"text"}']);
});

test('errors: a lost session logs out, others reach whoever listens', () => {
  jest.spyOn(console, 'log').mockImplementation(() => {});
  const { socket, receive } = connect();
  expect(() => receive('not JSON')).not.toThrow();
  const seen: unknown[] = [];
  socket.on('error', (data: unknown) => void seen.push(data));
  receive('{"name":"error","data":"EAUTH"}');
  expect(logout).toHaveBeenCalledTimes(1);
  receive('{"name":"error","data":"EOTHER"}');
  receive('not JSON');
  expect(seen).toEqual(['EOTHER', expect.any(SyntaxError)]);
  socket.offAll();
  receive('{"name":"error","data":"EAUTH"}');
  expect(logout).toHaveBeenCalledTimes(1);
});
