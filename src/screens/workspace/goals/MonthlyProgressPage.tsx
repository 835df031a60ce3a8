import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { useDay } from '@/hooks/useDay';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { Animated, cardIn, Icon, INK, popIn } from '@/theme/workspace';
import { writeAmount } from '@/utils/amounts';

import { Absent } from '../shared/Absent';
import { Chip } from '../shared/Chip';
import { GLASS, HAZE, PageHeader } from '../shared/PageHeader';
import { ProgressBar } from '../shared/ProgressBar';
import { page, pageContent, SLATE, spread } from '../shared/styles';
import { useOneOpen } from '../shared/useOneOpen';
import { MY_MONTHLY_PROGRESS } from './documents';
import { GroupCard, MetricFigure } from './GroupCard';
import {
  GOAL_STATES,
  groupMetrics,
  groupTotals,
  metricCount,
  monthLabel,
  overallPct,
  stateOf,
  type Metric,
  type MetricGroup,
} from './metrics';

/** How far the advisor has come with each group of the month's goals. */
export default function MonthlyProgressPage() {
  const progress = useRead(MY_MONTHLY_PROGRESS);
  useDay(undefined, progress.reload);
  const [open, toggle] = useOneOpen<string>();
  const set = progress.answer;
  const groups = groupMetrics(set?.Metrics);

  return (
    <View style={page}>
      <PageHeader title="Monthly Progress">
        {progress.state === 'failed' ? null : <Summary month={monthLabel(set?.Month)} groups={groups} />}
      </PageHeader>
      {groups.length ? (
        <ScrollView contentContainerStyle={pageContent}>
          {groups.map((group, index) => (
            <GroupCard
              key={group.groupKey}
              group={group}
              line={metricCount(group)}
              badge={<Chip text={stateOf(group).label} color={stateOf(group).color} />}
              summary={<Totals group={group} />}
              open={open === group.groupKey}
              onToggle={() => toggle(group.groupKey)}
              entering={cardIn(index, 80)}
              renderMetric={(metric) => <MetricLine metric={metric} color={group.iconColor} />}
            />
          ))}
        </ScrollView>
      ) : (
        <Absent
          read={progress}
          icon="target"
          title="No goals yet"
          text="Set your monthly commitment to start tracking progress."
        />
      )}
    </View>
  );
}

function Summary({ month, groups }: { month: string; groups: MetricGroup[] }) {
  const { Colors, Fonts } = useTheme();
  const overall = overallPct(groups);
  const faint = [Fonts.lmicro, Fonts.fw500, { color: HAZE }];
  return (
    <>
      <Text role="heading" style={[faint, styles.caption]}>{`${month.toUpperCase()} · OVERALL`}</Text>
      <View style={spread}>
        <Text style={[Fonts.slarge, Fonts.fw700, Fonts.white]}>{overall}%</Text>
        <Text style={[Fonts.tiny, styles.rest, { color: HAZE }]}>across all goal plans</Text>
        <Icon name="trending-up" size={24} color={Colors.white} />
      </View>
      <ProgressBar pct={overall} color={Colors.white} track={GLASS} height={8} />
      <View style={[spread, styles.ends]}>
        <Text style={faint}>0%</Text>
        <Text style={faint}>Target: 100%</Text>
      </View>
      <View style={spread}>
        {GOAL_STATES.map((state, index) => (
          <Animated.View
            key={state.label}
            entering={popIn(index)}
            style={[styles.pill, { backgroundColor: Colors.white }]}
          >
            <Text style={[Fonts.lmicro, Fonts.fw600, { color: state.color }]}>
              <Text style={[Fonts.ssmall, Fonts.fw700]}>
                {groups.filter((group) => stateOf(group) === state).length}
              </Text>
              {` ${state.label}`}
            </Text>
          </Animated.View>
        ))}
      </View>
    </>
  );
}

function Totals({ group }: { group: MetricGroup }) {
  const { Fonts } = useTheme();
  const { achieved, target } = groupTotals(group);
  return (
    <View style={spread}>
      <View>
        <Text style={[Fonts.microB, { color: SLATE }]}>Achieved</Text>
        <Text style={[Fonts.small, Fonts.fw700, { color: group.iconColor }]}>{achieved}</Text>
      </View>
      <View>
        <Text style={[Fonts.microB, Fonts.right, { color: SLATE }]}>Target</Text>
        <Text style={[Fonts.small, Fonts.fw600, Fonts.right, { color: INK }]}>{target}</Text>
      </View>
    </View>
  );
}

function MetricLine({ metric, color }: { metric: Metric; color: string }) {
  const { Fonts } = useTheme();
  return (
    <>
      <View style={spread}>
        <Text style={[Fonts.ltiny, Fonts.fw500, styles.rest, { color: INK }]}>{metric.Label}</Text>
        <Text style={[Fonts.ltiny, Fonts.fw700, { color }]}>{writeAmount(metric.Pct, { symbol: '' })}%</Text>
      </View>
      <ProgressBar pct={metric.Pct} color={color} height={4} />
      <View style={spread}>
        <MetricFigure metric={metric} of="Achieved" />
        <MetricFigure metric={metric} of="Target" />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  caption: { letterSpacing: 1.2 },
  rest: { flex: 1 },
  ends: { marginTop: 4, marginBottom: 10 },
  pill: { flexGrow: 1, alignItems: 'center', paddingVertical: 6, borderRadius: 12 },
});
