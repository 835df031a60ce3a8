/*
 * A success says "saved", and hardly ever what. While the user waits for what he has just tapped, that of an earlier save
 * would be taken for it. So it waits too: what is said of the one in front takes its place, and else it follows.
 */
import { getCurrentRoute } from './navigation';

/** By then the screen has said what became of its save. */
const OWN_WORD = 250;

/** The screens that have sent a save and heard nothing yet, and whether their user waits for that. */
const saving = new Map<string | undefined, () => boolean>();
let waiting: (() => void) | undefined;

function tellWaiting() {
  if (saving.get(getCurrentRoute()?.key)?.()) return;
  waiting?.();
  forgetSuccess();
}

/**
 * A save begins on a screen. `isAwaited` tells whether a tap there is still at work on it: nobody waits for what a screen
 * sends by itself. The function that is given back is told whether the save has succeeded.
 */
export function noteSaveOn(routeKey: string | undefined, isAwaited = () => true) {
  saving.set(routeKey, isAwaited);
  return (isDone: boolean) => {
    saving.delete(routeKey);
    if (!isDone) forgetSuccess();
    if (waiting) setTimeout(tellWaiting, OWN_WORD);
  };
}

/** Something else is said now. */
export function forgetSuccess() {
  waiting = undefined;
}

/** Tells a success, as soon as it can be taken for no other. */
export function tellSuccess(tell: () => void) {
  waiting = tell;
  tellWaiting();
}
