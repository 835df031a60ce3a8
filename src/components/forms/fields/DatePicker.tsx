import Ionicons from '@expo/vector-icons/Ionicons';
import { useState } from 'react';
import type { FieldValues } from 'react-hook-form';
import { useTranslation } from 'react-i18next';
import type { StyleProp, ViewStyle } from 'react-native';

import { useEntry } from '@/entries/useEntry';
import { useTheme } from '@/theme';
import { getMomentDate, toDate } from '@/utils/dates';

import { DatePanel, type DatePanelProps } from '../date/DatePanel';
import type { FieldProps, FieldRender } from '../formState/types';
import { Face } from './Face';

const EARLIEST = new Date(1940, 0, 1);

const dateText = (value: unknown, format?: string) => getMomentDate(toDate(value), format);

type Own = Pick<DatePanelProps, 'minDate' | 'maxDate' | 'mode'> & {
  label?: string;
  placeholder?: string;
  /** How the date is written. */
  format?: string;
  disableInput?: boolean;
  errorMessage?: string;
  setDate?: (date: Date) => void;
  onChange?: (date: Date, name: string) => void;
  testID?: string;
  style?: StyleProp<ViewStyle>;
};
type Props<V extends FieldValues> = FieldProps<V> &
  Own & {
    /** A date, or the text of one. */
    defaultValue?: Date | string | null;
    /** Wins over the default. */
    date?: Date | string | null;
  };

/** A date of a form, chosen with the phone's own wheels. The form holds a `Date`. */
export function DatePicker<V extends FieldValues>({
  control,
  name,
  register,
  defaultValue,
  date,
  ...rest
}: Props<V>) {
  const { Binding } = control;
  return (
    <Binding
      control={control}
      name={name}
      label={rest.label}
      write={(value) => dateText(value, rest.format)}
      rules={register}
      defaultValue={date ?? defaultValue}
      render={(bound) => <DateField {...rest} {...bound} name={name} />}
    />
  );
}

/** The same for a date that no form holds. */
export function DateField({
  field,
  fieldState,
  name,
  label = '',
  placeholder,
  format,
  minDate = EARLIEST,
  maxDate,
  mode = 'date',
  disableInput = false,
  errorMessage,
  setDate,
  onChange,
  testID,
  style,
}: Own & FieldRender<unknown> & { name: string }) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const caption = label && t(label);
  /** Where the open chooser started. */
  const [start, setStart] = useState<Date>();
  const { value } = field;
  const choose = useEntry<Date>({
    value,
    change(chosen) {
      setDate?.(chosen);
      onChange?.(chosen, name);
      field.onChange(chosen);
      field.onBlur();
    },
  });
  const close = () => setStart(undefined);

  return (
    <>
      <Face
        label={caption}
        text={dateText(value, format)}
        placeholder={placeholder ? t(placeholder) : caption}
        onPress={() => setStart(value instanceof Date && value.getFullYear() > 1900 ? value : new Date())}
        disabled={disableInput}
        expanded={Boolean(start)}
        error={fieldState.error?.message ?? errorMessage ?? ''}
        testID={testID}
        style={style}
        icon={disableInput ? null : <Ionicons name="calendar-outline" size={18} color={Colors.darkshadow} />}
      />
      {start && (
        <DatePanel
          value={start}
          mode={mode}
          minDate={minDate}
          maxDate={maxDate}
          onSet={(chosen) => {
            close();
            choose(chosen);
          }}
          onDismiss={() => {
            close();
            field.onBlur();
          }}
        />
      )}
    </>
  );
}
