import Ionicons from '@expo/vector-icons/Ionicons';
import dayjs from 'dayjs';
import { useState } from 'react';
import type { FieldValues } from 'react-hook-form';
import { useTranslation } from 'react-i18next';
import type { StyleProp, ViewStyle } from 'react-native';

import { useEntry } from '@/entries/useEntry';
import { useTheme } from '@/theme';

import { DatePanel } from '../date/DatePanel';
import type { FieldRender } from '../formState/types';
import { requiredRule, type SelectFieldProps } from '../selects/common';
import { Face } from './Face';

/** A time of day on the 24-hour clock, each part in two digits: "09" and "05". */
export type TimeValue = { hour: string; minute: string };

type Own = {
  label?: string;
  /** The clock of the chooser and of the text. */
  timeMode?: '12' | '24';
  errorMessage?: string;
  setTime?: (time: TimeValue) => void;
  onChange?: (time: TimeValue) => void;
  testID?: string;
  style?: StyleProp<ViewStyle>;
};
type Props<V extends FieldValues> = SelectFieldProps<V> &
  Own & {
    /** A time, or its text as "HH:mm". Any other text stands for the time at which the field appeared. */
    defaultValue?: TimeValue | string | null;
    /** Wins over the default. */
    time?: TimeValue | null;
  };

export const timeOf = (date: Date): TimeValue => ({
  hour: dayjs(date).format('HH'),
  minute: dayjs(date).format('mm'),
});

const todayAt = ({ hour, minute }: TimeValue) => dayjs().hour(Number(hour)).minute(Number(minute));

const timeText = (time: TimeValue | null | undefined, timeMode: Own['timeMode'] = '24') =>
  time ? todayAt(time).format(timeMode === '24' ? 'HH:mm' : 'hh:mm A') : null;

function readTime(text: string): TimeValue | undefined {
  const [, hour, minute] = /^([01]?\d|2[0-3]):([0-5]\d)/.exec(text) ?? [];
  return hour && minute ? { hour: hour.padStart(2, '0'), minute } : undefined;
}

/** A time of a form, chosen with the phone's own wheels. The form holds a `TimeValue`. */
export function TimePickerComponent<V extends FieldValues>({
  control,
  name,
  required,
  defaultValue,
  time,
  ...rest
}: Props<V>) {
  const { Binding } = control;
  const [appeared] = useState(() => timeOf(new Date()));
  const given = time ?? (defaultValue || undefined);
  return (
    <Binding
      control={control}
      name={name}
      label={rest.label}
      write={(value) => timeText(value as TimeValue | null, rest.timeMode)}
      rules={requiredRule(required, rest.label ?? name)}
      defaultValue={typeof given === 'string' ? (readTime(given) ?? appeared) : given}
      render={(bound) => <TimeField {...rest} {...bound} />}
    />
  );
}

function TimeField({
  field,
  fieldState,
  label = '',
  timeMode = '24',
  errorMessage,
  setTime,
  onChange,
  ...face
}: Own & FieldRender<unknown>) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const caption = label && t(label);
  const held = field.value as TimeValue | null | undefined;
  /** Where the open chooser started. */
  const [start, setStart] = useState<Date>();
  const close = () => {
    setStart(undefined);
    field.onBlur();
  };
  const choose = useEntry<TimeValue>({
    value: held,
    change(chosen) {
      field.onChange(chosen);
      setTime?.(chosen);
      onChange?.(chosen);
    },
  });

  return (
    <>
      <Face
        {...face}
        label={caption}
        text={timeText(held, timeMode)}
        placeholder={t('Choose a time')}
        onPress={() => setStart(held ? todayAt(held).toDate() : new Date())}
        expanded={Boolean(start)}
        error={fieldState.error?.message ?? errorMessage ?? ''}
        icon={<Ionicons name="time-outline" size={18} color={Colors.darkshadow} />}
      />
      {start && (
        <DatePanel
          mode="time"
          value={start}
          is24Hour={timeMode === '24'}
          onSet={(date) => {
            choose(timeOf(date));
            close();
          }}
          onDismiss={close}
        />
      )}
    </>
  );
}
