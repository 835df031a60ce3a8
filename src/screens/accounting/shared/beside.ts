import { useEffect, useRef, useState, useSyncExternalStore } from 'react';

import { useKeeping, useSlot } from '@/hooks/useKept';
import { withNewer } from '@/hooks/useNewest';
import { equals } from '@/utils/string';

/** What a form keeps beside its fields, such as its lines. */
export class Beside<Values extends object> {
  private readonly listeners = new Set<() => void>();

  constructor(public now: Values) {}

  change(changes: Partial<Values>) {
    this.now = { ...this.now, ...changes };
    for (const listener of this.listeners) listener();
  }

  subscribe = (listener: () => void) => {
    this.listeners.add(listener);
    return () => void this.listeners.delete(listener);
  };
}

/**
 * A key in a line does not draw the whole form again: what shows a part of this takes it through `usePart`. Like the
 * fields it follows a newer record, and comes back when the phone has ended the app.
 */
export function useBeside<Values extends object>(start: Values) {
  const slot = useSlot(start);
  const [beside] = useState(() => new Beside(slot.restored ?? start));
  const before = useRef(start);
  useEffect(() => {
    if (equals(start, before.current)) return;
    beside.change(withNewer(beside.now, before.current, start));
    before.current = start;
  });
  useKeeping(slot, () => ({ before: before.current, now: beside.now }));
  return beside;
}

export const usePart = <Values extends object, Part>(
  beside: Beside<Values>,
  part: (now: Values) => Part,
): Part => useSyncExternalStore(beside.subscribe, () => part(beside.now));
