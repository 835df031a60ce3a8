import { NavigationRouteContext } from '@react-navigation/native';
import { use, useEffect, useId, useLayoutEffect, useRef } from 'react';

import { PlaceContext } from '@/platform/presentations';

import { StepContext, TypedLasts } from './step';
import { forgetTyped, noteTyped, type Worth } from './typed';

type Given<Entered> = {
  value: unknown;
  /** Hands over what is entered. */
  change?: (entered: Entered) => void;
  worth?: Worth;
};

/**
 * For whatever draws a field: `const enter = useEntry({ value, change })`, and `enter` in place of `change`. So the user is
 * asked before his entry is lost. Whatever holds it brings it back when the phone has ended the app (useKept.ts).
 */
export function useEntry<Entered>({ value, change, worth = 'choice' }: Given<Entered>) {
  const routeKey = use(NavigationRouteContext)?.key;
  const place = use(PlaceContext);
  const lasts = use(TypedLasts);
  const step = use(StepContext);
  const id = useId();
  const latest = useRef(value);
  useLayoutEffect(() => {
    latest.current = value;
  });
  useEffect(() => {
    if (!routeKey) return;
    // In a step that goes out of sight it stays.
    const forget = () => step.current && forgetTyped(routeKey, id);
    return () => void forget();
  }, [routeKey, step, id]);

  return (next: Entered) => {
    const now = () => latest.current;
    if (routeKey) noteTyped(routeKey, id, { place, lasts, worth, before: now(), now });
    // What is sent at once is known before it is drawn.
    latest.current = next;
    change?.(next);
  };
}
