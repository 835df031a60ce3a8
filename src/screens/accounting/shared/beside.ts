import { useState, useSyncExternalStore } from 'react';

import { useFrame, useKeeping } from '@/hooks/useKept';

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
 * fields it comes back when the phone has ended the app.
 */
export function useBeside<Values extends object>(first: () => Values) {
  const [began] = useState(first);
  const frame = useFrame(began);
  const [beside] = useState(() => new Beside(frame.kept ?? began));
  useKeeping(frame, () => ({ began, held: beside.now }));
  return beside;
}

export const usePart = <Values extends object, Part>(
  beside: Beside<Values>,
  part: (now: Values) => Part,
): Part => useSyncExternalStore(beside.subscribe, () => part(beside.now));
