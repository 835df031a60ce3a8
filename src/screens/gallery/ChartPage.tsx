import { StyleSheet, View } from 'react-native';

import { BarChart } from '@/components/charts/BarChart';
import { DonutLegend, GradientDonut } from '@/components/charts/GradientDonut';
import { LineChart } from '@/components/charts/LineChart';
import { PieChart } from '@/components/charts/PieChart';
import { LoadError } from '@/components/ui/LoadError';
import { QrCode } from '@/components/ui/QrCode';
import { SectionHeader } from '@/components/ui/SectionHeader';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import { compactForm, LAKH, THOUSAND, writeAmount } from '@/utils/amounts';

import { Sample } from './Sample';

const short = compactForm({
  units: [
    [LAKH, 'L', 1],
    [THOUSAND, 'K', 1],
  ],
  trim: true,
});
const months = ['Jul 26', 'Aug 26', 'Sep 26', 'Oct 26', 'Nov 26', 'Dec 26'];
const earned = [38_000, 52_400, 47_150, 68_900, 61_200, 88_450];
const navs = Array.from(
  { length: 2600 },
  (_, day) => 40 + day / 40 + 6 * Math.sin(day / 130) + Math.sin(day / 9),
);
const slices = [
  { name: 'Equity', value: 48, color: palette.indigo500 },
  { name: 'Debt', value: 27, color: palette.rose500 },
  { name: 'Hybrid', value: 17, color: palette.amber500 },
  { name: 'Cash', value: 8, color: palette.emerald500 },
];

export function ChartPage() {
  const { Colors } = useTheme();
  return (
    <>
      <SectionHeader
        icon="trending-up"
        title="SectionHeader"
        subtitle="With a subtitle"
        color={palette.chartBlue}
      />
      <Sample name="BarChart">
        <BarChart
          name="Earnings"
          labels={months}
          series={[{ values: earned, color: palette.chartBlue }]}
          write={short}
        />
      </Sample>
      <Sample name="Two series, with a grid">
        <BarChart
          name="Activities"
          labels={['Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat']}
          series={[
            { name: 'Meetings', values: [4, 6, 2, 7, 5, 3], color: Colors.altprimary },
            { name: 'Prospects', values: [6, 4, 5, 9, 0, 4], color: Colors.orange },
          ]}
          height={150}
          valuesOnTop={false}
          grid
        />
      </Sample>
      <Sample name="More bars than room, one below 0">
        <BarChart
          name="Earnings"
          labels={[...months, ...months]}
          series={[
            { values: [12_000, -21_500, 0, ...earned, ...earned], color: slices.map(({ color }) => color) },
          ]}
          write={short}
        />
      </Sample>
      <Sample name="LineChart">
        <LineChart
          name="Trend"
          values={earned}
          labels={months}
          color="#4f6ef7"
          area="#4f6ef7"
          dots="all"
          write={short}
        />
      </Sample>
      <Sample name="2,600 points without axes">
        <View style={[styles.panel, { backgroundColor: Colors.altprimary }]}>
          <LineChart
            name="NAV"
            values={navs}
            color={Colors.secondary}
            area="#00c48c"
            thickness={1.8}
            axes={false}
            markerOf={(day) => `NAV : ${writeAmount(navs[day], { fixed: 2 })}\nDay ${day + 1}`}
          />
        </View>
      </Sample>
      <Sample name="GradientDonut and DonutLegend">
        <GradientDonut data={slices} size={190} centerLabel="Total AUM" centerValue="₹1.00 Cr" />
        <DonutLegend data={slices} write={(value) => short(value * LAKH)} />
      </Sample>
      <Sample name="PieChart">
        <PieChart name="Sectors" data={slices} />
      </Sample>
      <Sample name="QrCode">
        <QrCode value="https://example.com/?referrer=partner" />
      </Sample>
      <Sample name="LoadError in a block">
        <LoadError block onRetry={() => {}} />
      </Sample>
    </>
  );
}

const styles = StyleSheet.create({ panel: { padding: 8, borderRadius: 16 } });
