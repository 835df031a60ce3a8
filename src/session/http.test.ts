import { serve } from './__fixtures__/server';
import { call } from './http';

jest.mock('@/utils/http', () => ({ ...jest.requireActual<object>('@/utils/http'), send: jest.fn() }));
jest.useFakeTimers();

const outcome = async (path: string) => {
  const begun = Date.now();
  let ended: { result: unknown; after: number } | undefined;
  const settle = (result: unknown) => void (ended = { result, after: Date.now() - begun });
  call<{ n: number }>(path).then(
    ({ data }) => settle(data.n),
    () => settle('failed'),
  );
  await jest.advanceTimersByTimeAsync(60_000);
  return ended;
};

test.each([
  ['an answer after three failures', [503, 'down', 500, { n: 1 }], { result: 1, after: 6000 }, 4],
  ['a fourth failure', [503], { result: 'failed', after: 6000 }, 4],
  ['a refusal', [404, { n: 1 }], { result: 'failed', after: 0 }, 1],
] as const)('%s', async (_name, replies, expected, requests) => {
  const seen = serve({ sendOtp: [...replies] });
  expect(await outcome('sendOtp')).toEqual(expected);
  expect(seen).toHaveLength(requests);
});
