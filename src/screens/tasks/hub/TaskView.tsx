import Ionicons from '@expo/vector-icons/Ionicons';
import { LinearGradient } from 'expo-linear-gradient';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { cardStyle } from '@/components/ui/Card';
import { LoadError } from '@/components/ui/LoadError';
import { Pill } from '@/components/ui/Pill';
import { Press } from '@/components/ui/Press';
import { useNav } from '@/hooks/useNav';
import { isKnown, together, useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { diagonal, palette } from '@/theme/palette';
import { useMe } from '@/utils/me';
import { joined } from '@/utils/string';

import { MYTASKSCHEDULES_STATS } from '../documents';
import { layout } from '../layout';
import { RangePicker } from '../RangePicker';
import { firstRange, getFromToDate } from '../ranges';
import { countIn, STATUS_TONES, UNKNOWN } from '../status';
import { useEntryCounts } from '../useEntryCounts';
import { written } from '../wording';
import { CountColumns, PlanStates, QuickAction, SectionCard, StatTile } from './cards';
import { countStates } from './planStates';

const hues = {
  head: ['#4338ca', palette.violet600],
  mine: ['#818cf8', palette.indigo500],
  team: ['#fbbf24', palette.amber500],
  plans: ['#34d399', palette.emerald500],
  newPlan: ['#c084fc', '#a855f7'],
  late: ['#f87171', palette.red500],
  calm: [palette.slate400, palette.slate500],
} as const;

/** The user's own work and that of the user's plans at a glance, and the ways to both. */
export default function TaskView() {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const nav = useNav();
  const myId = useMe()?.Id;
  const [range, setRange] = useState(firstRange);
  const counts = useEntryCounts(range);
  const { toMe, byMe } = counts;
  const plans = useRead(
    MYTASKSCHEDULES_STATS,
    { Filters: { Conditions: [`CreatedById,=,${myId}`] } },
    { skip: !myId },
  );
  const figures = together(counts, plans);
  const { answer } = plans;
  const states = countStates(answer?.TaskSchedules ?? []);
  const planCount = answer?.Count ?? 0;
  const overdue = (toMe?.Overdue ?? 0) + (byMe?.Overdue ?? 0);
  const { FromDate, ToDate } = getFromToDate(range);

  const toMine = () => nav.navigate('MyTask');
  const toTeam = () => nav.navigate('AssignTask', { section: 'tasks' });
  const toPlans = () => nav.navigate('AssignTask', { section: 'plans' });
  const toNewPlan = () => nav.navigate('AssignTask', { section: 'plans', showTask: true });

  return (
    <ScrollView style={layout.screen}>
      <LinearGradient colors={hues.head} {...diagonal} style={styles.head}>
        <View style={styles.bar}>
          <Press label={t('Go_back')} onPress={nav.goBack} style={layout.centre}>
            <Ionicons name="arrow-back-sharp" size={22} color={Colors.white} />
          </Press>
          <View style={layout.fill}>
            <View style={[layout.wrap, styles.title]}>
              <Text role="heading" style={[Fonts.regular, Fonts.bold, Fonts.white]}>
                {t('Tasks')}
              </Text>
              {overdue > 0 && (
                <Pill
                  text={`${overdue} ${t('Overdue')}`}
                  icon="warning"
                  ink={Colors.white}
                  ground={STATUS_TONES.Overdue.dot}
                />
              )}
            </View>
            <Text
              style={[Fonts.tiny, Fonts.white]}
            >{`${written(FromDate, 'MMM D')} – ${written(ToDate)}`}</Text>
          </View>
        </View>
        <RangePicker value={range} onChange={setRange} look="glass" />
        <View style={styles.tiles}>
          <StatTile
            label="My Tasks"
            count={countIn(toMe, 'Total')}
            icon="person-outline"
            colors={hues.mine}
            onPress={toMine}
          />
          <StatTile
            label="Team Tasks"
            count={countIn(byMe, 'Total')}
            icon="people-outline"
            colors={hues.team}
            onPress={toTeam}
          />
          <StatTile
            label="Task Plans"
            count={isKnown(plans) ? planCount : UNKNOWN}
            icon="calendar-outline"
            colors={hues.plans}
            onPress={toPlans}
          />
          <StatTile
            label="Overdue"
            count={toMe && byMe ? overdue : UNKNOWN}
            icon="alert-circle-outline"
            colors={overdue ? hues.late : hues.calm}
            onPress={toMine}
          />
        </View>
      </LinearGradient>

      <View style={layout.page}>
        {figures.state === 'failed' && <LoadError block onRetry={figures.reload} />}
        <View style={[cardStyle, styles.actions]}>
          <QuickAction label="My Tasks" icon="checkbox-outline" colors={hues.mine} onPress={toMine} />
          <QuickAction label="Assign Tasks" icon="people-outline" colors={hues.team} onPress={toTeam} />
          <QuickAction label="Task Plans" icon="list-outline" colors={hues.plans} onPress={toPlans} />
          <QuickAction label="New Plan" icon="add-circle-outline" colors={hues.newPlan} onPress={toNewPlan} />
        </View>
        <SectionCard
          label="Tasks Assigned to Me"
          subtitle={t('Tasks I need to complete')}
          icon="person"
          colors={[palette.indigo500, '#4f46e5']}
          loading={counts.asking}
          onPress={toMine}
        >
          <CountColumns counts={toMe} />
        </SectionCard>
        <SectionCard
          label="Tasks Assigned by Me"
          subtitle={t('Task entries I created for my team')}
          icon="people"
          colors={['#ea8c0b', palette.amber600]}
          loading={counts.asking}
          onPress={toTeam}
        >
          <CountColumns counts={byMe} />
        </SectionCard>
        <SectionCard
          label="My Task Plans"
          subtitle={joined(
            ' · ',
            isKnown(plans) && t(planCount === 1 ? '1 plan' : '{{count}} plans', { count: planCount }),
            t('recurring & one-time'),
          )}
          icon="calendar"
          colors={[palette.emerald500, '#059669']}
          loading={plans.asking}
          onPress={toPlans}
        >
          {isKnown(plans) && <PlanStates counts={states} />}
        </SectionCard>
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  head: { paddingTop: 10, paddingBottom: 16, borderBottomLeftRadius: 26, borderBottomRightRadius: 26 },
  bar: { flexDirection: 'row', alignItems: 'center', paddingLeft: 4, paddingRight: 14 },
  title: { justifyContent: 'space-between' },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: 10, paddingHorizontal: 14, paddingTop: 4 },
  actions: { flexDirection: 'row', gap: 4, paddingHorizontal: 6 },
});
