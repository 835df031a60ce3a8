/*
 * What a user corrects while his save is on its way would be lost: the box shows the new value, the old one is stored, and
 * all is said to be well. So the fields beside a button rest from the first save that its tap brings about until its work
 * is done. A tap that only looks something up lets them be, and so does a field that saves itself.
 */
import { Keyboard, type ViewStyle } from 'react-native';

/** A field in sight: on a screen, or in a modal above it. */
export type Field = { routeKey?: string; place: string };

/** What a tap has begun, and the fields that stood beside its button. `look` is theirs while it saves. */
type Work = { fields: ReadonlySet<Field>; look?: ViewStyle };

/** A quick answer changes nothing to be seen. */
const QUICK = 400;
const looks = { quick: {}, slow: { opacity: 0.5 } };

const inSight = new Set<Field>();
const works = new Set<Work>();
const listeners = new Set<() => void>();
const tell = () => listeners.forEach((listener) => listener());

export function onRest(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

export function showField(field: Field) {
  inSight.add(field);
  return () => void inSight.delete(field);
}

/** The look of a field that rests. */
export function restOf(field: Field): ViewStyle | undefined {
  for (const { fields, look } of works) if (look && fields.has(field)) return look;
  return undefined;
}

/** Runs what uses the fields at this place. If it saves, they rest until the promise that it gives has ended. */
export function workBeside<Result>({ routeKey, place }: Field, action: () => Result): Result {
  const isBeside = (field: Field) => field.routeKey === routeKey && field.place === place;
  const work: Work = { fields: new Set([...inSight].filter(isBeside)) };
  works.add(work);
  const end = () => {
    works.delete(work);
    tell();
  };
  let result: Result | undefined;
  try {
    result = action();
    return result;
  } finally {
    void Promise.resolve(result).then(end, end);
  }
}

/** A save begins, be it with a look-up that it depends on. */
export function noteSaving() {
  for (const work of works) {
    if (work.look || !work.fields.size) continue;
    work.look = looks.quick;
    // On a phone it would stay open.
    Keyboard.dismiss();
    setTimeout(() => {
      work.look = looks.slow;
      tell();
    }, QUICK);
  }
  tell();
}
