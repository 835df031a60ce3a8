import { memo, useState, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { cardStyle } from '@/components/ui/Card';
import { Fact } from '@/components/ui/Fact';
import { Pill } from '@/components/ui/Pill';
import { Press } from '@/components/ui/Press';
import { useDay } from '@/hooks/useDay';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import { term } from '@/translations';
import { joined } from '@/utils/string';

import type { Schedule } from './documents';
import { layout } from './layout';
import { notesOf, statusOf, toneFor, typeToneFor, type Tone } from './status';
import { daySpan, nameOf, namesOf, timeOfDay, timeSpan } from './wording';

export type RowProps = { row: Schedule; onPress: (row: Schedule) => void };

type CardProps = { label: string; tone: Tone; onPress: () => void; children: ReactNode };

/** The card of a row, with the colour of its status along the edge. */
export function StripedCard({ label, tone, onPress, children }: CardProps) {
  const { t } = useTranslation();
  const [pressed, setPressed] = useState(false);
  return (
    <Press
      wordy
      label={joined(', ', label, t(term(tone.label)))}
      onPress={onPress}
      onPressIn={() => setPressed(true)}
      onPressOut={() => setPressed(false)}
      style={[cardStyle, layout.inset, styles.card, pressed && { borderColor: tone.dot }]}
    >
      <View style={[styles.stripe, { backgroundColor: tone.dot }]} />
      {children}
    </Press>
  );
}

export function StatusPill({ tone }: { tone: Tone }) {
  const { t } = useTranslation();
  return <Pill text={t(term(tone.label))} ink={tone.ink} ground={tone.ground} />;
}

export function TypePill({ type }: { type: string | null }) {
  const { t } = useTranslation();
  return type ? <Pill text={t(term(type))} {...typeToneFor(type)} /> : null;
}

export function NotesLine({ notes }: { notes: string | null | undefined }) {
  const { Fonts } = useTheme();
  return notes ? (
    <Text numberOfLines={1} style={[Fonts.tiny, Fonts.textnumber]}>
      {notes}
    </Text>
  ) : null;
}

type SummaryProps = RowProps & {
  tone: Tone;
  notes: string | null;
  days: string;
  times: string;
  children: ReactNode;
};

function Summary({ row, onPress, tone, notes, days, times, children }: SummaryProps) {
  const { Fonts } = useTheme();
  return (
    <StripedCard label={joined(', ', row.Name, days)} tone={tone} onPress={() => onPress(row)}>
      <View style={[layout.wrap, styles.head]}>
        <Text numberOfLines={2} style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue, styles.name]}>
          {row.Name}
        </Text>
        <View style={[layout.row, styles.head]}>
          <TypePill type={row.Type} />
          <StatusPill tone={tone} />
        </View>
      </View>
      <NotesLine notes={notes} />
      <View style={layout.wrap}>
        <Fact icon="calendar-outline" text={days} />
        <Fact icon="time-outline" text={times} />
      </View>
      <View style={layout.wrap}>{children}</View>
    </StripedCard>
  );
}

export const PlanRow = memo(function PlanRow({ row, onPress }: RowProps) {
  const { t } = useTranslation();
  const [by, to] = [nameOf(row.CreatedUser), namesOf(row.Users, 3)];
  return (
    <Summary
      row={row}
      onPress={onPress}
      tone={toneFor(row.Status?.Status)}
      notes={row.Notes}
      days={daySpan(row.StartDate, row.EndDate)}
      times={timeSpan(timeOfDay(row.StartTime), timeOfDay(row.EndTime))}
    >
      <Fact icon="person-outline" text={by && t('By: {{name}}', { name: by })} />
      <Fact icon="people-outline" text={to && t('To: {{name}}', { name: to })} />
    </Summary>
  );
});

export const EntryRow = memo(function EntryRow({ row, onPress }: RowProps) {
  const { t } = useTranslation();
  const { StartDateTime: start, EndDateTime: end } = row;
  // One becomes overdue while the list is open.
  useDay(() => statusOf(row));
  const [by, to] = [nameOf(row.CreatedUser), namesOf(row.Users, 2) || nameOf(row.User)];
  return (
    <Summary
      row={row}
      onPress={onPress}
      tone={toneFor(statusOf(row))}
      notes={notesOf(row)}
      days={daySpan(start, end, 'MMM D')}
      times={end ? timeSpan(start, end) : ''}
    >
      {by ? <Pill text={t('By {{name}}', { name: by })} ink="#4338ca" ground="#eef2ff" /> : null}
      {to ? <Pill text={t('To {{name}}', { name: to })} ink="#047857" ground="#ecfdf5" /> : null}
    </Summary>
  );
});

const styles = StyleSheet.create({
  card: {
    gap: 6,
    padding: 12,
    paddingLeft: 16,
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: palette.white,
  },
  stripe: { position: 'absolute', top: 0, bottom: 0, left: 0, width: 4 },
  head: { columnGap: 4 },
  name: { flexGrow: 1, flexBasis: 120 },
});
