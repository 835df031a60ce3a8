import dayjs from 'dayjs';
import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';

import { LineChart } from '@/components/charts/LineChart';
import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';
import { short } from '@/translations';

import { calculatePeriodReturns, getAvailableTimeframes, NOT_AVAILABLE, pointsSince } from './returns';
import type { NavPoint, Period, PeriodReturns } from './returns';
import { useGainColor } from './useGainColor';

type Props = {
  mfNav: { Dates?: readonly unknown[] | null; Navs?: readonly unknown[] | null } | null | undefined;
  /** `pointsOf(mfNav)`, kept between drawings. */
  mfNavArr: readonly NavPoint[];
  /** Its returns, where the caller has them already. */
  results?: PeriodReturns;
  selectedPeriod: Period;
  onPeriodChange: (period: Period) => void;
};

/** A scheme's NAVs over a period, under its return and above the periods on offer. It needs a deep ground. */
export function NavLineChart({ mfNav, mfNavArr, results, selectedPeriod, onPeriodChange }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const gainColor = useGainColor('deep');
  // On a short phone the periods below the line stay in sight.
  const isShort = useWindowDimensions().height < 720;
  const { latestNav, returns } = useMemo(
    () => results ?? calculatePeriodReturns(mfNavArr),
    [results, mfNavArr],
  );
  const periods = useMemo(() => getAvailableTimeframes(mfNavArr), [mfNavArr]);
  const points = useMemo(() => pointsSince(mfNavArr, selectedPeriod, dayjs()), [mfNavArr, selectedPeriod]);
  const values = useMemo(() => points.map(({ Navs }) => Navs), [points]);
  if (!mfNav?.Dates || !mfNav.Navs) return null;

  const headline = returns[selectedPeriod] ?? NOT_AVAILABLE;
  const ink = (figure: string) => ({
    color:
      figure === NOT_AVAILABLE ? Colors.primary : Number(figure) < 0 ? gainColor(figure) : Colors.secondary,
  });
  const caption = (text: string) => <Text style={[Fonts.tiny, Fonts.fw500, Fonts.white]}>{text}</Text>;
  const markerOf = (at: number) =>
    `NAV : ₹${values[at]?.toFixed(2)}\n${dayjs(points[at]?.Dates).format('DD MMM YY')}`;

  return (
    <View style={[styles.block, isShort && styles.low]}>
      <View style={styles.headline}>
        <Text style={[Fonts.lregular, Fonts.bold, ink(headline)]}>
          {`${headline}% `}
          {caption(t('{{period}} Return', { period: t(selectedPeriod) }))}
        </Text>
        <Text style={[Fonts.small, Fonts.fw600, ink(latestNav)]}>
          {`₹${latestNav} `}
          {caption(t('Latest Nav'))}
        </Text>
      </View>
      {values.length ? (
        <LineChart
          name={t('NAV Trend')}
          values={values}
          color={Colors.secondary}
          area="#00C48C"
          thickness={1.8}
          height={isShort ? 150 : 220}
          axes={false}
          markerOf={markerOf}
        />
      ) : (
        <Text style={[Fonts.tiny, Fonts.mediumblue, Fonts.center]}>{t('No chart data available')}</Text>
      )}
      <View role="radiogroup" style={styles.chips}>
        {periods.map(({ label, value }) => {
          const chosen = value === selectedPeriod;
          const look = chosen
            ? { backgroundColor: Colors.secondary, borderColor: Colors.secondary }
            : { borderColor: Colors.white };
          return (
            <Press
              key={value}
              role="radio"
              label={t(label)}
              checked={chosen}
              onPress={() => onPeriodChange(value)}
            >
              <View style={[styles.chip, look]}>
                <Text style={[Fonts.tiny, Fonts.fw600, chosen ? Fonts.black : Fonts.white]}>
                  {t(short(label))}
                </Text>
              </View>
            </Press>
          );
        })}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { minHeight: 370, justifyContent: 'space-between', paddingTop: 14, paddingBottom: 8 },
  low: { minHeight: 300 },
  headline: { paddingHorizontal: 16 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-evenly' },
  chip: {
    alignItems: 'center',
    marginHorizontal: 3,
    paddingHorizontal: 5,
    paddingVertical: 5,
    borderWidth: 1,
    borderRadius: 14,
  },
});
