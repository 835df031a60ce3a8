import { equals } from '@/utils/string';

/**
 * Where a wizard stands. A step that was left keeps all that was typed in it. It is built anew only when an earlier
 * step has since changed an answer that its first values came from: another customer, say.
 */
export type Progress<Answers extends object> = {
  current: number;
  /** The step shown before; none at first. */
  previous?: number;
  answers: Partial<Answers>;
  completed: readonly number[];
  /** How often the wizard has started over. Nothing of an earlier round reaches the next one. */
  round: number;
  /** How often each step has been built; part of its identity. */
  builds: Readonly<Record<number, number>>;
  /** Counts the saved changes. */
  clock: number;
  changes: Readonly<Record<string, { by: number; at: number }>>;
  /** When each step that was shown was left. */
  left: Readonly<Record<number, number>>;
};

export type Move<Answers extends object> = (
  | { type: 'save'; patch: Partial<Answers> }
  | { type: 'show'; step: number; completed?: readonly number[]; reads: ReadonlySet<string> }
  | { type: 'restart'; step: number; answers: Partial<Answers> }
) & {
  /** Whether the move still counts: one that waited for the server may find the user elsewhere. */
  holds?: (now: Progress<Answers>) => boolean;
};

export const begin = <Answers extends object>(
  current: number,
  answers: Partial<Answers>,
): Progress<Answers> => ({
  current,
  answers,
  completed: [],
  round: 0,
  builds: {},
  clock: 0,
  changes: {},
  left: {},
});

function save<Answers extends object>(now: Progress<Answers>, patch: Partial<Answers>): Progress<Answers> {
  const clock = now.clock + 1;
  const changed = Object.entries(patch).filter(
    ([name, value]) => !equals(value, now.answers[name as keyof Answers]),
  );
  const changes = changed.map(([name]) => [name, { by: now.current, at: clock }]);
  return {
    ...now,
    clock,
    answers: { ...now.answers, ...patch },
    changes: { ...now.changes, ...Object.fromEntries(changes) },
  };
}

export function move<Answers extends object>(now: Progress<Answers>, act: Move<Answers>): Progress<Answers> {
  if (act.holds && !act.holds(now)) return now;
  if (act.type === 'save') return save(now, act.patch);
  if (act.type === 'restart')
    return { ...begin(act.step, act.answers), previous: now.current, round: now.round + 1 };
  const { step, completed = now.completed, reads } = act;
  const since = now.left[step];
  const outdated =
    since !== undefined &&
    [...reads].some((name) => {
      const change = now.changes[name];
      return change !== undefined && change.by < step && change.at > since;
    });
  return {
    ...now,
    current: step,
    previous: now.current,
    completed,
    left: { ...now.left, [now.current]: now.clock },
    builds: outdated ? { ...now.builds, [step]: (now.builds[step] ?? 0) + 1 } : now.builds,
  };
}
