import type { FieldValues } from 'react-hook-form';

import type { FieldProps } from '../formState/types';
import { FormSelect, type Option } from '../selects/FormSelect';

type Props<V extends FieldValues> = Omit<FieldProps<V>, 'register'> & {
  label?: string;
  options: readonly Option[];
  defaultValue?: unknown;
};

/** A drop-down list without rules and without a hint. */
export function SelectComp<V extends FieldValues>(props: Props<V>) {
  return <FormSelect {...props} placeholder=" " />;
}
