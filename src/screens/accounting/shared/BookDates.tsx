import dayjs from 'dayjs';
import { useState } from 'react';
import type { FieldPath, FieldValues } from 'react-hook-form';
import { View } from 'react-native';

import { DatePicker } from '@/components/forms/fields/DatePicker';
import type { FormControl } from '@/components/forms/formState/types';
import { Chips } from '@/components/ui/Chips';

import { fiscalYearChoices, getFiscalYearStart } from './figures';
import { layout } from './layout';

type Props<V extends FieldValues> = {
  control: FormControl<V>;
  /** The fields of the day on which it is booked and of the one on which it is due. */
  names: readonly [FieldPath<V>, FieldPath<V>];
  label: string;
  /** What both hold at first. */
  first: readonly [Date | undefined, Date | undefined];
  /** The day that is chosen now. */
  day: Date | undefined;
  year: number;
  onYear: (year: number) => void;
};

/** The dates of an invoice or a payout. Its fiscal year follows the day until another one is chosen. */
export function BookDates<V extends FieldValues>({
  control,
  names,
  label,
  first,
  day,
  year,
  onYear,
}: Props<V>) {
  const [opened] = useState(() => dayjs());
  const latest = opened.add(1, 'year').toDate();
  return (
    <>
      <View style={layout.date}>
        <DatePicker
          control={control}
          name={names[0]}
          label={label}
          placeholder={label.replace(' *', '')}
          defaultValue={first[0]}
          minDate={opened.subtract(1, 'year').toDate()}
          maxDate={latest}
          onChange={(date) => onYear(getFiscalYearStart(date))}
        />
      </View>
      <Chips
        wrap
        caption="Financial Year"
        options={fiscalYearChoices(day, year)}
        value={year}
        onChange={onYear}
      />
      <View style={layout.date}>
        <DatePicker
          control={control}
          name={names[1]}
          label="Due Date"
          defaultValue={first[1]}
          minDate={opened.toDate()}
          maxDate={latest}
        />
      </View>
    </>
  );
}
