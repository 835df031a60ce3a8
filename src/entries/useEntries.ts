import { useCallback, useEffect, useRef, useState, useSyncExternalStore, type SetStateAction } from 'react';

import { equals } from '@/utils/string';

import { Clashes } from './clashes';
import { useKeeping, useSlot } from './useKept';
import { useStayOffline } from './useStayOffline';
import type { Wording } from './wording';

/**
 * What stands in a form once its record is a newer one: the user's own entries, and the newer ones for all else. A list is one
 * entry: nobody knows which of its lines is which once some were added or removed.
 */
export function withNewer<Entries extends object>(now: Entries, before: Entries, newer: Entries): Entries {
  const names = Object.keys(newer) as (keyof Entries)[];
  const values = names.map((name) => [name, equals(now[name], before[name]) ? newer[name] : now[name]]);
  return { ...now, ...(Object.fromEntries(values) as Entries) };
}

/** What stands in a form, or beside its fields, such as its lines. */
export class EntryStore<Entries extends object> {
  private readonly listeners = new Set<() => void>();
  readonly clashes: Clashes;

  constructor(
    /** As the record has it. */
    public before: Entries,
    public now = before,
    known?: object,
  ) {
    this.clashes = new Clashes(this.piece, known);
  }

  piece = () => ({ before: this.before, now: this.now });

  private set(now: Entries, before: Entries) {
    this.now = now;
    this.before = before;
    for (const listener of this.listeners) listener();
  }

  enter = (now: Entries) => {
    const changed = Object.entries(now).filter(([name, value]) => value !== this.now[name as keyof Entries]);
    for (const [name] of changed) this.clashes.entered.add(name);
    this.set(now, this.before);
  };
  change = (changes: Partial<Entries>) => this.enter({ ...this.now, ...changes });

  /** What stands in the form is its record from now on. */
  settle = () => {
    this.clashes.entered.clear();
    this.set(this.now, this.now);
  };

  takeOver = (newer: Entries) => {
    const own = Object.entries(this.now).filter(([name]) => this.clashes.entered.has(name));
    this.set({ ...withNewer(this.now, this.before, newer), ...Object.fromEntries(own) }, newer);
  };

  subscribe = (listener: () => void) => {
    this.listeners.add(listener);
    return () => void this.listeners.delete(listener);
  };
}

/** How the entries read whose field is called otherwise than they are, or which are no plain texts, numbers or dates. */
type Wordings<Entries> = { [Name in keyof Entries]?: Wording<Entries[Name]> };

/**
 * Entries of which a key does not draw the whole form again: what shows a part of them takes it through `usePart`. They follow
 * a newer record, and come back when the phone has ended the app. With `corrects`, a change of them is a change of a stored
 * record, and not given up without a question.
 */
export function useEntryStore<Entries extends object>(
  start: Entries,
  wordings: Wordings<Entries> = {},
  corrects = false,
) {
  const slot = useSlot(start);
  const [store] = useState(() => new EntryStore(slot.before ?? start, slot.restored, slot.known));
  const standing = useRef(start);
  useEffect(() => {
    if (!equals(start, standing.current)) store.takeOver(start);
    standing.current = start;
    for (const [name, wording] of Object.entries<Wording | undefined>(wordings))
      if (wording) store.clashes.wordings.set(name, wording);
    store.clashes.look();
  });
  useKeeping(slot, store.piece, { corrects });
  useStayOffline();
  return store;
}

export const usePart = <Entries extends object, Part>(
  store: EntryStore<Entries>,
  part: (now: Entries) => Part,
): Part => useSyncExternalStore(store.subscribe, () => part(store.now));

/**
 * The entries of a form that begin as a stored record has them: `const [entries, setEntries, form, stored] = useEntries(…)`,
 * with `form` for `useCorrection`. What the user has left alone is taken over from a newer record.
 */
export function useEntries<Stored, Entries extends object>(
  record: Stored,
  entriesOf: (record: Stored) => Entries,
  wordings?: Wordings<Entries>,
) {
  const [start, setStart] = useState(() => ({ record, entries: entriesOf(record) }));
  if (start.record !== record) setStart({ record, entries: entriesOf(record) });
  const form = useEntryStore(start.entries, wordings, Boolean(record));
  const entries = usePart(form, (now) => now);
  const stored = useSyncExternalStore(form.subscribe, () => form.before);
  const setEntries = useCallback(
    (next: SetStateAction<Entries>) => form.enter(typeof next === 'function' ? next(form.now) : next),
    [form],
  );
  return [entries, setEntries, form, stored] as const;
}
