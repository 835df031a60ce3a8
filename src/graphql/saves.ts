let saves = 0;
const listeners = new Set<() => void>();

/**
 * Notes that what the screens show may be out of date: after every mutation, also one without an answer, and after a
 * question for a record that is gone.
 */
export function noteSave() {
  saves += 1;
  for (const listener of listeners) listener();
}

/** How often that was: whoever remembers it can tell whether anything changed since. */
export const savesSoFar = () => saves;

/** The returned function takes the listener off again. */
export function whenSaved(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}
