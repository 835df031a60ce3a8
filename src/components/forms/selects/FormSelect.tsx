import type { FieldValues } from 'react-hook-form';

import type { PickerSettings } from '../picker/settings';
import { BoundPicker } from './BoundPicker';
import { requiredRule, type SelectFieldProps } from './common';

export type Option = { label: string; value: unknown };

type Props<V extends FieldValues, Item extends Option> = SelectFieldProps<V> &
  Omit<
    PickerSettings,
    'query' | 'options' | 'itemKey' | 'type' | 'newScreen' | 'multi' | 'value' | 'onFormChange' | 'name'
  > & {
    options: readonly Item[];
    onChange?: (value: Item['value'] | undefined) => void;
    onSave?: (value: Item['value'] | undefined) => void;
    /** Gets the whole option. */
    Customchange?: (option: Item) => void;
  };

/** One of a few fixed choices, listed in place. The form holds the option's `value`. */
export function FormSelect<V extends FieldValues, Item extends Option>({
  control,
  name,
  label = '',
  required,
  errorMessage,
  defaultValue,
  options,
  onChange,
  onSave,
  Customchange,
  ...settings
}: Props<V, Item>) {
  return (
    <BoundPicker
      control={control}
      name={name}
      register={requiredRule(required, label || name)}
      defaultValue={defaultValue}
      errorMessage={errorMessage}
      settings={{ ...settings, label, options, type: 'bottom', itemKey: 'value', dispKey: 'label' }}
      toValue={(option: Item | undefined) => option?.value}
      onChange={(option) => {
        onChange?.(option?.value);
        onSave?.(option?.value);
        if (option) Customchange?.(option);
      }}
    />
  );
}
