import { createContext, use, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import type { DefaultValues, FieldValues } from 'react-hook-form';

import { usePlatformForm } from '@/components/forms/formState/usePlatformForm';
import { equals } from '@/utils/string';

type Values = Record<string, unknown>;
/** By the step's place in its wizard: what the answers said when it was left, and what stood in it. */
export type Entries = Map<number, { before: Values; now: Values }>;

export const EntriesContext = createContext<Entries | undefined>(undefined);

/** What was typed stays, unless an earlier step has said otherwise since. */
const firstValues = (start: Values, left?: { before: Values; now: Values }): Values =>
  left
    ? {
        ...left.now,
        ...Object.fromEntries(
          Object.entries(start).filter(([name, value]) => !equals(value, left.before[name])),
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
  const [before] = useState<Values>(start);
  const form = usePlatformForm<V>({ mode: 'all', defaultValues: before as DefaultValues<V> });
  const [first] = useState(() => {
    const left = entries?.get(at);
    if (left) form.reset(firstValues(before, left) as V, { keepDefaultValues: true });
    // What came back with the app has been left, too, before its step is shown.
    else entries?.set(at, { before, now: form.getValues() });
    return form.getValues() as DefaultValues<V>;
  });

  // Whoever comes back to an earlier step passes this one: by then the answers hold what it has handed on.
  const told = useRef(before);
  useLayoutEffect(() => {
    told.current = start();
  });
  const keep = useEffectEvent(() => void entries?.set(at, { before: told.current, now: form.getValues() }));
  // Runs when the step goes out of sight.
  useEffect(() => () => keep(), []);
  return { ...form, first };
}
