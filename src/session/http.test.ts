import { serve } from './__fixtures__/server';
import { call } from './http';

jest.mock('@/utils/http', () => ({ ...jest.requireActual<object>('@/utils/http'), send: jest.fn() }));
jest.useFakeTimers();

const outcome = async (path: string, method: 'GET' | 'POST') => {
  const begun = Date.now();
  let ended: { result: unknown; after: number } | undefined;
  const settle = (result: unknown) => void (ended = { result, after: Date.now() - begun });
  call<{ n: number }>(path, { method }).then(
    ({ data }) => settle(data.n),
    () => settle('failed'),
  );
  await jest.advanceTimersByTimeAsync(60_000);
  return ended;
};

test.each([
  ['an answer after three failures', 'GET', [503, 'down', 500, { n: 1 }], { result: 1, after: 6000 }, 4],
  ['a fourth failure', 'GET', [503], { result: 'failed', after: 6000 }, 4],
  ['a refusal', 'GET', [404, { n: 1 }], { result: 'failed', after: 0 }, 1],
  ['what the server has declined', 'POST', [500, 502, 503, { n: 1 }], { result: 1, after: 6000 }, 4],
  ['a lost answer to what may have been carried out', 'POST', ['down'], { result: 'failed', after: 0 }, 1],
  ['a proxy that has waited in vain', 'POST', [504], { result: 'failed', after: 0 }, 1],
] as const)('%s', async (_name, method, replies, expected, requests) => {
  const seen = serve({ path: [...replies] });
  expect(await outcome('path', method)).toEqual(expected);
  expect(seen).toHaveLength(requests);
});
