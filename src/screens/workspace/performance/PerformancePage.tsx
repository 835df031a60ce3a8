import { useState, type ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';
import {
  AMBER,
  Animated,
  cardIn,
  CREAM,
  GREEN,
  INK,
  NAVY,
  ORANGE,
  popIn,
  sectionIn,
  type IconName,
} from '@/theme/workspace';

import { Chip } from '../shared/Chip';
import { Gradient } from '../shared/Gradient';
import { Heading } from '../shared/headings';
import { IconTile } from '../shared/IconTile';
import { BellButton, GLASS } from '../shared/PageHeader';
import { ProgressBar } from '../shared/ProgressBar';
import { card, page, pageContent, SLATE, spread } from '../shared/styles';
import { EarningsAreaChart, WeeklyBarChart } from './charts';
import { GOALS, INCENTIVES, PENDING } from './samples';

const PERIODS = [
  ['week', 'This Week'],
  ['month', 'This Month'],
  ['quarter', 'Quarter'],
] as const;

const LEGEND = [
  ['Meetings', NAVY],
  ['Prospects', ORANGE],
] as const;

export default function PerformancePage() {
  const { Fonts } = useTheme();
  const { width } = useWindowDimensions();
  const quiet = [Fonts.tiny, { color: SLATE }];
  const strong = [Fonts.ltiny, Fonts.fw700, { color: INK }];

  return (
    <ScrollView style={page} showsVerticalScrollIndicator={false}>
      <Header />
      <View style={pageContent}>
        <Animated.View entering={sectionIn()} style={[card, styles.card]}>
          <Heading>Earnings Trend</Heading>
          <EarningsAreaChart width={width - 64} />
        </Animated.View>
        <Animated.View entering={sectionIn(80)} style={[card, styles.card]}>
          <Heading>Weekly Activities</Heading>
          <WeeklyBarChart width={width - 64} />
          <View style={[styles.row, styles.legend]}>
            {LEGEND.map(([label, backgroundColor]) => (
              <View key={label} style={styles.row}>
                <View style={[styles.dot, { backgroundColor }]} />
                <Text style={quiet}>{label}</Text>
              </View>
            ))}
          </View>
        </Animated.View>

        <Heading>Goal-wise Progress</Heading>
        <View style={styles.grid}>
          {GOALS.map(({ label, value, of, pct, color }, index) => (
            <Animated.View key={label} entering={popIn(index, 100)} style={[card, styles.goal]}>
              <Text style={[Fonts.microB, Fonts.fw700, styles.caption, { color }]}>{label}</Text>
              <Text style={[Fonts.regular, Fonts.fw700, { color: INK }]}>{value}</Text>
              <ProgressBar pct={pct} color={color} />
              <View style={spread}>
                <Text style={[Fonts.tiny, Fonts.fw700, { color }]}>{`${pct}%`}</Text>
                <Text style={quiet}>{of}</Text>
              </View>
            </Animated.View>
          ))}
        </View>

        <Heading>Earnings Breakdown</Heading>
        <Breakdown index={0} icon="dollar-sign" title="COMMISSION" amount="₹32,500" pill="+12%" color={GREEN}>
          <ProgressBar pct={65} color={GREEN} />
          <View style={spread}>
            <Text style={quiet}>This Month</Text>
            <Text style={quiet}>65% of target</Text>
          </View>
        </Breakdown>
        <Breakdown
          index={1}
          icon="clock"
          title="PENDING PAYOUT"
          amount="₹14,200"
          pill="3 pending"
          color={ORANGE}
        >
          <View style={styles.row}>
            {PENDING.map(({ label, amount }) => (
              <View key={label} style={styles.cell}>
                <Text style={[Fonts.microB, { color: SLATE }]}>{label}</Text>
                <Text style={strong}>{amount}</Text>
              </View>
            ))}
          </View>
        </Breakdown>
        <Breakdown index={2} icon="star" title="INCENTIVES" amount="₹8,750" pill="Eligible" color={AMBER}>
          {INCENTIVES.map(({ label, amount, pct, color }) => (
            <View key={label} style={styles.incentive}>
              <View style={spread}>
                <Text style={quiet}>{label}</Text>
                <Text style={strong}>{amount}</Text>
              </View>
              <ProgressBar pct={pct} color={color} />
            </View>
          ))}
        </Breakdown>
      </View>
    </ScrollView>
  );
}

function Header() {
  const { Colors, Fonts } = useTheme();
  const [period, setPeriod] = useState<string>('week');
  return (
    <Gradient style={styles.header}>
      <View style={spread}>
        <Text role="heading" style={[Fonts.regular, Fonts.fw700, Fonts.white]}>
          My Performance
        </Text>
        <BellButton />
      </View>
      <View role="radiogroup" style={styles.row}>
        {PERIODS.map(([key, label], index) => (
          <Animated.View key={key} entering={popIn(index)}>
            <Press role="radio" label={label} checked={key === period} onPress={() => setPeriod(key)}>
              <Text
                style={[
                  Fonts.tiny,
                  Fonts.fw600,
                  styles.chip,
                  key === period ? { color: INK, backgroundColor: Colors.white } : Fonts.white,
                ]}
              >
                {label}
              </Text>
            </Press>
          </Animated.View>
        ))}
      </View>
    </Gradient>
  );
}

type BreakdownProps = {
  index: number;
  icon: IconName;
  title: string;
  amount: string;
  pill: string;
  color: string;
  children: ReactNode;
};

function Breakdown({ index, icon, title, amount, pill, color, children }: BreakdownProps) {
  const { Fonts } = useTheme();
  return (
    <Animated.View entering={cardIn(index, 150)} style={[card, styles.card]}>
      <View style={styles.row}>
        <IconTile icon={icon} color={color} size={44} />
        <View style={styles.figure}>
          <Text style={[Fonts.microB, Fonts.fw700, styles.caption, { color: SLATE }]}>{title}</Text>
          <Text style={[Fonts.lsmall, Fonts.fw700, { color: INK }]}>{amount}</Text>
        </View>
        <Chip text={pill} color={color} />
      </View>
      {children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  header: { paddingLeft: 16, paddingRight: 12, paddingVertical: 10 },
  chip: {
    paddingHorizontal: 14,
    paddingVertical: 7,
    borderRadius: 16,
    overflow: 'hidden',
    backgroundColor: GLASS,
  },
  card: { gap: 10, padding: 15 },
  legend: { justifyContent: 'center', gap: 20 },
  dot: { width: 9, height: 9, borderRadius: 5 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  goal: { flexGrow: 1, flexBasis: '40%', gap: 5 },
  caption: { letterSpacing: 0.8 },
  figure: { flex: 1, paddingLeft: 4 },
  cell: { flex: 1, alignItems: 'center', paddingVertical: 8, borderRadius: 12, backgroundColor: CREAM },
  incentive: { gap: 4 },
});
