import { NavigationRouteContext } from '@react-navigation/native';
import { use, useEffect, useEffectEvent, useId, useLayoutEffect, useRef } from 'react';

import { PlaceContext } from '@/platform/presentations';
import { isAlike } from '@/utils/alike';
import { forgetTyped, noteTyped, type Worth } from '@/utils/typed';
import { isKeptBy, takeBack } from '@/utils/unsent';

import { AboutRecord } from './useKept';
import { TypedLasts } from './useTyped';

/** The fields in sight, by their names, in the order of their screen: two may have the same one. */
const inSight = new Map<string, Set<number>>();

function stand(name: string) {
  const taken = inSight.get(name) ?? new Set<number>();
  inSight.set(name, taken);
  let at = 1;
  while (taken.has(at)) at += 1;
  taken.add(at);
  return { field: `${name} ${at}`, leave: () => void taken.delete(at) };
}

type Given<Entered> = {
  /** Tells it from the other fields of its screen: its label. What has none, such as a password, does not come back. */
  name?: string;
  value: unknown;
  /** Hands over what is entered. */
  change?: (entered: Entered) => void;
  worth?: Worth;
  /** What was handed over last, where that is not the value: a record in place of its name. */
  entered?: () => Entered | undefined;
};

/**
 * For whatever draws a field: `const enter = useEntry({ name, value, change })`, and `enter` in place of `change`. So the
 * user is asked before his entry is lost, and finds it again when the phone has ended the app, whoever holds it.
 */
export function useEntry<Entered>({ name, value, change, worth = 'choice', entered }: Given<Entered>) {
  const routeKey = use(NavigationRouteContext)?.key;
  const about = use(AboutRecord);
  const place = use(PlaceContext);
  const lasts = use(TypedLasts);
  const id = useId();
  const latest = useRef(value);
  const field = useRef<string>(undefined);
  const isKept = useRef(false);
  useLayoutEffect(() => {
    latest.current = value;
  });

  const note = (before: unknown) => {
    const now = () => latest.current;
    const again = () => (isKept.current ? { isKept: true } : { entered: (entered ?? now)() });
    if (routeKey) noteTyped(routeKey, id, { place, lasts, worth, before, now, field: field.current, again });
  };
  const enter = (next: Entered) => {
    note(latest.current);
    // What is sent at once is known before it is drawn.
    latest.current = next;
    isKept.current = isKeptBy(() => change?.(next));
  };

  const isNamed = Boolean(name && routeKey && !place);
  useLayoutEffect(() => {
    if (!isNamed) return;
    const own = stand([routeKey, about, name].join(' '));
    field.current = own.field;
    return own.leave;
  }, [isNamed, routeKey, about, name]);
  const takeAgain = useEffectEvent(() => {
    const back = field.current && takeBack(routeKey!, field.current, value);
    if (!back) return;
    if (back.isKept) {
      isKept.current = true;
      note(back.before);
    }
    // A newer record stays.
    else if (isAlike(value, back.before)) enter(back.entered as Entered);
  });
  useEffect(() => takeAgain());
  useEffect(() => {
    if (routeKey && !lasts) return () => forgetTyped(routeKey, id);
  }, [routeKey, lasts, id]);

  return enter;
}
