import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { DefaultValues, FieldValues, Path, PathValue } from 'react-hook-form';

import { usePlatformForm } from '@/components/forms/formState/usePlatformForm';
import { usePincode } from '@/hooks/usePincode';
import { equals } from '@/utils/string';

type Values = Record<string, unknown>;

/**
 * `usePlatformForm` for a wizard's step that begins with the answers, and the `place` of its `Pincode`. What was typed stays,
 * unless another step has said otherwise since this one was in sight. The place that is `stored` needs no look-up.
 */
export function useCustomerForm<V extends FieldValues>(
  start: DefaultValues<V>,
  stored?: Parameters<typeof usePincode>[1],
) {
  const [first] = useState(start);
  const form = usePlatformForm<V>({ mode: 'all', defaultValues: first });
  const place = usePincode((form.getValues() as { Pincode?: string }).Pincode, stored);
  const before = useRef<Values>(first);
  const follow = useEffectEvent((isBack: boolean) => {
    const was = before.current;
    before.current = start;
    for (const [name, value] of Object.entries<unknown>(start)) {
      // In sight only the user's account changes, which is no news of what he has typed.
      const isTyped = !isBack && !equals(form.getValues(name as Path<V>), was[name]);
      if (isTyped || equals(value, was[name])) continue;
      form.setValue(name as Path<V>, value as PathValue<V, Path<V>>, { shouldValidate: true });
      if (name === 'Pincode') place.lookUp(String(value));
    }
  });
  // Runs each time the step is shown.
  useEffect(() => follow(true), []);
  useEffect(() => follow(false));
  return { ...form, place };
}
