import type { FieldValues } from 'react-hook-form';

import type { RowOf } from '@/graphql/builder';
import { getValForKey } from '@/utils/string';

import { getLabel, type ListQuery, type PickerSettings } from '../picker/settings';
import { BoundPicker } from './BoundPicker';
import { requiredRule, type SelectFieldProps } from './common';

type Props<V extends FieldValues, Data, Row> = SelectFieldProps<V> &
  Omit<PickerSettings<NoInfer<Row>>, 'query' | 'options' | 'value' | 'multi' | 'onFormChange' | 'name'> & {
    query?: ListQuery<Data>;
    options?: readonly Row[];
    /** Called with the chosen record after the form has it, with nothing when the choice was cleared. */
    onChange?: (row: Row | undefined) => void;
  };

/**
 * One choice from the server's records or from fixed ones. The form holds `{ value, label }`, or with `saveItem` the
 * record and its `__label`.
 */
export function ASelect<V extends FieldValues, Data, Row = RowOf<Data>>({
  control,
  name,
  label = '',
  required,
  errorMessage,
  defaultValue,
  onChange,
  ...settings
}: Props<V, Data, Row>) {
  const { disp, dispKey, separator, itemKey, saveItem } = settings;
  const valueOf = (row: Row) => {
    const text = getLabel(row, disp ?? dispKey, separator);
    return saveItem ? { ...row, __label: text } : { value: getValForKey(row, itemKey), label: text };
  };
  return (
    <BoundPicker
      control={control}
      name={name}
      register={requiredRule(required, label)}
      defaultValue={defaultValue}
      errorMessage={errorMessage}
      settings={{ ...settings, label }}
      toValue={(row: Row | undefined) => (row ? valueOf(row) : undefined)}
      onChange={onChange}
    />
  );
}
