import type { FieldValues } from 'react-hook-form';

import { i18n } from '@/translations';

import type { FieldProps } from '../formState/types';
import { isSame } from '../formState/validate';
import { Picker } from '../picker/Picker';
import { shownText, type PickerSettings, type Settings } from '../picker/settings';

type Props<V extends FieldValues, Row, Chosen> = FieldProps<V> & {
  defaultValue?: unknown;
  settings: Omit<PickerSettings<Row>, 'name' | 'value' | 'onFormChange'>;
  /** What the form holds of a choice. */
  toValue: (chosen: Chosen) => unknown;
  /** Called after the form has the choice. */
  onChange?: (chosen: Chosen) => void;
};

/** A picker whose choice is kept by a form. */
export function BoundPicker<V extends FieldValues, Row, Chosen>({
  control,
  name,
  register,
  defaultValue,
  errorMessage = '',
  settings,
  toValue,
  onChange,
}: Props<V, Row, Chosen>) {
  const { Binding } = control;
  return (
    <Binding
      control={control}
      name={name}
      label={settings.label}
      write={(value) => shownText({ ...settings, value } as unknown as Settings, i18n.t)}
      rules={register}
      defaultValue={defaultValue}
      render={({ field, fieldState }) => (
        <Picker<Row>
          error={fieldState.error?.message ?? errorMessage}
          props={{
            optional: !register?.required,
            ...settings,
            name,
            value: field.value,
            // A stored value that the options no longer offer is shown as it is.
            defaultValue: isSame(field.value, defaultValue) ? defaultValue : undefined,
            onFormChange: (chosen: Chosen) => {
              field.onChange(toValue(chosen));
              field.onBlur();
              onChange?.(chosen);
            },
          }}
        />
      )}
    />
  );
}
