// Only the gallery shows this.
import { useState } from 'react';
import type { FieldValues } from 'react-hook-form';

import { toDate } from '@/utils/dates';

import { DatePanel, type DatePanelProps } from '../date/DatePanel';
import type { FieldProps } from '../formState/types';

type Props<V extends FieldValues> = Omit<FieldProps<V>, 'errorMessage'> &
  Pick<DatePanelProps, 'minDate' | 'maxDate' | 'mode'> & {
    defaultValue?: Date | string | null;
    /** Where the chooser starts when the server has no date. */
    nullDate?: Date;
    /** Told the chosen date, and nothing when the chooser was left: close it on either. */
    onChange?: (date?: Date) => void;
  };

/** The date chooser alone, open as long as it is drawn. What it stands beside shows the date. */
export function DateComp<V extends FieldValues>({
  control,
  name,
  register,
  defaultValue,
  nullDate,
  minDate = new Date(1940, 0, 1),
  maxDate,
  mode,
  onChange,
}: Props<V>) {
  const { Binding } = control;
  const [today] = useState(() => new Date());
  return (
    <Binding
      control={control}
      name={name}
      rules={register}
      defaultValue={defaultValue}
      render={({ field }) => (
        <DatePanel
          value={toDate(field.value) ?? nullDate ?? today}
          mode={mode}
          minDate={minDate}
          maxDate={maxDate ?? today}
          onSet={(date) => {
            field.onChange(date);
            onChange?.(date);
          }}
          onDismiss={() => onChange?.()}
        />
      )}
    />
  );
}
