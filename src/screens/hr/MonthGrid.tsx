import Ionicons from '@expo/vector-icons/Ionicons';
import dayjs from 'dayjs';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { grey } from '@/components/forms/fields/fieldStyles';
import { weekdays, weeksOf } from '@/components/ui/calendar';
import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';
import { toDateStr, writeDay } from '@/utils/dates';
import { joined } from '@/utils/string';

import { addMonths, monthTitle } from './time';
import { accents, dayWord, type Tone } from './tones';
import { layout, Words } from './words';

type BarProps = { month: string; onChange: (month: string) => void; isLast?: boolean; small?: boolean };

export function MonthBar({ month, onChange, isLast, small }: BarProps) {
  const { t } = useTranslation();
  const arrow = (step: number, label: string, disabled?: boolean) => (
    <Press
      rapid
      label={t(label)}
      disabled={disabled}
      onPress={() => onChange(addMonths(month, step))}
      style={layout.centred}
    >
      <Ionicons
        name={step < 0 ? 'chevron-back' : 'chevron-forward'}
        size={22}
        color={disabled ? grey.border : accents.blue}
      />
    </Press>
  );
  return (
    <View style={layout.row}>
      {arrow(-1, 'Previous month')}
      <Words kind={small ? 'name' : 'title'} center style={layout.fill}>
        {monthTitle(month, t)}
      </Words>
      {arrow(1, 'Next month', isLast)}
    </View>
  );
}

export type Cell = {
  tone: Tone;
  /** Small lines under the number. */
  notes?: { text?: string | null; color: string }[];
  /** The one that a form holds. */
  chosen?: boolean;
  onPress?: () => void;
};

type Props = { month: string; today: string; cellOf: (day: string) => Cell; heads?: string[] };

/** A month in weeks from Sunday. Today has a blue ring, unless its tone brings another. */
export function MonthGrid({ month, today, cellOf, heads = weekdays }: Props) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();

  function draw(date: Date) {
    const day = toDateStr(date);
    const { tone, notes = [], chosen, onPress } = cellOf(day);
    const word = dayWord(tone);
    const state = word && t(word);
    const ring = tone.ring ?? (day === today ? accents.blue : 'transparent');
    const face = (
      <>
        <View style={[styles.circle, { backgroundColor: tone.ground, borderColor: ring }]}>
          <Words kind="label" color={tone.ink}>
            {date.getDate()}
          </Words>
        </View>
        {notes.map(({ text, color }) =>
          text ? (
            <Text
              key={color}
              numberOfLines={1}
              adjustsFontSizeToFit
              style={[Fonts.mdmicro, styles.note, { color }]}
            >
              {text}
            </Text>
          ) : null,
        )}
      </>
    );
    return onPress ? (
      <Press
        key={day}
        label={writeDay(day)}
        accessibilityValue={{ text: state }}
        selected={chosen}
        onPress={onPress}
        style={styles.cell}
      >
        {face}
      </Press>
    ) : (
      <View
        key={day}
        accessible
        accessibilityLabel={joined(', ', writeDay(day), state, ...notes.map(({ text }) => text))}
        style={styles.cell}
      >
        {face}
      </View>
    );
  }

  return (
    <View>
      <View style={[styles.week, styles.heads]}>
        {heads.map((head) => (
          <Words key={head} kind="fine" center numberOfLines={1} style={layout.fill}>
            {t(head)}
          </Words>
        ))}
      </View>
      {weeksOf(dayjs(month).toDate()).map((week, row) => (
        <View key={row} style={styles.week}>
          {week.map((date, column) => (date ? draw(date) : <View key={column} style={styles.cell} />))}
        </View>
      ))}
    </View>
  );
}

export function Legend({ items }: { items: Record<string, Tone> }) {
  const { t } = useTranslation();
  return (
    <View style={[layout.wrap, styles.legend]}>
      {Object.entries(items).map(([label, { ground, ink }]) => (
        <View key={label} style={layout.tight}>
          <View style={[styles.key, { backgroundColor: ground, borderColor: `${ink}55` }]} />
          <Words kind="fine">{t(label)}</Words>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  week: { flexDirection: 'row' },
  heads: { marginBottom: 6 },
  cell: {
    flex: 1,
    minWidth: 0,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'flex-start',
    paddingVertical: 2,
  },
  circle: {
    width: 30,
    height: 30,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1.5,
    borderRadius: 15,
  },
  note: { maxWidth: '100%' },
  legend: { justifyContent: 'center', columnGap: 12 },
  key: { width: 12, height: 12, borderWidth: 1, borderRadius: 6 },
});
