import Ionicons from '@expo/vector-icons/Ionicons';
import { useState } from 'react';
import type { FieldValues } from 'react-hook-form';
import { useTranslation } from 'react-i18next';
import type { StyleProp, ViewStyle } from 'react-native';

import { useEntry } from '@/entries/useEntry';
import { useTheme } from '@/theme';
import { getMomentDate, toDate } from '@/utils/dates';

import { DatePanel, type DatePanelProps } from '../date/DatePanel';
import type { FieldProps } from '../formState/types';
import { Face } from './Face';

const EARLIEST = new Date(1940, 0, 1);

const dateText = (value: unknown, format?: string) => getMomentDate(toDate(value), format);

type Look = Pick<DatePanelProps, 'minDate' | 'maxDate' | 'mode'> & {
  label?: string;
  placeholder?: string;
  /** How the date is written. */
  format?: string;
  disableInput?: boolean;
  testID?: string;
  style?: StyleProp<ViewStyle>;
};
type Props<V extends FieldValues> = FieldProps<V> &
  Look & {
    /** A date, or the text of one. */
    defaultValue?: Date | string | null;
    /** Wins over the default. */
    date?: Date | string | null;
    setDate?: (date: Date) => void;
    onChange?: (date: Date, name: string) => void;
  };

/** A date of a form, chosen with the phone's own wheels. The form holds a `Date`. */
export function DatePicker<V extends FieldValues>({
  control,
  name,
  register,
  defaultValue,
  date,
  errorMessage,
  setDate,
  onChange,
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
      render={({ field, fieldState }) => (
        <DateField
          {...rest}
          value={field.value}
          error={fieldState.error?.message ?? errorMessage ?? ''}
          onBlur={field.onBlur}
          onChange={(chosen) => {
            setDate?.(chosen);
            onChange?.(chosen, name);
            field.onChange(chosen);
          }}
        />
      )}
    />
  );
}

type DateFieldProps = Look & {
  /** A date, or the text of one. */
  value: unknown;
  onChange: (date: Date) => void;
  /** Told when the chooser has closed. */
  onBlur?: () => void;
  /** The message under the field. Null leaves its line out. */
  error?: string | null;
};

/** The same for a date that no form holds. */
export function DateField({
  value,
  onChange,
  onBlur,
  error = null,
  label = '',
  placeholder,
  format,
  minDate = EARLIEST,
  maxDate,
  mode = 'date',
  disableInput = false,
  testID,
  style,
}: DateFieldProps) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const caption = label && t(label);
  /** Where the open chooser started. */
  const [start, setStart] = useState<Date>();
  const choose = useEntry<Date>({ value, change: onChange });
  const close = () => {
    setStart(undefined);
    onBlur?.();
  };

  return (
    <>
      <Face
        label={caption}
        text={dateText(value, format)}
        placeholder={placeholder ? t(placeholder) : caption}
        onPress={() => setStart(value instanceof Date && value.getFullYear() > 1900 ? value : new Date())}
        disabled={disableInput}
        expanded={Boolean(start)}
        error={error}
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
            choose(chosen);
            close();
          }}
          onDismiss={close}
        />
      )}
    </>
  );
}
