import { createContext, use, useEffect, useEffectEvent, useState } from 'react';
import type { DefaultValues, FieldValues } from 'react-hook-form';

import { usePlatformForm } from '@/components/forms/formState/usePlatformForm';
import { equals } from '@/utils/string';

type Values = Record<string, unknown>;
/** By the step's place in its wizard: what it began with, and what stood in it when it was left. */
export type Entries = Map<number, { began: Values; held: Values }>;

export const EntriesContext = createContext<Entries | undefined>(undefined);

/** What was typed stays, unless an earlier step says otherwise than when the form began. */
const firstValues = (start: Values, left?: { began: Values; held: Values }): Values =>
  left
    ? {
        ...left.held,
        ...Object.fromEntries(
          Object.entries(start).filter(([name, value]) => !equals(value, left.began[name])),
        ),
      }
    : start;

/**
 * `usePlatformForm` for a wizard's step that begins with earlier answers. When one of these is corrected the step is
 * built anew: then it takes over the correction, and `first` and the fields hold all else as it was left.
 */
export function useCustomerForm<V extends FieldValues>(
  step: { getCurrentStep: () => number },
  start: () => DefaultValues<V>,
) {
  const entries = use(EntriesContext);
  const [at] = useState(step.getCurrentStep);
  const [began] = useState<Values>(start);
  const form = usePlatformForm<V>({ mode: 'all', defaultValues: began as DefaultValues<V> });
  const [first] = useState(() => {
    const left = entries?.get(at);
    if (left) form.reset(firstValues(began, left) as V, { keepDefaultValues: true });
    // What came back with the app has been left, too, before its step is shown.
    else entries?.set(at, { began, held: form.getValues() });
    return form.getValues() as DefaultValues<V>;
  });

  const keep = useEffectEvent(() => void entries?.set(at, { began, held: form.getValues() }));
  // Runs when the step goes out of sight.
  useEffect(() => () => keep(), []);
  return { ...form, first };
}
