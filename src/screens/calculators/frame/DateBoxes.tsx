import Ionicons from '@expo/vector-icons/Ionicons';
import dayjs from 'dayjs';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { DatePanel } from '@/components/forms/date/DatePanel';
import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';

import { boxes } from './boxes';
import { Label } from './Label';

export type Span = { start: Date; end: Date };

type Props = Span & {
  /** Today, when it is not given. */ latestStart?: Date;
  onChange: (span: Span) => void;
};

const midnightOf = (date: Date) => dayjs(date).startOf('day').toDate();

/** A start and an end date side by side. No end before the start can be chosen. */
export function DateBoxes({ latestStart, onChange, ...span }: Props) {
  const { t } = useTranslation();
  const { Colors, Layout } = useTheme();
  const [open, setOpen] = useState<keyof Span>();

  const box = (side: keyof Span, label: string) => {
    const date = dayjs(span[side]).format('D-M-YYYY');
    return (
      <View style={[Layout.fill, boxes.labelled]}>
        <Label>{label}</Label>
        <Press label={`${label}, ${date}`} onPress={() => setOpen(side)} style={boxes.box}>
          <Label style={Layout.fill}>{date}</Label>
          <Ionicons name="calendar-clear-outline" size={20} color={Colors.grey} />
        </Press>
      </View>
    );
  };

  return (
    <View style={boxes.pair}>
      {box('start', t('Start_Date'))}
      {box('end', t('End_Date'))}
      {open && (
        <DatePanel
          value={span[open]}
          display="calendar"
          minDate={open === 'end' ? span.start : undefined}
          maxDate={open === 'start' ? (latestStart ?? dayjs().endOf('day').toDate()) : undefined}
          onDismiss={() => setOpen(undefined)}
          onSet={(date) => {
            setOpen(undefined);
            // Whole days lie between the two, whatever hour the other one had.
            const { start, end }: Span = { ...span, [open]: date };
            onChange({ start: midnightOf(start), end: midnightOf(end) });
          }}
        />
      )}
    </View>
  );
}
