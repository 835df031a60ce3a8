import type { FieldValues } from 'react-hook-form';

import type { RowOf } from '@/graphql/builder';

import type { ListQuery, PickerSettings } from '../picker/settings';
import { BoundPicker } from './BoundPicker';
import { requiredRule, type SelectFieldProps } from './common';

type Props<V extends FieldValues, Data, Row> = SelectFieldProps<V> &
  Omit<
    PickerSettings<NoInfer<Row>>,
    'query' | 'options' | 'value' | 'multi' | 'onFormChange' | 'name' | 'defaultValue'
  > & {
    query?: ListQuery<Data>;
    options?: readonly Row[];
    defaultValue?: readonly Partial<Row>[];
    /** Called with the whole new list. */
    onChange?: (rows: Row[]) => void;
  };

/** Several choices from the server's records or from fixed ones. The form holds the list of chosen records. */
export function MultiSelect<V extends FieldValues, Data, Row = RowOf<Data>>({
  control,
  name,
  label = name,
  required,
  errorMessage,
  defaultValue,
  onChange,
  ...settings
}: Props<V, Data, Row>) {
  return (
    <BoundPicker
      control={control}
      name={name}
      register={requiredRule(required, label)}
      defaultValue={defaultValue}
      errorMessage={errorMessage}
      settings={{ ...settings, label, multi: true }}
      toValue={(rows: Row[]) => rows}
      onChange={onChange}
    />
  );
}
