import { NavigationRouteContext } from '@react-navigation/native';
import { use, useEffect, useEffectEvent } from 'react';

import { PlaceContext } from '@/platform/presentations';

/** A box whose text is no number. It stands on a screen, or in a modal above it. */
type Unread = { place: string; show: () => void };

const boxes = new Set<Unread>();

const usePlace = () => `${use(NavigationRouteContext)?.key} ${use(PlaceContext)}`;

/** For a box: while it cannot be read, the main button of its place leads back to it. */
export function useUnread(isUnread: boolean, onShow: () => void) {
  const place = usePlace();
  const show = useEffectEvent(onShow);
  useEffect(() => {
    if (!isUnread) return;
    const box = { place, show: () => show() };
    boxes.add(box);
    return () => void boxes.delete(box);
  }, [isUnread, place]);
}

/**
 * For a main button: runs the action, unless a box beside it holds what nobody can read. Then the cursor goes there,
 * and nothing is sent that the user does not see.
 */
export function useOnceRead() {
  const place = usePlace();
  return <Result>(action: () => Result): Result | undefined => {
    const unread = [...boxes].find((box) => box.place === place);
    if (!unread) return action();
    unread.show();
    return undefined;
  };
}
