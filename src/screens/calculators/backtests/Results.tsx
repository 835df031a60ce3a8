import dayjs from 'dayjs';
import { memo, useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { BarChart } from '@/components/charts/BarChart';
import { LineChart } from '@/components/charts/LineChart';
import { Card } from '@/components/ui/Card';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import { compactForm, CRORE, LAKH, THOUSAND, writeAmount } from '@/utils/amounts';

import { fixed } from '../formulas/numbers';
import type { Span } from '../frame/DateBoxes';
import { say } from '../frame/description';
import type { DatedRow, Outcome } from './plans';

// Decimals only where a tick has them: 1.5L and 2L would both read "2L".
const belowCrores = [
  [LAKH, 'L', 2],
  [THOUSAND, 'K', 1],
] as const;
const short = { symbol: '', trim: true, below: { fixed: 0 } };
const onLine = compactForm({ ...short, units: [[CRORE, 'C', 2], ...belowCrores] });
const onBars = compactForm({ ...short, units: belowCrores });

// Under keys of their own: two of the plain words stand for the table's abbreviations.
const barNames = ['Investment', 'Withdrawal', 'Remaining', 'Final'];
const barColors = ['#34A853', '#EA4335', '#4285F4', palette.purple];

const day = (date: Date) => dayjs(date).format('D/M/YYYY');

/** The chart and the summary of a replay. */
export const Results = memo(function Results({ outcome, span }: { outcome: Outcome; span: Span }) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const { rows, bars, lines, total } = outcome;

  const line = (label: string, text: string) => (
    <View
      key={label}
      accessible
      role="group"
      accessibilityLabel={`${label}, ${text}`}
      style={[styles.line, { borderColor: Colors.lightgrey }]}
    >
      <Text style={[Fonts.tiny, Fonts.textnumber, Layout.fill]}>{`${label}\u00a0:`}</Text>
      <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.textblue, Fonts.right, styles.figure]}>{text}</Text>
    </View>
  );

  return (
    <>
      <Card>
        {bars ? (
          <BarChart
            name={t('Total_Amount')}
            labels={barNames.map((name) => t(`${name} (bar)`, name))}
            series={[{ values: bars, color: barColors }]}
            height={240}
            write={onBars}
            grid
          />
        ) : (
          <ValueLine rows={rows} />
        )}
      </Card>
      <Card style={styles.card}>
        {line(t('Period'), t('{{from}} to {{to}}', { from: day(span.start), to: day(span.end) }))}
        {lines.map(([label, sign, text]) => line(say(t, label), text === 'N/A' ? text : `${sign} ${text}`))}
        <View accessible role="status" style={[styles.total, { backgroundColor: Colors.primary }]}>
          <Text style={[Fonts.tiny, Fonts.fw500, Fonts.white]}>{say(t, total[0])}</Text>
          <Text style={[Fonts.regular, Fonts.bold, Fonts.white]}>{`₹ ${fixed(total[1])}`}</Text>
        </View>
      </Card>
    </>
  );
});

function ValueLine({ rows }: { rows: readonly DatedRow[] }) {
  const { t } = useTranslation();
  const { valued, values, labels } = useMemo(() => {
    const own = rows.filter(({ value }) => value !== undefined);
    const every = Math.ceil(own.length / 4);
    return {
      valued: own,
      values: own.map(({ value = 0 }) => Math.round(value)),
      labels: own.map(({ time }, index) => (index % every ? '' : dayjs(time).format('MMM YYYY'))),
    };
  }, [rows]);
  return (
    <LineChart
      name={t('Total_Value')}
      values={values}
      labels={labels}
      color={palette.grass}
      dots="all"
      thickness={3}
      height={220}
      write={onLine}
      markerOf={(index) =>
        `${dayjs(valued[index]?.time).format('DD MMM YYYY')} ${writeAmount(values[index])}`
      }
    />
  );
}

const styles = StyleSheet.create({
  card: { gap: 0, padding: 0, overflow: 'hidden' },
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 14,
    paddingVertical: 10,
    borderBottomWidth: 1,
  },
  figure: { maxWidth: '70%' },
  total: { alignItems: 'center', padding: 12 },
});
