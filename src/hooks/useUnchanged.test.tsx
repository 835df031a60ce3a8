import { act, renderHook } from '@testing-library/react-native';

import '@/translations';
import { FlashMessageManager } from '@/utils/flash';

import { useUnchanged, type Shown } from './useUnchanged';

const seen = [
  { Id: 'a', Amount: 15_000 },
  { Id: 'b', Amount: 1 },
] as const;
type Answer = ReturnType<Shown['refetch']>;
const kept = (promise: Promise<object>) => Object.assign(promise, { retain: () => promise }) as Answer;
const answer = (...rows: object[]) => kept(Promise.resolve({ data: { MyPayouts: { Payouts: rows } } }));
const fail = (code: string) => () => kept(Promise.reject(new Error(code)));

test.each([
  ['what is the same', 'a', () => answer(...seen), true, ''],
  ['another record of the list', 'a', () => answer(seen[0], { Id: 'b', Amount: 2 }), true, ''],
  ['what was reviewed', 'a', () => answer({ ...seen[0], Status: 'Pending' }), true, ''],
  ['what has changed', 'a', () => answer({ Id: 'a', Amount: 150_000 }), false, 'has changed'],
  // The server refuses it, and says why.
  ['what has left its list', 'a', fail('ERR_NO_RECORDS'), true, ''],
  ['what is gone', undefined, fail('ERR_NO_RECORDS'), false, 'has changed'],
  ['what cannot be read', 'a', fail('ERR_SERVER'), false, 'Nothing was sent'],
])('a decision about %s', async (_name, Id, refetch, may, told) => {
  const showFlashMessage = jest.fn();
  const host = { showFlashMessage, closeFlashMessage: jest.fn() };
  FlashMessageManager.register(host);
  const { result } = renderHook(() => useUnchanged({ rows: seen, refetch }));
  await act(async () => expect(await result.current[0](Id)).toBe(may));
  expect(showFlashMessage.mock.calls).toEqual(
    told ? [[expect.objectContaining({ message: expect.stringContaining(told) as string })]] : [],
  );
  FlashMessageManager.unregister(host);
});
