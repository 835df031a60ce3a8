import { createAnswerQueue } from './answerQueue';

/** A server that answers the first save late, and refuses the calls with these numbers. */
function setUp(...refused: number[]) {
  const stored: Record<string, string> = {};
  let calls = 0;
  const queue = createAnswerQueue(async ({ Id, UserAnswerId }) => {
    calls += 1;
    const call = calls;
    await new Promise((resolve) => setTimeout(resolve, call === 1 ? 20 : 0));
    if (refused.includes(call)) return { ok: false, code: 'ERR_SERVER', unanswered: false, error: null };
    stored[Id] = UserAnswerId;
    return { ok: true, data: null };
  });
  const choose = (Id: string, UserAnswerId: string) =>
    void queue.save({ Id, UserAnswerId, AttemptId: 'attempt', CurQuestion: 0 });
  return { stored, choose, settle: queue.settle, calls: () => calls };
}

test.each([[[]], [[1]]])('the later choice holds, with the calls %j refused', async (refused) => {
  const { stored, choose, settle, calls } = setUp(...refused);
  choose('q1', 'first');
  choose('q1', 'second');
  expect(await settle()).toBeUndefined();
  expect([stored, calls()]).toEqual([{ q1: 'second' }, 2]);
});

test('a failed save is repeated until it is stored', async () => {
  const { stored, choose, settle } = setUp(2, 3);
  choose('q1', 'first');
  choose('q1', 'second');
  expect(await settle()).toMatchObject({ ok: false });
  expect(await settle()).toBeUndefined();
  expect(stored).toEqual({ q1: 'second' });
});
