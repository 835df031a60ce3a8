import Ionicons from '@expo/vector-icons/Ionicons';
import dayjs from 'dayjs';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';

import { isWithin, monthTitle, weeksOf, within } from './calendar';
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
  const { t, i18n } = useTranslation();
  const { Fonts, Layout } = useTheme();
  const [month, setMonth] = useState(() =>
    dayjs(endDate ?? startDate ?? within(new Date(), minDate, maxDate)).startOf('month'),
  );
  const start = startDate && dayjs(startDate);
  const end = endDate && dayjs(endDate);

  // While the second end is missing, days too far from the first cannot be chosen.
  const open = start && !end ? start : undefined;
  const isOff = (day: dayjs.Dayjs) =>
    !isWithin(day.toDate(), 'day', minDate, maxDate) ||
    (open !== undefined && Math.abs(day.diff(open, 'day')) > longest);

  const arrow = (step: 1 | -1) => {
    const next = month.add(step, 'month');
    const off = !isWithin(next.toDate(), 'month', minDate, maxDate);
    return (
      <Press
        label={t(step < 0 ? 'Previous month' : 'Next month')}
        disabled={off}
        onPress={() => setMonth(next)}
        rapid
        style={Layout.alignItemsCenter}
      >
        <Ionicons name={step < 0 ? 'chevron-back' : 'chevron-forward'} size={18} color={palette.black} />
      </Press>
    );
  };

  return (
    <View>
      <View style={[Layout.rowHCenter, Layout.justifyContentBetween]}>
        {arrow(-1)}
        <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]} aria-live="polite">
          {monthTitle(month, t)}
        </Text>
        {arrow(1)}
      </View>
      <View style={Layout.row}>
        {weekdays.map((name, i) => (
          <Text
            key={name}
            aria-label={t(name)}
            style={[
              Fonts.tiny,
              Fonts.bold,
              Fonts.center,
              styles.cell,
              i === 6 && { color: selRangeStartEndColor },
            ]}
          >
            {i18n.language === 'ta' ? t(name.slice(0, 3)) : name.charAt(0)}
          </Text>
        ))}
      </View>
      {weeksOf(month.toDate()).map((week, at) => (
        <View key={month.add(at, 'week').valueOf()} style={Layout.row}>
          {week.map((date, i) => {
            if (!date) return <View key={weekdays[i]} style={styles.cell} />;
            // Noon keeps the day the same in every time zone nearby.
            const day = dayjs(date).hour(12);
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
