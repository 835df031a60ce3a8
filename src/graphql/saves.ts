import { noteEntries } from '@/entries/unsent';

type Listener = (askedOn?: string) => void;
const listeners = new Set<Listener>();

/** Tells of each save on which screen it was asked for. */
export function onSave(listener: Listener) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** The screens whose saves follow each other, all for one thing. */
const inSeries = new Set<string | undefined>();

/**
 * Notes that what the screens show may be out of date: after every mutation, also one without an answer, after a
 * question for a record that is gone, and when a notice tells what somebody else has saved.
 */
export function noteSave(askedOn?: string) {
  noteEntries();
  if (!inSeries.has(askedOn)) for (const tell of listeners) tell(askedOn);
}

/** Runs a screen's long series of saves, such as an import. The other screens hear of it once, when it has ended. */
export async function asOne<Result>(askedOn: string | undefined, series: () => Promise<Result>) {
  inSeries.add(askedOn);
  try {
    return await series();
  } finally {
    inSeries.delete(askedOn);
    noteSave(askedOn);
  }
}
