import dayjs from 'dayjs';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { rangeWithDay, type Range } from '@/components/ui/dateRangeRules';
import { HeaderButton } from '@/components/ui/HeaderButton';
import { MonthCalendar } from '@/components/ui/MonthCalendar';
import { Sheet } from '@/components/ui/Sheet';
import { WideButton } from '@/components/ui/WideButton';
import { useDay } from '@/hooks/useDay';
import { hexToRgbA, useTheme } from '@/theme';

import { BackArrow } from '../shared/BackArrow';
import { writeRange, type CallRange } from '../shared/dateBounds';

const DAYS_BACK = 60;

type Props = {
  /** The sums are missing until they are known. */
  total?: number;
  toCall?: number;
  completed?: number;
  range: CallRange;
  setRange: (range: CallRange) => void;
};

/** The sums of a range of days, and the choice of that range. */
export function CallListHeader({ total, toCall, completed, range, setRange }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const [open, setOpen] = useState(false);
  const [{ startDate, endDate }, setPicked] = useState<Range>({});
  const today = dayjs(useDay());

  const pick = () => {
    setPicked({ startDate: range.selectedStartDate, endDate: range.selectedEndDate });
    setOpen(true);
  };
  const select = () => {
    if (startDate && endDate) setRange({ selectedStartDate: startDate, selectedEndDate: endDate });
    setOpen(false);
  };

  return (
    <View style={[styles.block, { backgroundColor: Colors.primary }]}>
      <View style={[Layout.rowHCenter, styles.top]}>
        <BackArrow />
        <Figure label={t('TOTAL CALLS')} count={total} />
        <HeaderButton
          text={writeRange(range, 'DD MMM YYYY')}
          clickEvt={pick}
          style={styles.dates}
          tStyle={[Fonts.tiny, Fonts.fw600]}
        />
      </View>
      <View style={[styles.parts, { backgroundColor: hexToRgbA(Colors.altprimary, 0.3) }]}>
        <Figure label={t('TO CALL')} count={toCall} />
        <Figure label={t('COMPLETED')} count={completed} />
      </View>
      <Sheet open={open} setOpen={setOpen} label={t('Date range')}>
        <View style={styles.sheet}>
          <MonthCalendar
            range={{ startDate, endDate }}
            onDay={(day) => setPicked(rangeWithDay({ startDate, endDate }, day))}
            minDate={today.subtract(DAYS_BACK, 'day').toDate()}
            maxDate={today.toDate()}
            longest={DAYS_BACK}
            selRangeColor={Colors.primLight}
            todayColor={Colors.secLight}
            selDayColor={Colors.primLight}
            selRangeStartEndColor={Colors.primary}
          />
          <WideButton text="Select" disabled={!startDate || !endDate} onClick={select} />
        </View>
      </Sheet>
    </View>
  );
}

function Figure({ label, count = '—' }: { label: string; count?: number | string }) {
  const { Fonts } = useTheme();
  return (
    <View accessible role="group" accessibilityLabel={`${label} ${count}`} style={styles.figure}>
      <Text numberOfLines={1} style={[Fonts.micro, Fonts.fw500]}>
        {label}
      </Text>
      <Text style={[Fonts.regular, Fonts.bold, Fonts.white]}>{count}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  block: {
    height: 150,
    justifyContent: 'space-evenly',
    borderBottomLeftRadius: 24,
    borderBottomRightRadius: 24,
  },
  top: { paddingLeft: 8, paddingRight: 15, gap: 4 },
  dates: { paddingHorizontal: 4 },
  parts: { flexDirection: 'row', marginHorizontal: 15, paddingVertical: 8, borderRadius: 16 },
  figure: { flex: 1, alignItems: 'center' },
  sheet: { gap: 12, paddingHorizontal: 16 },
});
