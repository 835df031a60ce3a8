/*
 * A success says "saved", and hardly ever what. While something is being saved in front of its user, that of an earlier
 * save would be taken for it. So it waits: what is said of the one in front takes its place, and else it follows.
 */
import { getCurrentRoute } from './navigation';

/** By then the screen has said what became of its save. */
const OWN_WORD = 250;

/** The screens on which a save is on its way, once for each. */
let saving: { routeKey?: string }[] = [];
let waiting: (() => void) | undefined;

const isSavingInFront = () => saving.some(({ routeKey }) => routeKey === getCurrentRoute()?.key);

function tellWaiting() {
  if (!isSavingInFront()) waiting?.();
}

/** A save begins on a screen. The function that is given back is told whether it has succeeded. */
export function noteSaveOn(routeKey: string | undefined) {
  const own = { routeKey };
  saving = [...saving, own];
  return (isDone: boolean) => {
    saving = saving.filter((other) => other !== own);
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
  forgetSuccess();
  if (!isSavingInFront()) return tell();
  waiting = () => {
    forgetSuccess();
    tell();
  };
}
