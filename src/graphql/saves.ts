import { noteEntries } from '@/entries/unsent';

let saves = 0;

/**
 * Notes that what the screens show may be out of date: after every mutation, also one without an answer, and after a
 * question for a record that is gone.
 */
export function noteSave() {
  saves += 1;
  noteEntries();
}

/** How often that was: whoever remembers it can tell whether anything changed since. */
export const savesSoFar = () => saves;
