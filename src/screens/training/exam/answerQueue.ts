import type { Failure, Outcome } from '@/graphql/outcome';

export type Choice = { Id: string; UserAnswerId: string; AttemptId: string; CurQuestion: number };

/** Saves choices one after the other, so that the last one made for a question is the one that the server keeps. */
export function createAnswerQueue(send: (choice: Choice) => Promise<Outcome<unknown>>) {
  const unsaved = new Map<string, Choice>();
  let last: Promise<unknown> = Promise.resolve();

  const store = async (choice: Choice): Promise<Failure | undefined> => {
    const outcome = await send(choice);
    if (!outcome.ok) return outcome;
    if (unsaved.get(choice.Id) === choice) unsaved.delete(choice.Id);
    return undefined;
  };
  const inTurn = <Result>(task: () => Promise<Result>) => {
    const turn = last.then(task);
    last = turn;
    return turn;
  };

  return {
    /** Answers the failure, if there is one. */
    save(choice: Choice) {
      unsaved.set(choice.Id, choice);
      return inTurn(() => store(choice));
    },
    /** Waits for the saves under way and repeats those that failed. Without a failure, the server has every choice. */
    settle: () =>
      inTurn(async () => {
        for (const choice of unsaved.values()) {
          // oxlint-disable-next-line no-await-in-loop -- in order, and none after the first that fails
          const failure = await store(choice);
          if (failure) return failure;
        }
        return undefined;
      }),
  };
}
