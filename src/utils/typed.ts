/** By the field's identifier. */
type Texts = Map<string, { length: number; at: number }>;

/** A longer text is not typed again in passing, nor are two of any length. */
const SHORT = 20;

const screens = new Map<string, Texts>();
/** Counts the changes of all texts. */
let clock = 0;
/** What was typed up to then has been sent. */
let sentAt = 0;
let sending = 0;

/** A field holds another text, or a file that was chosen for it. */
export function noteTyped(routeKey: string, field: string, entry: string | object) {
  const texts = screens.get(routeKey) ?? new Map<string, never>();
  texts.set(field, { length: typeof entry === 'string' ? entry.trim().length : Infinity, at: ++clock });
  screens.set(routeKey, texts);
}

/** Forgets what one field holds, or the whole screen. */
export function forgetTyped(routeKey: string, field?: string) {
  if (field === undefined) screens.delete(routeKey);
  else screens.get(routeKey)?.delete(field);
}

/** A mutation goes out. The function that is given back is told whether the server has taken it, or may have. */
export function noteSending() {
  const from = clock;
  sending += 1;
  return (isTaken: boolean) => {
    sending -= 1;
    if (isTaken) sentAt = Math.max(sentAt, from);
  };
}

/**
 * Whether a screen holds texts that were not sent and take a while to be typed again. What is on its way counts as
 * sent, unless it is known to be refused.
 */
export function holdsTyped(routeKey: string, isRefused = false): boolean {
  const texts = [...(screens.get(routeKey)?.values() ?? [])].filter(
    ({ length, at }) => length > 0 && at > sentAt,
  );
  return (isRefused || !sending) && (texts.length > 1 || texts.some(({ length }) => length > SHORT));
}

/** Whether any open screen does. */
export const isAnythingTyped = () => [...screens.keys()].some((routeKey) => holdsTyped(routeKey));

let isBack = false;

/** Carries out an arrow, a home button or the phone's back button: a screen with typed texts asks before it closes. */
export function goingBack<Result>(action: () => Result): Result {
  isBack = true;
  try {
    return action();
  } finally {
    isBack = false;
  }
}

export const isGoingBack = () => isBack;
