import { createContext, use, useId, useLayoutEffect, useState, useSyncExternalStore } from 'react';
import { AppState, Platform } from 'react-native';

/**
 * What opens over the screens: the app's modals and the phone's own sheets. An iPhone refuses one while another
 * stands or closes at the same place, and tells nobody. So each waits here for its turn. Android stacks them. The
 * browser is as strict as an iPhone: a walk then shows what would never open there.
 */
type Turn = {
  /** A sheet of the phone has none. */
  id: string;
  /** The modal in which it opens; the app itself has no name. */
  place: string;
  come: () => void;
  open?: boolean;
  leaving?: boolean;
};
type Motion = 'none' | 'fade' | 'slide';

const isIphone = Platform.OS === 'ios';
/** Milliseconds until a closed modal is gone. */
const closing: Record<Motion, number> = isIphone
  ? { none: 60, fade: 400, slide: 550 }
  : { none: 0, fade: 0, slide: 0 };

let turns: Turn[] = [];
/** How many layers lie over everything, such as the app's lock. Nothing opens above them. */
let covers = 0;
const listeners = new Set<() => void>();

function change(next: Turn[]) {
  turns = next;
  const taken = new Set<string>();
  for (const turn of turns) {
    const isFree = Platform.OS === 'android' || !taken.has(turn.place);
    taken.add(turn.place);
    if (turn.open || covers || !isFree) continue;
    turn.open = true;
    turn.come();
  }
  listeners.forEach((listener) => listener());
}

function queue(turn: Turn) {
  change([...turns, turn]);
  /** It closes. The next one's turn comes once the phone is done with that. */
  return (motion: Motion) => {
    const isOpen = turn.open;
    const remove = () => change(turns.filter((other) => other !== turn));
    turn.leaving = true;
    if (!isOpen || !closing[motion]) return remove();
    change(turns);
    setTimeout(remove, closing[motion]);
  };
}

/** The modal around a piece of the app. */
export const PlaceContext = createContext('');

/** Whether a modal that wants to be seen may be. `leaving` says that it still slides out. */
export function useTurn(wanted: boolean, motion: Motion, leaving: boolean) {
  const id = useId();
  const place = use(PlaceContext);
  const [isOpen, setOpen] = useState(false);
  useLayoutEffect(() => {
    if (!wanted) return;
    const end = queue({ id, place, come: () => setOpen(true) });
    return () => {
      setOpen(false);
      end(motion);
    };
  }, [wanted, id, place, motion]);
  useLayoutEffect(() => {
    const turn = turns.findLast((other) => other.id === id);
    if (!turn || Boolean(turn.leaving) === leaving) return;
    turn.leaving = leaving;
    change(turns);
  }, [id, leaving]);
  return { id, isOpen: wanted && isOpen };
}

const standing = ({ open, leaving }: Turn) => Boolean(open && !leaving);

/** The newest open modal, or the app itself: there the keyboard belongs, and there messages are seen. */
export const frontPlace = () => turns.findLast((turn) => turn.id && standing(turn))?.id ?? '';

/** An iPhone tells before the keyboard moves, so that what makes room moves with it. */
export const keyboardEvents = isIphone
  ? ({ shows: 'keyboardWillShow', hides: 'keyboardWillHide' } as const)
  : ({ shows: 'keyboardDidShow', hides: 'keyboardDidHide' } as const);

export function useIsFront(place: string) {
  return useSyncExternalStore(subscribe, () => frontPlace() === place);
}

function subscribe(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** Android opens nothing for an app that lies behind, and calls that cancelled: a long download may end there. */
const whenBack = () =>
  new Promise<void>((resolve) => {
    const watch = AppState.addEventListener('change', (state) => {
      if (state !== 'active') return;
      watch.remove();
      resolve();
    });
  });

/** Until a finger reaches the app again: an iPhone that asks whether it shall call is in front once more before it does. */
let isOut = false;

/** Whether the app has sent its user to another one, or to a sheet that lies over it. */
export const isSentOut = () => isOut || turns.some(({ id, open }) => !id && open);

/** For whatever opens another app, such as the camera, a call or a chat: its user comes back to the same screen. */
export async function sendOut<Result>(open: () => Result | Promise<Result>): Promise<Result> {
  isOut = true;
  try {
    return await open();
  } catch (error) {
    // The other app is not there: he stays, and may be done with this screen when he leaves.
    isOut = false;
    throw error;
  }
}

/** Opens a sheet of the phone's own: its share sheet, composer or file chooser. */
export async function present<Result>(open: () => Promise<Result>): Promise<Result> {
  const isAway = Platform.OS === 'android' && AppState.currentState === 'background';
  if (isAway) await whenBack();
  else if (!isIphone) return sendOut(open);
  // The tap that asked for it may have closed a modal, which is known once that is drawn. So is the app's lock.
  await new Promise((resolve) => setTimeout(resolve, isAway ? 300 : 50));
  const above = (place: string): string => {
    const next = turns.find((turn) => turn.id && turn.place === place && standing(turn));
    return next ? above(next.id) : place;
  };
  let end: ReturnType<typeof queue> | undefined;
  await new Promise<void>((come) => {
    end = queue({ id: '', place: above(''), come });
  });
  try {
    return await open();
  } finally {
    end?.('slide');
  }
}

/** A finger has reached the app: neither another one nor a sheet of the phone lies over it, whether or not that has answered. */
export function noteTouch() {
  isOut = false;
  if (turns.some(({ id, open }) => !id && open)) change(turns.filter(({ id, open }) => id || !open));
}

/** For a layer over everything: while it is drawn, nothing opens above it. */
export function useCover() {
  useLayoutEffect(() => {
    covers += 1;
    return () => {
      covers -= 1;
      change(turns);
      if (covers) return;
      const due = [...waiting];
      waiting.clear();
      due.forEach((open) => open());
    };
  }, []);
}

const waiting = new Set<() => void>();

export const isCovered = () => covers > 0;

/** For what needs no turn, such as the phone's own dialogs: at once, or when no layer lies over everything any more. */
export function whenUncovered(open: () => void) {
  if (isCovered()) waiting.add(open);
  else open();
}
