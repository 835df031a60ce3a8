import { useState } from 'react';
import {
  useController,
  useForm,
  type FieldValues,
  type UseFormProps,
  type UseFormReturn,
} from 'react-hook-form';

import { useHoldScreen } from '@/hooks/useHoldScreen';

import type { FieldBinding, FormControl, Rules, Untyped } from './types';

type Props = Omit<Parameters<FieldBinding>[0], 'control'> & { control: PlatformControl<FieldValues> };

function Binding({ control, name, rules, defaultValue, render }: Props) {
  const { valueAsNumber: _number, ...options }: Rules = rules ?? {};
  const { field, fieldState, formState } = useController({
    control: control.form.control,
    name,
    rules: options,
    defaultValue: defaultValue as never,
  });
  const asked = fieldState.isTouched || formState.isSubmitted || control.asked;
  return render({ field, fieldState: { error: asked ? fieldState.error : undefined } });
}

class PlatformControl<V extends FieldValues> implements FormControl<V> {
  readonly __values?: V;
  readonly Binding = Binding as unknown as FieldBinding;
  /** The screen has asked for a check of its own: messages show wherever they are. */
  asked = false;

  constructor(readonly form: UseFormReturn<V>) {}

  setValue: FormControl<V>['setValue'] = (name, value) =>
    this.form.setValue(name, value as never, { shouldDirty: true, shouldValidate: true });

  getValues: FormControl<V>['getValues'] = (name) => this.form.getValues(name);

  trigger: UseFormReturn<V>['trigger'] = (...args) => {
    this.asked = true;
    return this.form.trigger(...args);
  };
}

/**
 * A form that checks its rules before it submits. Its fields take `control` just like those of `useForm`; the
 * library's own control, for its other hooks, is `control.form.control`.
 */
export function usePlatformForm<V extends FieldValues = Untyped>(options?: UseFormProps<V>) {
  useHoldScreen();
  const form = useForm<V>(options);
  const [control] = useState(() => new PlatformControl<V>(form));
  return { ...form, control, trigger: control.trigger };
}
