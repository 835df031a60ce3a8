import { NavigationRouteContext } from '@react-navigation/native';
import { use, useEffect, useEffectEvent } from 'react';

import { PlaceContext } from '@/platform/presentations';

import { besideUser, workBeside, type Spot } from './resting';
import { askFirst } from './useTyped';

/** A box whose text is no number. */
type Unread = Spot & { show: () => void };

const boxes = new Set<Unread>();

/** For a box: while it cannot be read, whoever wants to go on is led back to it. */
export function useUnread(isUnread: boolean, onShow: () => void) {
  const routeKey = use(NavigationRouteContext)?.key;
  const place = use(PlaceContext);
  const show = useEffectEvent(onShow);
  useEffect(() => {
    if (!isUnread) return;
    const box = { routeKey, place, show: () => show() };
    boxes.add(box);
    return () => void boxes.delete(box);
  }, [isUnread, routeKey, place]);
}

/**
 * Runs what takes the entries in front of the user, unless a box there holds what nobody can read. Then the cursor goes
 * there, and nothing is used that the user does not see. While it saves, the fields rest. Every form submits through it.
 */
export function onceRead<Result>(action: () => Result): Result | undefined {
  const unread = [...boxes].find(besideUser());
  if (!unread) return workBeside(action);
  unread.show();
  return undefined;
}

/**
 * What a button with words does about the entries beside it, whether or not a form holds them: "Cancel" gives them up,
 * the lesser of two buttons leaves them alone, any other goes on with them.
 */
export function withEntries(text: string | undefined, action: () => unknown, isLesser = false) {
  if (text === 'Cancel') return () => askFirst(action);
  return isLesser ? action : () => onceRead(action);
}
