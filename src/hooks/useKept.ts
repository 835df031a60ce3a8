import { NavigationRouteContext } from '@react-navigation/native';
import { createContext, use, useEffect, useEffectEvent, useId, useLayoutEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';

import { PlaceContext } from '@/platform/presentations';
import { showMessage } from '@/utils/flash';
import { forgetTyped, noteTyped } from '@/utils/typed';
import { enteredIn, noteEntries, restoredWorth, type Piece, type Shelf } from '@/utils/unsent';

import { TypedLasts } from './useTyped';

/** Around fields about one record of several on their screen: its identifier. */
export const AboutRecord = createContext('');

/** Where the forms of a screen, or of a wizard's step, have their slots. */
export const ShelfContext = createContext<{
  shelf?: Shelf;
  /** Draws the screen anew. */ beginAnew?: () => void;
}>({});

/** Around what begins anew with the app, such as a question whose answer the page shows. */
export const noShelf = {};

/** A form's place on its shelf, and what lay there. */
export type Slot<Start> = { name?: string; restored?: Start };

/**
 * For whatever holds a user's entries: a form, a wizard, a screen's own state. If the phone has ended the app over them,
 * `restored` is to stand there first in place of `start`. What stands in a modal is about something that was tapped
 * before, and ends with the app.
 */
export function useSlot<Start extends object>(start: Start | undefined): Slot<Start> {
  const { shelf } = use(ShelfContext);
  const about = use(AboutRecord);
  const isInScreen = use(PlaceContext) === '';
  const [slot] = useState(() => {
    if (!start || !shelf || !isInScreen) return {};
    const name = [about, ...Object.keys(start)].join(' ');
    return { name, restored: shelf.find(name, start) as Start | undefined };
  });
  return slot;
}

/**
 * The other half of `useSlot`: what is to be kept when the app goes to the background. A wizard also tells what was
 * entered in its steps, which last however many of them are out of sight.
 */
export function useKeeping({ name, restored }: Slot<object>, read: () => Piece, inSteps?: () => unknown[]) {
  const { t } = useTranslation();
  const routeKey = use(NavigationRouteContext)?.key;
  const { shelf, beginAnew } = use(ShelfContext);
  const id = useId();
  const lasts = use(TypedLasts) || Boolean(inSteps);

  const drop = useEffectEvent(() => {
    if (!shelf?.isOutdated) return;
    shelf.clear();
    beginAnew?.();
    const message = 'What you entered here was left out: the record has changed since.';
    showMessage({ message: t(message), type: 'warning' });
  });
  // Before anybody has seen a part of what is dropped whole.
  useLayoutEffect(() => drop(), []);

  const readNow = useEffectEvent(read);
  useEffect(() => (name === undefined ? undefined : shelf?.add(name, () => readNow())), [shelf, name]);
  useEffect(noteEntries);
  const entered = useEffectEvent(() => inSteps?.() ?? Object.values(enteredIn(read())));
  // However a value came into the form, it is worth a return. What has returned is worth as much as before.
  useEffect(() => {
    if (name === undefined || !routeKey) return;
    const worth = restored ? restoredWorth(routeKey) : 'return';
    noteTyped(routeKey, id, { place: '', lasts, worth, before: [], now: () => entered() });
    if (!lasts) return () => forgetTyped(routeKey, id);
  }, [name, restored, routeKey, id, lasts]);
}

/** `useState` for entries that no form holds. All of a screen stand in one object, with what they are about. */
export function useKept<Entries extends object>(first: () => Entries) {
  const [start] = useState(first);
  const slot = useSlot(start);
  const [entries, setEntries] = useState(slot.restored ?? start);
  useKeeping(slot, () => ({ before: start, now: entries }));
  return [entries, setEntries] as const;
}

/** What a photo is for: a file's label and the screen and record that it belongs to. */
export function usePurpose(label = '') {
  const route = use(NavigationRouteContext);
  return JSON.stringify([route?.name, route?.params, use(AboutRecord), label]);
}
