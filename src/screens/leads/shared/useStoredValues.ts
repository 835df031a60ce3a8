import { useCallback, useEffect, useRef } from 'react';
import type { FieldPath, FieldValues } from 'react-hook-form';

import type { FormControl } from '@/components/forms/formState/types';
import { equals } from '@/utils/string';

type Stored<V extends FieldValues> = Partial<Record<FieldPath<V>, unknown>>;

/**
 * Shows what the server holds in a form whose choices save themselves. Without `defaultValues` it brings none of them back
 * when the phone has ended the app: the record tells what is stored. `keep(name, saving)` tells that a field's choice is on its
 * way: it stands there until its save has ended, whatever became of those before it. One that was refused gives way to the
 * record.
 */
export function useStoredValues<V extends FieldValues>(control: FormControl<V>, stored: Stored<V>) {
  const shown = useRef<Stored<V>>({});
  const latest = useRef(stored);
  /** The save of each field's newest choice. */
  const underway = useRef(new Map<FieldPath<V>, unknown>());

  const show = useCallback(
    (name: FieldPath<V>) => {
      const value = latest.current[name];
      control.setValue(name, value as never);
      shown.current = { ...shown.current, [name]: value };
    },
    [control],
  );
  const follow = useCallback(
    (name: FieldPath<V>) => {
      const isShown = name in shown.current && equals(shown.current[name], latest.current[name]);
      if (!isShown && !underway.current.has(name)) show(name);
    },
    [show],
  );
  useEffect(() => {
    latest.current = stored;
    for (const name of Object.keys(stored) as FieldPath<V>[]) follow(name);
  });

  return async (name: FieldPath<V>, saving: Promise<boolean>) => {
    underway.current.set(name, saving);
    const isSaved = await saving;
    if (underway.current.get(name) !== saving) return;
    underway.current.delete(name);
    if (isSaved) follow(name);
    else show(name);
  };
}
