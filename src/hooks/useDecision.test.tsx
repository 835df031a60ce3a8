import { act, renderHook } from '@testing-library/react-native';

import type { Outcome } from '@/graphql/outcome';
import { Alert } from '@/platform/alert';
import '@/translations';
import { FlashMessageManager } from '@/utils/flash';

import { useDecision, type Shown } from './useDecision';

const [payout, line] = [
  { Id: 'a', Amount: 15_000, Number: null as string | null },
  { Id: 'b', Amount: 1 },
];
type Answer = ReturnType<Shown['refetch']>;
const kept = (promise: Promise<object>) => Object.assign(promise, { retain: () => promise }) as Answer;
const answer = (...rows: object[]) => kept(Promise.resolve({ data: { MyPayouts: { Payouts: rows } } }));
const fail = (code: string) => () => kept(Promise.reject(new Error(code)));
const done: Outcome<object> = { ok: true, data: { ApprovePayout: { Success: true } } };
const words = ({ Amount }: typeof payout) => ['Payout', `₹${Amount}`];

const showFlashMessage = jest.fn();
const host = { showFlashMessage, closeFlashMessage: jest.fn() };
beforeEach(() => {
  showFlashMessage.mockClear();
  FlashMessageManager.register(host);
});
afterEach(() => FlashMessageManager.unregister(host));

test.each([
  ['what is the same', () => answer(payout, line), true, ''],
  ['another record of the list', () => answer({ Id: 'c', Amount: 2 }, payout, line), true, ''],
  ['what was reviewed', () => answer({ ...payout, Status: 'Pending' }, line), true, ''],
  ['what has changed', () => answer({ ...payout, Amount: 150_000 }, line), false, 'has changed'],
  ['what has lost a line', () => answer(payout), false, 'has changed'],
  // The server refuses it, and says why.
  ['what has left its list', fail('ERR_NO_RECORDS'), true, ''],
  ['what cannot be read', fail('ERR_SERVER'), false, 'Nothing was sent'],
])('a decision about %s', async (_name, refetch, may, told) => {
  const { result } = renderHook(() => useDecision({ refetch }));
  await act(async () => expect(await result.current.isStill({ seen: [payout, line] })).toBe(may));
  expect(showFlashMessage.mock.calls).toEqual(
    told ? [[expect.objectContaining({ message: expect.stringContaining(told) as string })]] : [],
  );
});

test('a question that is closed while it is checked sends nothing', async () => {
  const send = jest.fn(async () => done);
  const { result } = renderHook(() => useDecision({ refetch: () => answer(payout) }));
  await act(async () => {
    const decided = result.current.decide({ seen: [payout], words }, send);
    result.current.withdraw();
    expect(await decided).toBeUndefined();
  });
  expect([send.mock.calls, showFlashMessage.mock.calls]).toEqual([[], []]);
});

test.each([
  ['what he saw', { ...payout, Number: 'PO/7', Status: 'Approved' }, ''],
  ['a figure that was corrected just before', { ...payout, Amount: 9 }, 'Payout\n₹15000 → ₹9'],
])('his word reached %s', async (_name, after, told) => {
  const alert = jest.spyOn(Alert, 'alert').mockClear().mockReturnValue();
  const refetch = jest.fn(() => answer(payout));
  const { result } = renderHook(() => useDecision({ refetch }));
  const send = async () => {
    refetch.mockReturnValue(answer(after));
    return done;
  };
  await act(async () => expect(await result.current.decide({ seen: [payout], words }, send)).toBe(done));
  expect(alert.mock.calls.map(([, text]) => text?.split('\n\n')[1]).join()).toBe(told);
});
