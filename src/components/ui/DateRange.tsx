import Ionicons from '@expo/vector-icons/Ionicons';
import dayjs from 'dayjs';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';

import { hexToRgbA, useTheme } from '@/theme';

import { Button } from './Button';
import { RANGE_CHIP, rangeOfChip, rangeText, rangeWithDay, type Range } from './dateRangeRules';
import { HorizontalScroll, type Chip } from './HorizontalScroll';
import { MonthCalendar } from './MonthCalendar';
import { Sheet } from './Sheet';

type DateChip = Chip & { endKey?: number };

type Props = {
  open: boolean;
  setOpen: (open: boolean) => void;
  /** Called by "Apply", which leaves the closing to it. */
  onDateChange: (range: Required<Range>) => void;
  defStartDate?: Date;
  defEndDate?: Date;
  /** 300 days ago when absent. */
  minDate?: Date;
  /** Today when absent: a range in the future needs one. */
  maxDate?: Date;
  selRangeColor?: string;
  todayColor?: string;
  selDayColor?: string;
  selRangeStartEndColor?: string;
  /** In place of the usual quick choices. */
  buttons?: readonly DateChip[];
};

const presets: readonly DateChip[] = [
  { key: 7, label: 'Last 7 days' },
  { key: 30, label: 'Last 30 days' },
  { key: 60, label: 'Last 2 months' },
  { key: 180, label: 'Last 6 months' },
];

/** A sheet in which a range of days is chosen. A choice that was not applied is still there when it opens again. */
export function DateRange({
  open,
  setOpen,
  onDateChange,
  defStartDate,
  defEndDate,
  minDate,
  maxDate,
  selRangeColor,
  todayColor,
  selDayColor,
  selRangeStartEndColor,
  buttons = presets,
}: Props) {
  const { t } = useTranslation();
  const { Colors, Gutters } = useTheme();
  const [range, setRange] = useState<Range>({ startDate: defStartDate, endDate: defEndDate });
  const [chip, setChip] = useState(RANGE_CHIP);
  const { startDate, endDate } = range;

  const written = rangeText(startDate, endDate ?? startDate);
  const rangeChip: DateChip = {
    key: RANGE_CHIP,
    label: written,
    width: 160,
    customPadding: 6,
    fontSize: 12,
    Icon: <Ionicons name="calendar-clear-outline" size={11} color={Colors.textGray800} />,
  };

  const pressChip = (pressed: DateChip) => {
    if (pressed.key === chip) return;
    setChip(pressed.key);
    if (pressed.key !== RANGE_CHIP) setRange(rangeOfChip(pressed));
  };
  const pressDay = (day: Date) => {
    setChip(RANGE_CHIP);
    setRange(rangeWithDay(range, day));
  };

  return (
    <Sheet open={open} setOpen={setOpen} label={t('Date range')} radius={10}>
      <ScrollView
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[Gutters.defHPadding, styles.content]}
      >
        <HorizontalScroll data={[rangeChip, ...buttons]} selected={chip} onClick={pressChip} />
        <View style={[styles.box, { borderColor: hexToRgbA(Colors.black, 0.1) }]}>
          <MonthCalendar
            // A quick choice shows the month in which it ends.
            key={chip === RANGE_CHIP ? RANGE_CHIP : endDate?.valueOf()}
            range={range}
            onDay={pressDay}
            minDate={minDate ?? dayjs().subtract(300, 'day').toDate()}
            maxDate={maxDate ?? dayjs().toDate()}
            longest={600}
            selRangeColor={selRangeColor ?? Colors.primLight}
            todayColor={todayColor ?? Colors.secLight}
            selDayColor={selDayColor ?? Colors.primLight}
            selRangeStartEndColor={selRangeStartEndColor ?? Colors.primary}
          />
        </View>
        <Button
          text="Apply"
          disabled={!startDate || !endDate}
          onClick={() => startDate && endDate && onDateChange({ startDate, endDate })}
          containerStyle={styles.apply}
        />
      </ScrollView>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  content: { gap: 12 },
  box: { height: 348, padding: 8, borderWidth: 1, borderRadius: 13 },
  apply: { borderRadius: 12 },
});
