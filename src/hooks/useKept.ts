import { NavigationRouteContext } from '@react-navigation/native';
import { createContext, use, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';

import { PlaceContext } from '@/platform/presentations';
import { bringBack, forgetEntry, noteEntry, type Holder } from '@/utils/unsent';

import { TypedLasts } from './useTyped';

/** Around fields about one record of several on their screen: its identifier. */
export const AboutRecord = createContext('');

/**
 * For a field: what the user had entered when the phone ended the app comes back to it. The function that is given back
 * is told before each change of the user's. What stands in a modal is about something that was tapped before, and ends
 * with the app.
 */
export function useNoteEntry(holder: Holder, name: string, value: unknown) {
  const route = use(NavigationRouteContext);
  const lasts = use(TypedLasts);
  const as = use(AboutRecord) + name;
  const isKept = use(PlaceContext) === '';
  const routeKey = isKept ? route?.key : undefined;
  const take = useEffectEvent(() => routeKey && route && bringBack(route, { holder, name, as }));
  // The record that the user has changed may come later than the field.
  // oxlint-disable-next-line react/exhaustive-effect-dependencies -- each of them may be what it waits for
  useEffect(() => void take(), [routeKey, as, value]);
  useEffect(() => {
    if (routeKey && !lasts) return () => forgetEntry(routeKey, { holder, name, as });
  }, [routeKey, lasts, holder, name, as]);
  return () => {
    if (routeKey) noteEntry(routeKey, { holder, name, as });
  };
}

/** For entries that a screen holds by itself: they come back like those of a form, under a name of their own. */
export function useNoteEntries<Value>(name: string, value: Value, setValue: (value: Value) => void) {
  const latest = useRef({ value, setValue });
  useLayoutEffect(() => {
    latest.current = { value, setValue };
  });
  const [holder] = useState<Holder>(() => ({
    getValues: () => latest.current.value,
    setValue: (_name, kept) => latest.current.setValue(kept as Value),
    isSure: true,
  }));
  const note = useEffectEvent(useNoteEntry(holder, name, value));
  // oxlint-disable-next-line react/exhaustive-effect-dependencies -- under another name they are other entries
  useEffect(() => note(), [name]);
}

/** What a photo is for: a file's label and the screen and record that it belongs to. */
export function usePurpose(label = '') {
  const route = use(NavigationRouteContext);
  return JSON.stringify([route?.name, route?.params, use(AboutRecord), label]);
}
