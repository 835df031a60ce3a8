import { noteEntries } from '@/entries/unsent';

type Listener = (askedOn?: string) => void;
const listeners = new Set<Listener>();

/** Tells of each save on which screen it was asked for. */
export function onSave(listener: Listener) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/**
 * Notes that what the screens show may be out of date: after every mutation, also one without an answer, after a
 * question for a record that is gone, and when a notice tells what somebody else has saved.
 */
export function noteSave(askedOn?: string) {
  noteEntries();
  for (const tell of listeners) tell(askedOn);
}
