import Ionicons from '@expo/vector-icons/Ionicons';
import dayjs from 'dayjs';
import { useEffect, useRef, useState, type KeyboardEvent, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { atThisTime, isWithin, monthTitle, weekdays, weeksOf, within } from '@/components/ui/calendar';
import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';

import { chosenGround } from '../fields/fieldStyles';

export type ChooserProps = { value: Date; minDate?: Date; maxDate?: Date; onSet: (date: Date) => void };

type Props = Omit<ChooserProps, 'value'> & {
  /** The chosen day; without one the calendar opens on today. */
  value?: Date | null;
  /** The day that gets the ring, where that is not the phone's own. */
  today?: Date;
  /** Takes the keyboard's focus when it appears. */
  autoFocus?: boolean;
};

const STEPS: Record<string, [number, 'day' | 'week' | 'month']> = {
  ArrowLeft: [-1, 'day'],
  ArrowRight: [1, 'day'],
  ArrowUp: [-1, 'week'],
  ArrowDown: [1, 'week'],
  PageUp: [-1, 'month'],
  PageDown: [1, 'month'],
};

/** One month at a time, drawn in place; the title leads to any other year. In a browser the arrow keys move through the days. */
export function DayCalendar({ value, today, minDate, maxDate, autoFocus = false, onSet }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const [opened] = useState(() => new Date());
  const [cursor, setCursor] = useState(() => within(value ?? today ?? opened, minDate, maxDate));
  const [hasKeys, setHasKeys] = useState(autoFocus);
  const [view, setView] = useState<'days' | 'months' | 'years'>('days');
  const month = dayjs(cursor);
  const move = (date: Date) => setCursor(within(date, minDate, maxDate));

  const keys: object = {
    onKeyDown: (event: KeyboardEvent) => {
      const step = view === 'days' && STEPS[event.key];
      if (!step) return;
      event.preventDefault();
      setHasKeys(true);
      move(month.add(...step).toDate());
    },
  };

  return (
    <View {...keys}>
      <View style={styles.top}>
        <Turn
          label={t('Previous month')}
          icon="chevron-back"
          onPress={() => move(month.subtract(1, 'month').toDate())}
        />
        <Press
          label={`${monthTitle(month, t)}, ${t('choose a year')}`}
          expanded={view !== 'days'}
          onPress={() => setView(view === 'days' ? 'years' : 'days')}
          style={styles.title}
        >
          <Text style={[Fonts.small, Fonts.fw600, Fonts.textblue]}>{monthTitle(month, t)}</Text>
          <Ionicons name={view === 'days' ? 'caret-down' : 'caret-up'} size={12} color={Colors.darkshadow} />
        </Press>
        <Turn
          label={t('Next month')}
          icon="chevron-forward"
          onPress={() => move(month.add(1, 'month').toDate())}
        />
      </View>
      {view === 'days' && (
        <Days
          cursor={cursor}
          value={value}
          today={today ?? opened}
          autoFocus={hasKeys}
          minDate={minDate}
          maxDate={maxDate}
          onSet={onSet}
        />
      )}
      {view === 'months' && (
        <Tiles
          entries={Array.from({ length: 12 }, (_, at) => month.startOf('month').month(at).toDate())}
          format="MMM"
          isChosen={(date) => month.isSame(date, 'month')}
          isOpen={(date) => isWithin(date, 'month', minDate, maxDate)}
          onChoose={(date) => {
            move(date);
            setView('days');
          }}
        />
      )}
      {view === 'years' && (
        <Tiles
          entries={yearsBetween(minDate, maxDate)}
          format="YYYY"
          isChosen={(date) => month.isSame(date, 'year')}
          isOpen={() => true}
          onChoose={(date) => {
            move(month.year(date.getFullYear()).toDate());
            setView('months');
          }}
        />
      )}
    </View>
  );
}

/** The newest first: most dates asked for lie in the last decades. */
function yearsBetween(minDate = new Date(1940, 0), maxDate = dayjs().add(20, 'year').toDate()): Date[] {
  const last = maxDate.getFullYear();
  return Array.from(
    { length: Math.max(last - minDate.getFullYear() + 1, 1) },
    (_, back) => new Date(last - back, 0),
  );
}

function Turn({
  label,
  icon,
  onPress,
}: {
  label: string;
  icon: 'chevron-back' | 'chevron-forward';
  onPress: () => void;
}) {
  const { Colors } = useTheme();
  return (
    <Press label={label} onPress={onPress} rapid style={styles.turn}>
      <Ionicons name={icon} size={20} color={Colors.darkshadow} />
    </Press>
  );
}

function Days({ cursor, value, today, minDate, maxDate, autoFocus, onSet }: Props & { cursor: Date }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const reached = useRef<View>(null);
  // The day under the cursor is the one that the next key press starts from.
  useEffect(() => {
    if (autoFocus) reached.current?.focus();
    // oxlint-disable-next-line react/exhaustive-effect-dependencies -- each move brings another day under the cursor
  }, [autoFocus, cursor]);

  return (
    <View style={styles.days}>
      <View style={styles.week}>
        {weekdays.map((day) => (
          <Cell key={day}>
            <Text style={[Fonts.lmicro, Fonts.fw500, Fonts.textnumber]}>{t(day)}</Text>
          </Cell>
        ))}
      </View>
      {weeksOf(cursor).map((week, at) => (
        <View key={at} style={styles.week}>
          {week.map((day, column) => {
            if (!day) return <Cell key={column} />;
            const isCursor = dayjs(day).isSame(cursor, 'day');
            const chosen = Boolean(value) && dayjs(day).isSame(value, 'day');
            return (
              <Cell key={column}>
                <Press
                  ref={isCursor ? reached : undefined}
                  label={dayjs(day).format('D MMMM YYYY')}
                  selected={chosen}
                  disabled={!isWithin(day, 'day', minDate, maxDate)}
                  tabIndex={isCursor ? 0 : -1}
                  onPress={() => onSet(atThisTime(day))}
                  style={[
                    styles.day,
                    dayjs(day).isSame(today, 'day') && { borderColor: Colors.secondary },
                    chosen && { backgroundColor: Colors.primary },
                  ]}
                >
                  <Text style={[Fonts.ssmall, chosen ? [Fonts.white, Fonts.fw600] : Fonts.textblue]}>
                    {day.getDate()}
                  </Text>
                </Press>
              </Cell>
            );
          })}
        </View>
      ))}
    </View>
  );
}

const Cell = ({ children }: { children?: ReactNode }) => <View style={styles.cell}>{children}</View>;

type TilesProps = {
  entries: Date[];
  format: string;
  isChosen: (date: Date) => boolean;
  isOpen: (date: Date) => boolean;
  onChoose: (date: Date) => void;
};

function Tiles({ entries, format, isChosen, isOpen, onChoose }: TilesProps) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const list = useRef<ScrollView>(null);
  const row = Math.floor(entries.findIndex(isChosen) / 3);
  return (
    <ScrollView
      ref={list}
      nestedScrollEnabled
      style={styles.tiles}
      contentContainerStyle={styles.wrap}
      onLayout={() => list.current?.scrollTo({ y: (row - 2) * TILE, animated: false })}
    >
      {entries.map((date) => {
        const chosen = isChosen(date);
        return (
          <Press
            key={date.getTime()}
            label={dayjs(date).format(format)}
            selected={chosen}
            disabled={!isOpen(date)}
            onPress={() => onChoose(date)}
            style={[styles.tile, chosen && { backgroundColor: chosenGround, borderColor: Colors.secondary }]}
          >
            <Text style={[Fonts.ssmall, Fonts.textblue, chosen && Fonts.fw600]}>
              {t(dayjs(date).format(format))}
            </Text>
          </Press>
        );
      })}
    </ScrollView>
  );
}

const TILE = 56;
const styles = StyleSheet.create({
  top: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginBottom: 4 },
  title: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 12, gap: 6 },
  turn: { alignItems: 'center' },
  days: { minHeight: 7 * 44 },
  week: { flexDirection: 'row' },
  cell: { flex: 1, minHeight: 36, alignItems: 'center', justifyContent: 'center' },
  day: { width: 44, alignItems: 'center', borderWidth: 1, borderColor: 'transparent', borderRadius: 22 },
  tiles: { height: 7 * 44 },
  wrap: { flexDirection: 'row', flexWrap: 'wrap' },
  tile: {
    width: '30%',
    height: TILE - 8,
    margin: '1.5%',
    marginVertical: 4,
    alignItems: 'center',
    borderWidth: 1,
    borderColor: 'transparent',
    borderRadius: 12,
  },
});
