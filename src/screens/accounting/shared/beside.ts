import { useEffect, useEffectEvent, useState, useSyncExternalStore } from 'react';

import { useNoteEntry } from '@/hooks/useKept';
import type { Holder } from '@/utils/unsent';

/** What a form keeps beside its fields, such as its lines. */
export class Beside<Values extends object> implements Holder {
  readonly isSure = true;
  private readonly listeners = new Set<() => void>();

  constructor(public now: Values) {}

  change(changes: Partial<Values>) {
    this.now = { ...this.now, ...changes };
    for (const listener of this.listeners) listener();
  }

  getValues = () => this.now;
  setValue = (_name: string, kept: unknown) => this.change(kept as Values);

  subscribe = (listener: () => void) => {
    this.listeners.add(listener);
    return () => void this.listeners.delete(listener);
  };
}

/**
 * A key in a line does not draw the whole form again: what shows a part of this takes it through `usePart`. Like the
 * fields it comes back, under this name, when the phone has ended the app.
 */
export function useBeside<Values extends object>(name: string, first: () => Values) {
  const [beside] = useState(() => new Beside(first()));
  const note = useEffectEvent(useNoteEntry(beside, name, beside));
  useEffect(() => note(), []);
  return beside;
}

export const usePart = <Values extends object, Part>(
  beside: Beside<Values>,
  part: (now: Values) => Part,
): Part => useSyncExternalStore(beside.subscribe, () => part(beside.now));
