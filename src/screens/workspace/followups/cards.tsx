import dayjs from 'dayjs';
import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';

import { DatePanel } from '@/components/forms/date/DatePanel';
import { Alert } from '@/platform/alert';
import { AMBER, GREEN } from '@/theme/workspace';

import { fieldRow, FormCard, TapField, TextField } from '../shared/fields';
import { afterPick, offerOf, type Limits, type Mode, type Schedule, type Side } from './schedule';

const sides = [
  ['start', 'Start'],
  ['end', 'End'],
] as const;

const boxes = [
  { mode: 'date', word: 'Date', format: 'YYYY-MM-DD', placeholder: 'DD/MM/YYYY', icon: 'calendar' },
  { mode: 'time', word: 'Time', format: 'h:mm A', placeholder: 'hh:mm', icon: 'clock' },
] as const;

type Props = { schedule: Schedule; limits: Limits; onChange: (schedule: Schedule) => void; delay: number };

export function ScheduleCard({ schedule, limits, onChange, delay }: Props) {
  const [open, setOpen] = useState<{ side: Side; mode: Mode }>();

  const take = (picked: Date) => {
    setOpen(undefined);
    const next = open && afterPick(schedule, { ...open, picked }, limits);
    if (typeof next === 'string') Alert.alert(next);
    else if (next) onChange(next);
  };
  const offer = open && offerOf(open.side, schedule, limits);

  return (
    <FormCard title="Schedule" icon="calendar" color={GREEN} delay={delay}>
      {sides.map(([side, name]) => (
        <View key={side} style={fieldRow}>
          {boxes.map(({ mode, word, format, ...face }) => (
            <TapField
              key={mode}
              {...face}
              label={`${name} ${word}`}
              text={schedule[side] && dayjs(schedule[side]).format(format)}
              style={styles[mode]}
              onPress={() => {
                Keyboard.dismiss();
                setOpen({ side, mode });
              }}
            />
          ))}
        </View>
      ))}
      {open && offer && (
        <DatePanel
          {...(open.mode === 'date' ? offer : { value: offer.value })}
          mode={open.mode}
          display="calendar"
          is24Hour={false}
          onSet={take}
          onDismiss={() => setOpen(undefined)}
        />
      )}
    </FormCard>
  );
}

type NotesProps = { notes: string; onChange: (notes: string) => void; delay: number };

export const NotesCard = ({ notes, onChange, delay }: NotesProps) => (
  <FormCard title="Notes" icon="edit-3" color={AMBER} delay={delay}>
    <TextField
      bare
      multiline
      label="Notes"
      placeholder="Add any notes…"
      value={notes}
      onChangeText={onChange}
    />
  </FormCard>
);

const styles = StyleSheet.create({ date: { flex: 6 }, time: { flex: 5 } });
