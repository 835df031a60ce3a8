import type { ReactNode } from 'react';
import type { FieldPath, FieldPathValue, FieldValues } from 'react-hook-form';

import type { FieldRender, FormControl, Rules } from './types';

type Props<V extends FieldValues, N extends FieldPath<V>> = {
  control: FormControl<V>;
  name: N;
  label?: string;
  rules?: Rules;
  defaultValue?: FieldPathValue<V, N> | null;
  render: (field: FieldRender<FieldPathValue<V, N> | undefined>) => ReactNode;
};

/** Binds what `render` draws to one value of a form, of either kind. */
export function Controller<V extends FieldValues, N extends FieldPath<V>>({
  control,
  render,
  ...field
}: Props<V, N>) {
  const { Binding } = control;
  return (
    <Binding
      {...field}
      control={control}
      render={(given) => render(given as FieldRender<FieldPathValue<V, N> | undefined>)}
    />
  );
}
