import Ionicons from '@expo/vector-icons/Ionicons';
import dayjs from 'dayjs';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { useTheme } from '@/theme';

import type { Range } from './dateRangeRules';
import { Press } from './Press';

type Props = {
  range: Range;
  onDay: (day: Date) => void;
  minDate: Date;
  maxDate: Date;
  /** The longest range in days. */
  longest: number;
  selRangeColor: string;
  todayColor: string;
  selDayColor: string;
  selRangeStartEndColor: string;
};

const weekdays = ['Sunday', 'Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday'];

/** One month, on which the two ends of a range are pressed. */
export function MonthCalendar({
  range: { startDate, endDate },
  onDay,
  minDate,
  maxDate,
  longest,
  selRangeColor,
  todayColor,
  selDayColor,
  selRangeStartEndColor,
}: Props) {
  const { Fonts, Layout } = useTheme();
  const [month, setMonth] = useState(() => dayjs(endDate ?? startDate ?? maxDate).startOf('month'));
  const start = startDate && dayjs(startDate);
  const end = endDate && dayjs(endDate);

  // While the second end is missing, days too far from the first cannot be chosen.
  const open = start && !end ? start : undefined;
  const isOff = (day: dayjs.Dayjs) =>
    day.isBefore(minDate, 'day') ||
    day.isAfter(maxDate, 'day') ||
    (open !== undefined && Math.abs(day.diff(open, 'day')) > longest);

  // Noon keeps the day the same in every time zone nearby.
  const days = Array.from({ length: month.daysInMonth() }, (_, i) => month.date(i + 1).hour(12));
  const cells = [...Array.from({ length: month.day() }, () => undefined), ...days];
  const weeks = Array.from({ length: Math.ceil(cells.length / 7) }, (_, week) =>
    Array.from({ length: 7 }, (_cell, i) => cells[week * 7 + i]),
  );

  const arrow = (step: 1 | -1) => {
    const next = month.add(step, 'month');
    const off = step < 0 ? next.endOf('month').isBefore(minDate, 'day') : next.isAfter(maxDate, 'day');
    return (
      <Press
        label={step < 0 ? 'Previous month' : 'Next month'}
        disabled={off}
        onPress={() => setMonth(next)}
        style={Layout.alignItemsCenter}
      >
        <Ionicons name={step < 0 ? 'chevron-back' : 'chevron-forward'} size={18} color="black" />
      </Press>
    );
  };

  return (
    <View>
      <View style={[Layout.rowHCenter, Layout.justifyContentBetween]}>
        {arrow(-1)}
        <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]} aria-live="polite">
          {month.format('MMMM YYYY')}
        </Text>
        {arrow(1)}
      </View>
      <View style={Layout.row}>
        {weekdays.map((name, i) => (
          <Text
            key={name}
            aria-label={name}
            style={[
              Fonts.tiny,
              Fonts.bold,
              Fonts.center,
              styles.cell,
              i === 6 && { color: selRangeStartEndColor },
            ]}
          >
            {name.charAt(0)}
          </Text>
        ))}
      </View>
      {weeks.map((week, at) => (
        <View key={month.add(at, 'week').valueOf()} style={Layout.row}>
          {week.map((day, i) => {
            if (!day) return <View key={weekdays[i]} style={styles.cell} />;
            const isStart = start?.isSame(day, 'day') ?? false;
            const isEnd = end?.isSame(day, 'day') ?? false;
            const isInside = Boolean(start && end && day.isAfter(start, 'day') && day.isBefore(end, 'day'));
            const isMark = isStart || isEnd;
            const band = end && !(isStart && isEnd) && (isInside || isMark);
            return (
              <Press
                key={weekdays[i]}
                label={day.format('D MMMM YYYY')}
                selected={isMark || isInside}
                disabled={isOff(day)}
                onPress={() => onDay(day.toDate())}
                style={[styles.cell, styles.day]}
              >
                {band && (
                  <View
                    style={[
                      styles.band,
                      { backgroundColor: isMark ? selDayColor : selRangeColor },
                      isStart && styles.fromHere,
                      isEnd && styles.toHere,
                    ]}
                  />
                )}
                <View
                  style={[
                    styles.mark,
                    day.isSame(dayjs(), 'day') && { backgroundColor: todayColor },
                    isMark && { backgroundColor: selRangeStartEndColor },
                  ]}
                >
                  <Text style={[Fonts.ltiny, Fonts.textblue, isMark && [Fonts.fw600, Fonts.white]]}>
                    {day.date()}
                  </Text>
                </View>
              </Press>
            );
          })}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  cell: { flex: 1, minWidth: 0 },
  day: { height: 44, alignItems: 'center' },
  band: { position: 'absolute', left: 0, right: 0, height: 30 },
  fromHere: { left: '50%' },
  toHere: { right: '50%' },
  mark: { width: 30, height: 30, borderRadius: 15, alignItems: 'center', justifyContent: 'center' },
});
