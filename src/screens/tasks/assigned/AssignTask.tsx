import Ionicons from '@expo/vector-icons/Ionicons';
import { useCallback, useContext, useDeferredValue, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

import { Press } from '@/components/ui/Press';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { useOpened } from '@/entries/useOpened';
import { useNav } from '@/hooks/useNav';
import { usePagedList } from '@/hooks/usePagedList';
import { useTheme } from '@/theme';
import { palette, shadows } from '@/theme/palette';
import type { ScreenProps } from '@/utils/navigation';

import { Behind } from '../Behind';
import { ASSIGNEDTASKS, MYTASKSCHEDULES, occurrenceKeys, type Schedule } from '../documents';
import { AddTask } from '../form/AddTask';
import { LINE, layout } from '../layout';
import { RangePicker } from '../RangePicker';
import { andBucket, firstRange, rangeConditions, type Bucket } from '../ranges';
import { EntryRow, PlanRow } from '../rows';
import { ScheduleList } from '../ScheduleList';
import { useBackToHub } from '../useBackToHub';
import { useEntryCounts } from '../useEntryCounts';
import { BucketTabs, StatsStrip } from './Overview';

type Section = 'tasks' | 'plans';

/** The plans that the user has made, and their entries. */
export default function AssignTask({ route: { params } }: ScreenProps<'AssignTask'>) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const nav = useNav();
  const leave = useBackToHub();
  const bottom = 20 + (useContext(SafeAreaInsetsContext)?.bottom ?? 0);
  const [section, setSection] = useState<Section>(params?.section === 'tasks' ? 'tasks' : 'plans');
  // Without an identifier it is a new plan's form.
  const { opened, open, close } = useOpened<{ Id?: string }>(
    params?.showTask ? { Id: params.Id } : undefined,
  );
  const [range, setRange] = useState(firstRange);
  const [bucket, setBucket] = useState<Bucket>();

  const counts = useEntryCounts(range, section !== 'tasks');
  // What was tapped is marked before the rows are drawn.
  const listed = useDeferredValue(section);
  const [listedRange, listedBucket] = [useDeferredValue(range), useDeferredValue(bucket)];
  const entries = usePagedList(ASSIGNEDTASKS, {
    filters: {
      Sort: [{ Field: 'StartDateTime', Order: 'desc' }],
      Conditions: [...rangeConditions(listedRange), ...andBucket(listedBucket)],
    },
    keys: occurrenceKeys,
    ready: listed === 'tasks',
  });
  const plans = usePagedList(MYTASKSCHEDULES, { ready: listed === 'plans' });

  // The server lists campaign assignments among the plans. They have no entries: their cards are what there is to see.
  const openPlan = useCallback(
    ({ Id, TaskSubType, TaskCount }: Schedule) =>
      TaskSubType && !TaskCount ? nav.navigate('ActivitiesHome') : nav.navigate('TaskPlan', { Id }),
    [nav],
  );

  return (
    <View style={layout.screen}>
      <ScreenHeader headerName="Assigned Tasks" onPress={opened ? close : leave} />
      <Behind panel={opened && <AddTask taskId={opened.Id} onClose={close} />}>
        <SectionToggle value={section} onChange={setSection} />
        {listed === 'tasks' ? (
          <ScheduleList
            key="tasks"
            list={entries}
            Row={EntryRow}
            onPress={open}
            empty="No tasks found."
            header={
              <>
                <RangePicker value={range} onChange={setRange} look="amber" />
                <StatsStrip counts={counts.byMe} />
                <BucketTabs counts={counts.byMe} value={bucket} onChange={setBucket} />
              </>
            }
          />
        ) : (
          <ScheduleList key="plans" list={plans} Row={PlanRow} onPress={openPlan} empty="No Task found." />
        )}
        <Press
          label={t('New Plan')}
          onPress={() => open({})}
          style={[styles.add, { bottom, backgroundColor: Colors.primary }]}
        >
          <Ionicons name="add" size={30} color={Colors.white} />
        </Press>
      </Behind>
    </View>
  );
}

const sections = [
  ['tasks', 'Tasks'],
  ['plans', 'Task Plans'],
] as const;

function SectionToggle({ value, onChange }: { value: Section; onChange: (section: Section) => void }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  return (
    <View role="tablist" style={styles.toggle}>
      {sections.map(([section, label]) => (
        <Press
          key={section}
          role="tab"
          selected={section === value}
          label={t(label)}
          onPress={() => onChange(section)}
          style={[styles.segment, section === value && styles.raised]}
        >
          <Text style={[Fonts.ltiny, Fonts.fw600, section === value ? Fonts.textblue : layout.muted]}>
            {t(label)}
          </Text>
        </Press>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  toggle: {
    flexDirection: 'row',
    margin: 12,
    marginBottom: 6,
    padding: 3,
    borderRadius: 15,
    backgroundColor: LINE,
  },
  segment: { flex: 1, alignItems: 'center', borderRadius: 12 },
  raised: { backgroundColor: palette.white, boxShadow: '0 1px 4px rgba(15, 23, 42, 0.14)' },
  add: {
    position: 'absolute',
    right: 18,
    width: 56,
    height: 56,
    alignItems: 'center',
    borderRadius: 28,
    boxShadow: shadows.raised,
  },
});
