/*
 * What a user corrects while his save is on its way would be lost: the box shows the new value, the old one is stored, and
 * all is said to be well. So the fields beside a button rest from the first save that its tap brings about until its work
 * is done. A tap that only looks something up lets them be, and so does a field that saves itself.
 */
import { Keyboard, type ViewStyle } from 'react-native';

import { frontPlace } from '@/platform/presentations';
import { getCurrentRoute } from '@/utils/navigation';

/** Where something stands: on a screen, or in a modal above it. */
export type Spot = { routeKey?: string; place: string };

/** Whatever takes an entry, while it is in sight. With a look it rests, without one it wakes. */
export type Field = Spot & { rest: (look?: ViewStyle) => void };

/** What a tap has begun, and the fields that stood beside its button. `look` is theirs while it saves. */
type Work = { fields: ReadonlySet<Field>; look?: ViewStyle };

/** A quick answer changes nothing to be seen. */
const QUICK = 400;
const looks = { quick: {}, slow: { opacity: 0.5 } };

const inSight = new Set<Field>();
const works = new Set<Work>();

export function showField(field: Field) {
  inSight.add(field);
  return () => void inSight.delete(field);
}

/** Tells what stands in front of the user now. */
export function besideUser() {
  const routeKey = getCurrentRoute()?.key;
  const place = frontPlace();
  return (spot: Spot) => spot.routeKey === routeKey && spot.place === place;
}

function change(work: Work, look?: ViewStyle) {
  work.look = look;
  // Another tap's work may still use them.
  for (const field of work.fields)
    field.rest([...works].find((other) => other.look && other.fields.has(field))?.look);
}

/** Runs what uses the fields in front of the user. If it saves, they rest until the promise that it gives has ended. */
export function workBeside<Result>(action: () => Result): Result {
  const work: Work = { fields: new Set([...inSight].filter(besideUser())) };
  works.add(work);
  const end = () => {
    works.delete(work);
    if (work.look) change(work);
  };
  let result: Result | undefined;
  try {
    result = action();
    return result;
  } finally {
    void Promise.resolve(result).then(end, end);
  }
}

/** Whether what stands on a screen is on its way to the server. */
export const isOnItsWay = (routeKey: string | undefined) =>
  [...works].some(({ look, fields }) => look && [...fields].some((field) => field.routeKey === routeKey));

/** A save begins, be it with a look-up that it depends on. */
export function noteSaving() {
  for (const work of works) {
    if (work.look || !work.fields.size) continue;
    change(work, looks.quick);
    // On a phone it would stay open.
    Keyboard.dismiss();
    setTimeout(() => works.has(work) && change(work, looks.slow), QUICK);
  }
}
