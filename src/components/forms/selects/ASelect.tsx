import type { FieldValues } from 'react-hook-form';

import type { RowOf } from '@/graphql/builder';
import { getValForKey } from '@/utils/string';

import { Picker } from '../picker/Picker';
import { getLabel, type ListQuery, type PickerSettings } from '../picker/settings';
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
  const { Binding } = control;
  const { disp, dispKey, separator, itemKey, saveItem } = settings;
  const valueOf = (row: Row) => {
    const text = getLabel(row, disp ?? dispKey, separator);
    return saveItem ? { ...row, __label: text } : { value: getValForKey(row, itemKey), label: text };
  };

  return (
    <Binding
      control={control}
      name={name}
      rules={requiredRule(required, label)}
      defaultValue={defaultValue}
      render={({ field, fieldState }) => (
        <Picker<Row>
          error={fieldState.error?.message ?? errorMessage ?? ''}
          props={{
            ...settings,
            name,
            label,
            value: field.value,
            onFormChange: (row: Row | undefined) => {
              field.onChange(row ? valueOf(row) : undefined);
              field.onBlur();
              onChange?.(row);
            },
          }}
        />
      )}
    />
  );
}
