import { NavigationRouteContext } from '@react-navigation/native';
import { createContext, use, useEffect, useEffectEvent, useId, useState } from 'react';

import { PlaceContext } from '@/platform/presentations';

import { TypedLasts } from './step';
import { forgetTyped, noteTyped } from './typed';
import { enteredIn, noteEntries, wasLoss, type Piece, type Shelf } from './unsent';
import { useStayOffline } from './useStayOffline';

/** Around fields about one record of several on their screen: its identifier. */
export const AboutRecord = createContext('');

/** Where the forms of a screen, or of a wizard's step, have their slots. */
export const ShelfContext = createContext<Shelf | undefined>(undefined);

/**
 * A form's place on its shelf, and what lay there: `before` is what it is to take for its record's, and `known` the record as
 * its user has last seen it.
 */
export type Slot<Start> = { name?: string; before?: Start; restored?: Start; known?: object };

/**
 * For whatever holds more than its fields show: a form, a wizard, a screen's own state. If the phone has ended the app over
 * them, `restored` is to stand there first in place of `start`. What stands in a modal is about something that was tapped
 * before, and ends with the app.
 */
export function useSlot<Start extends object>(start: Start | undefined): Slot<Start> {
  const shelf = use(ShelfContext);
  const about = use(AboutRecord);
  const isInScreen = use(PlaceContext) === '';
  const [slot] = useState(() => {
    if (!start || !shelf || !isInScreen) return {};
    const name = [about, ...Object.keys(start)].join(' ');
    const { before, now } = shelf.find(name, start as Record<string, unknown>) ?? {};
    const known = shelf.knownIn(name);
    return { name, before: before as Start | undefined, restored: now as Start | undefined, known };
  });
  return slot;
}

type Manner = {
  /** What was entered, where the piece does not tell it: a wizard's steps last, however many of them are out of sight. */
  entered?: () => unknown[];
  /** It is about a stored record: a user takes what he has changed for done. */
  corrects?: boolean;
};

/** The other half of `useSlot`: what is to be kept when the app goes to the background. */
export function useKeeping(
  { name, restored }: Slot<object>,
  read: () => Piece,
  { entered, corrects = false }: Manner = {},
) {
  const routeKey = use(NavigationRouteContext)?.key;
  const place = use(PlaceContext);
  const shelf = use(ShelfContext);
  const id = useId();
  const lasts = use(TypedLasts) || Boolean(entered);

  const readNow = useEffectEvent(read);
  useEffect(() => (name === undefined ? undefined : shelf?.add(name, () => readNow())), [shelf, name]);
  useEffect(noteEntries);
  const enteredNow = useEffectEvent(() => entered?.() ?? Object.values(enteredIn(read())));
  // However a value came into the form, it is worth a return. What has returned is worth as much as before, also where its
  // fields are out of sight.
  useEffect(() => {
    if (!routeKey || (name === undefined && !corrects)) return;
    const worth = corrects || (restored && wasLoss(routeKey)) ? 'decision' : restored ? 'text' : 'return';
    noteTyped(routeKey, id, { place, lasts, worth, isForm: true, before: [], now: () => enteredNow() });
    if (!lasts) return () => forgetTyped(routeKey, id);
  }, [name, restored, corrects, routeKey, place, id, lasts]);
}

/**
 * For which page of a screen is open: it comes back with what was entered there, and is no entry itself. Nor does it keep its
 * screen when the network goes.
 */
export const whereabouts: Manner = { entered: () => [] };

/**
 * `useState` for what a user enters and no form holds. All of a screen stand in one object, with what they are about.
 */
export function useKept<Entries extends object>(first: () => Entries, manner?: Manner) {
  const [start] = useState(first);
  const slot = useSlot(start);
  const [entries, setEntries] = useState(slot.restored ?? start);
  useKeeping(slot, () => ({ before: start, now: entries }), manner);
  useStayOffline(manner !== whereabouts);
  return [entries, setEntries] as const;
}

/** What a photo is for: a file's label and the screen and record that it belongs to. */
export function usePurpose(label = '') {
  const route = use(NavigationRouteContext);
  return JSON.stringify([route?.name, route?.params, use(AboutRecord), label]);
}
