import { act, renderHook } from '@testing-library/react-native';

import type { Outcome } from '@/graphql/outcome';
import { Alert } from '@/platform/alert';
import '@/translations';
import { FlashMessageManager } from '@/utils/flash';

import { useDecision, type Shown } from './useDecision';

const payout = { Id: 'a', Amount: 15_000, Number: null as string | null };
const line = { Id: 'b', Amount: 1 };
type Seen = readonly [typeof payout, ...(typeof line)[]];
const subjectOf = ([{ Amount }, ...lines]: Seen) => ({
  title: 'Payout to Asha',
  facts: {
    Amount: `₹${Amount}`,
    ...Object.fromEntries(lines.map((one, at) => [`Item ${at + 1}`, `₹${one.Amount}`])),
  },
});
type Answer = ReturnType<Shown['refetch']>;
const kept = (promise: Promise<object>) => Object.assign(promise, { retain: () => promise }) as Answer;
const answer = (...rows: object[]) => kept(Promise.resolve({ data: { MyPayouts: { Payouts: rows } } }));
const fail = (code: string) => () => kept(Promise.reject(new Error(code)));
const done: Outcome<object> = { ok: true, data: { ApprovePayout: { Success: true } } };

const showFlashMessage = jest.fn();
const host = { showFlashMessage, closeFlashMessage: jest.fn() };
const alert = jest.spyOn(Alert, 'alert').mockReturnValue();
/** What dialogs say of the facts that differ. */
const told = () => alert.mock.calls.map(([, text]) => text?.split('\n\n').slice(2).join());
beforeEach(() => {
  alert.mockClear();
  showFlashMessage.mockClear();
  FlashMessageManager.register(host);
});
afterEach(() => FlashMessageManager.unregister(host));

test.each<[string, () => Answer, boolean, string[]]>([
  ['what is the same', () => answer(payout, line), true, []],
  ['what was reviewed', () => answer({ ...payout, Status: 'Pending' }, line), true, []],
  ['what has changed', () => answer({ ...payout, Amount: 9 }, line), false, ['Amount: ₹15000\n→ ₹9']],
  ['what has lost a line', () => answer(payout), false, ['Item 1: ₹1\n→ -']],
  ['what has got a line', () => answer(payout, line, { Id: 'c', Amount: 2 }), false, ['Item 2: -\n→ ₹2']],
  // The server refuses it, and says why.
  ['what has left its list', fail('ERR_NO_RECORDS'), true, []],
  ['what cannot be read', fail('ERR_SERVER'), false, []],
])('a decision about %s', async (_name, refetch, may, changes) => {
  const { result } = renderHook(() => useDecision(subjectOf, { refetch }));
  await act(async () => expect(await result.current.isStill([payout, line])).toBe(may));
  expect(told()).toEqual(changes);
  expect(showFlashMessage).toHaveBeenCalledTimes(may || changes.length ? 0 : 1);
});

test('a question that is closed while it is checked sends nothing', async () => {
  const send = jest.fn(async () => done);
  const { result } = renderHook(() => useDecision(subjectOf, { refetch: () => answer(payout) }));
  await act(async () => {
    const decided = result.current.decide([payout], send);
    result.current.withdraw();
    expect(await decided).toBeUndefined();
  });
  expect([send.mock.calls, showFlashMessage.mock.calls]).toEqual([[], []]);
});

test.each([
  ['what he saw', { ...payout, Number: 'PO/7', Status: 'Approved' }, []],
  ['a figure that was corrected just before', { ...payout, Amount: 9 }, ['Amount: ₹15000\n→ ₹9']],
])('his word reached %s', async (_name, after, changes) => {
  const refetch = jest.fn(() => answer(payout));
  const { result } = renderHook(() => useDecision(subjectOf, { refetch }));
  const send = async () => {
    refetch.mockReturnValue(answer(after));
    return done;
  };
  await act(async () => expect(await result.current.decide([payout], send)).toBe(done));
  expect(told()).toEqual(changes);
});
