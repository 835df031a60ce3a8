import { useCallback, useEffect, useRef } from 'react';
import type { FieldPath, FieldValues } from 'react-hook-form';

import type { FormControl } from '@/components/forms/formState/types';
import { equals } from '@/utils/string';

type Stored<V extends FieldValues> = Partial<Record<FieldPath<V>, unknown>>;

/**
 * Shows what the server holds in a form whose choices save themselves. Without `defaultValues` it brings none of them back
 * when the phone has ended the app: the record tells what is stored. After a reload a choice follows it, unless another one is
 * on its way. `restore(name)` takes back one that was refused; `restore(name, saved)` shows it in the words that are stored,
 * once the record has them.
 */
export function useStoredValues<V extends FieldValues>(control: FormControl<V>, stored: Stored<V>) {
  const shown = useRef<Stored<V>>({});
  const latest = useRef(stored);
  const set = useCallback(
    (name: FieldPath<V>, saved?: unknown) => {
      const value = latest.current[name] as never;
      if (saved !== undefined && !equals(value, { value: saved, label: saved })) return;
      control.setValue(name, value);
      shown.current = { ...shown.current, [name]: value };
    },
    [control],
  );

  useEffect(() => {
    latest.current = stored;
    for (const name of Object.keys(stored) as FieldPath<V>[]) {
      const before: unknown = shown.current[name];
      if (equals(before, stored[name]) && name in shown.current) continue;
      if (equals(control.getValues(name) ?? '', before ?? '')) set(name);
      else shown.current = { ...shown.current, [name]: stored[name] };
    }
  });

  return set;
}
