import {
  NavigationContext,
  NavigationRouteContext,
  type EventArg,
  type NavigationAction,
} from '@react-navigation/native';
import { use, useEffect, useEffectEvent, useId, useLayoutEffect, useRef } from 'react';

import { Alert } from '@/platform/alert';
import { frontPlace, PlaceContext } from '@/platform/presentations';
import { i18n } from '@/translations';
import { isAlike } from '@/utils/alike';
import { showMessage } from '@/utils/flash';
import { getCurrentRoute } from '@/utils/navigation';
import { STILL_SENDING } from '@/utils/plainWords';
import { isWished } from '@/utils/presses';

import { TypedLasts } from './step';
import { dropTyped, forgetTyped, holdsTyped, noteTyped, type Entry } from './typed';

/** For a choice about a stored record that waits for its button: a user takes it for done. */
export function useNoteDecision(value: unknown, stored: unknown) {
  const routeKey = use(NavigationRouteContext)?.key;
  const field = useId();
  const place = use(PlaceContext);
  const lasts = use(TypedLasts);
  const isOpen = useRef(false);
  useLayoutEffect(() => {
    isOpen.current = !isAlike(value, stored);
  });
  useEffect(() => {
    if (!routeKey) return;
    // It is over when the screen says so: no save carries the name that stands for it.
    const now = () => (isOpen.current ? routeKey : '');
    noteTyped(routeKey, field, { place, lasts, worth: 'decision', before: '', now });
    if (!lasts) return () => forgetTyped(routeKey, field);
  }, [routeKey, field, place, lasts]);
}

/** For what closes a screen whole, with the steps and folds that are out of sight. */
export const everything = () => true;

/** What goes with the sheet, the dialog or the page in front. */
const inFront = () => {
  const front = frontPlace();
  return ({ place, lasts }: Entry) => place === front && !lasts;
};

/** An answer that a screen must not miss, and what its user wants to close meanwhile. */
type Delay = { routeKey?: string; close?: () => unknown };
const delays = new Set<Delay>();
const delayOn = (routeKey?: string) => [...delays].findLast((delay) => delay.routeKey === routeKey);

/**
 * A form that is gone takes over nothing from its record, and nobody who has left is led on to the page to pay on. So what
 * would close it, or its screen, waits until `look` has answered. It closes then if the answer is an empty text. With words
 * to read he stays, and so he does with what became of an order.
 */
export async function delayClosing<Answer>(
  routeKey: string | undefined,
  look: Promise<Answer>,
): Promise<Answer> {
  const delay: Delay = { routeKey };
  delays.add(delay);
  const answer = await look.finally(() => delays.delete(delay));
  // The save goes out first.
  if (!answer) setTimeout(() => delay.close?.());
  return answer;
}

/**
 * For whatever closes something: when its user asks for that, a question comes first if typed texts would be lost. What
 * closes by itself after a save, or holds nothing, closes at once.
 */
export function askFirst(action: () => unknown, closes = inFront(), routeKey = getCurrentRoute()?.key) {
  const delay = delayOn(routeKey);
  if (delay) {
    delay.close = action;
    return showMessage({ message: i18n.t(STILL_SENDING) });
  }
  if (!routeKey || !isWished() || !holdsTyped(routeKey, closes)) return action();
  const discard = () => {
    dropTyped(routeKey, closes);
    action();
  };
  Alert.alert(i18n.t('Discard your changes?'), i18n.t('What you entered has not been saved.'), [
    { text: i18n.t('Cancel'), style: 'cancel' },
    { text: i18n.t('Discard'), style: 'destructive', onPress: discard },
  ]);
}

/** By screen: puts its question behind whatever its content says to being closed. */
const askLast = new Map<string, () => void>();

type Leaving = EventArg<'beforeRemove', true, { action: NavigationAction }>;

/** For a screen that stays, or goes a step back, when it is to be closed: then nobody asks about its texts. */
export function useBeforeLeaving(onLeaving: (event: Leaving) => void) {
  const navigation = use(NavigationContext);
  const routeKey = use(NavigationRouteContext)?.key ?? '';
  const answer = useEffectEvent(onLeaving);
  useEffect(() => {
    const stop = navigation?.addListener('beforeRemove', (event) => answer(event));
    askLast.get(routeKey)?.();
    return stop;
  }, [navigation, routeKey]);
}

/**
 * For the frame around a screen, whatever tap closes it. The key that closes the keyboard is easily pressed once too
 * often. A screen that gives way to another has handed its texts on.
 */
export function useAskFirst() {
  const navigation = use(NavigationContext);
  const routeKey = use(NavigationRouteContext)?.key;
  useEffect(() => {
    if (!navigation || !routeKey) return;
    let isOpen = true;
    let stop = () => {};
    const listen = () => {
      stop();
      stop = navigation.addListener('beforeRemove', (event) => {
        const { action } = event.data;
        const isMeant = isWished() && action.type !== 'REPLACE';
        if (event.defaultPrevented || !isMeant || !(delayOn(routeKey) || holdsTyped(routeKey))) return;
        event.preventDefault();
        askFirst(() => isOpen && navigation.dispatch(action), everything, routeKey);
      });
    };
    listen();
    askLast.set(routeKey, listen);
    return () => {
      isOpen = false;
      stop();
      askLast.delete(routeKey);
      forgetTyped(routeKey);
    };
  }, [navigation, routeKey]);
}
