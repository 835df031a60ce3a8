import { memo, useCallback, useMemo, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { noOutline } from '@/components/forms/fields/fieldStyles';
import { TextBox } from '@/components/forms/fields/TextBox';
import { FormScroll } from '@/components/forms/FormScroll';
import { Imageurl } from '@/components/ui/Imageurl';
import { Press } from '@/components/ui/Press';
import { ScreenFoot } from '@/components/ui/WideButton';
import { useEntries } from '@/entries/useEntries';
import { AboutRecord, useKept, whereabouts } from '@/entries/useKept';
import { reasonOf } from '@/graphql/outcome';
import { useCorrection } from '@/hooks/useCorrection';
import { useDay } from '@/hooks/useDay';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { alpha, Animated, cardIn, GREEN, Icon, INK, NAVY, ORANGE, sectionIn } from '@/theme/workspace';
import { amountOf } from '@/utils/amounts';
import { showMessage } from '@/utils/flash';

import { Absent } from '../shared/Absent';
import { Chip } from '../shared/Chip';
import { GREENS } from '../shared/Gradient';
import { FootButton } from '../shared/GradientButton';
import { HAZE, PageHeader } from '../shared/PageHeader';
import { ProgressBar } from '../shared/ProgressBar';
import { MIST, page, pageContent, SLATE, spread } from '../shared/styles';
import { keepTargets, MY_MONTHLY_PROGRESS, SUBMIT_MONTHLY_GOALS } from './documents';
import { GoalsSubmitted } from './GoalsSubmitted';
import { GroupCard, MetricFigure } from './GroupCard';
import { IncomeGoalCelebration } from './IncomeGoalCelebration';
import {
  fmtMetric,
  groupAvgPct,
  groupMetrics,
  incomeToCelebrate,
  metricCount,
  monthLabel,
  targetsOf,
  unreadTarget,
  targetText,
  typedOf,
  type GoalSet,
  type Metric,
  type MetricGroup,
  type Typed,
} from './metrics';

/** Where the advisor commits to the month's targets. */
export default function MonthlyGoalsPage() {
  const { Fonts } = useTheme();
  const progress = useRead(MY_MONTHLY_PROGRESS);
  // The page may stay open into the next month, and the server takes no goals for one that is over.
  useDay(undefined, progress.reload);
  const set = progress.answer;
  // Another month or catalogue starts the form anew.
  const edition = set?.Metrics?.length && `${set.Month} ${set.Metrics.length}`;
  if (set && edition)
    return (
      <AboutRecord value={edition}>
        <Commitment key={edition} set={set} progress={progress} />
      </AboutRecord>
    );
  return (
    <View style={page}>
      <Header />
      {progress.state === 'failed' ? (
        <Absent
          icon="alert-triangle"
          color={ORANGE}
          title="Couldn’t load goals"
          text={reasonOf(progress, 'Please try again.')}
        >
          <Press label="Try again" onPress={progress.reload}>
            <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.link]}>Try again</Text>
          </Press>
        </Absent>
      ) : (
        <>
          <Strip set={set} />
          <Absent
            read={progress}
            icon="target"
            title="No goals available"
            text="The goal catalogue hasn’t been set up yet. Contact your admin."
          />
        </>
      )}
    </View>
  );
}

type CommitmentProps = {
  set: GoalSet;
  progress: Record<'readAgain' | 'reload', () => Promise<unknown>>;
};

function Commitment({ set, progress }: CommitmentProps) {
  const { Colors, Fonts } = useTheme();
  const metrics = set.Metrics ?? [];
  const groups = useMemo(() => groupMetrics(set.Metrics), [set]);
  const income = incomeToCelebrate(metrics);
  const editable = set.Editable !== false;

  const [submitted, setSubmitted] = useState(false);
  const [{ open }, setPlace] = useKept(() => ({ open: groups[0]?.groupKey }), whereabouts);
  const [typed, setTyped, form] = useEntries(
    set,
    typedOf,
    Object.fromEntries(
      metrics.map(({ MetricKey, Label, Unit }) => [
        MetricKey,
        { label: Label ?? undefined, write: (target: string) => fmtMetric(target, Unit) },
      ]),
    ),
  );
  const setTarget = useCallback(
    (key: string, target: string) => setTyped((now) => ({ ...now, [key]: target })),
    [setTyped],
  );
  const toggle = useCallback(
    (key: string) => setPlace((now) => ({ open: now.open === key ? undefined : key })),
    [setPlace],
  );

  const [save, saving] = useCorrection(SUBMIT_MONTHLY_GOALS, {
    forms: [form],
    readAgain: progress.readAgain,
    variables: () => ({ Input: { Month: set.Month, Targets: targetsOf(metrics, typed) } }),
    repeat: true,
    update: keepTargets,
  });

  async function submit() {
    // A folded group has no box that could hold the button back.
    const unread = unreadTarget(metrics, typed);
    if (unread) return setPlace({ open: unread.GroupKey });
    if (!(await save()).ok)
      return showMessage({ message: 'Could not submit goals. Please try again.', type: 'danger' });
    setSubmitted(true);
    void progress.reload();
  }

  if (submitted) return <GoalsSubmitted month={monthLabel(set.Month)} onBack={() => setSubmitted(false)} />;
  const footer = editable ? (
    <FootButton
      text={saving ? 'Submitting…' : 'Submit Monthly Commitment'}
      colors={GREENS}
      busy={saving}
      onPress={submit}
    />
  ) : (
    <ScreenFoot style={{ backgroundColor: Colors.white }}>
      <Text style={[Fonts.tiny, Fonts.fw500, Fonts.center, styles.locked]}>
        {`Commitment ${set.Status ?? ''} — locked for this month`}
      </Text>
    </ScreenFoot>
  );
  return (
    <View style={page}>
      <Header />
      <Strip set={set} />
      <FormScroll footer={footer} contentContainerStyle={[pageContent, styles.list]}>
        {income && (
          <Animated.View entering={sectionIn()}>
            <IncomeGoalCelebration
              pct={amountOf(income.Pct)}
              achieved={fmtMetric(income.Achieved, 'currency')}
              target={fmtMetric(income.Target, 'currency')}
            />
          </Animated.View>
        )}
        {groups.map((group, index) => (
          <TargetGroup
            key={group.groupKey}
            group={group}
            index={index}
            open={open === group.groupKey}
            toggle={toggle}
            typed={editable && open === group.groupKey ? typed : NOTHING}
            setTarget={setTarget}
            editable={editable}
          />
        ))}
      </FormScroll>
    </View>
  );
}

function Strip({ set }: { set?: GoalSet | null }) {
  const { Colors, Fonts } = useTheme();
  return (
    <View style={[styles.strip, { backgroundColor: Colors.white }]}>
      {!!set?.Month && <Icon name="calendar" color={NAVY} />}
      <Text style={[Fonts.ssmall, Fonts.fw600, styles.month]}>{monthLabel(set?.Month)}</Text>
      {!!set?.HasCommitment && (
        <Chip text={set.Status ?? ''} color={set.Status === 'Rejected' ? ORANGE : GREEN} />
      )}
    </View>
  );
}

const Header = memo(function Header() {
  const { Fonts } = useTheme();
  return (
    <PageHeader>
      <Text role="heading" style={[Fonts.lregular, Fonts.fw700, Fonts.white]}>
        <Text style={[Fonts.ssmall, Fonts.fw300, { color: HAZE }]}>{'Commit to Your\n'}</Text>
        Monthly Goals
      </Text>
      <View style={styles.picture}>
        <Imageurl path="orbisk" name="goals.png" style={styles.whole} />
      </View>
    </PageHeader>
  );
});

type Entering = { editable: boolean; setTarget: (key: string, target: string) => void };

type GroupProps = Entering & {
  group: MetricGroup;
  index: number;
  open: boolean;
  toggle: (groupKey: string) => void;
  /** Only the open group needs it: the others are not drawn anew for each key. */
  typed: Typed;
};

const NOTHING: Typed = {};

const TargetGroup = memo(function TargetGroup({ group, index, open, toggle, typed, ...entry }: GroupProps) {
  return (
    <GroupCard
      group={group}
      line={`${metricCount(group)} · ${groupAvgPct(group)}% avg`}
      summary={<ProgressBar pct={groupAvgPct(group)} color={group.iconColor} track={MIST} height={3} />}
      open={open}
      onToggle={() => toggle(group.groupKey)}
      entering={cardIn(index)}
      renderMetric={(metric) => (
        <TargetField metric={metric} color={group.iconColor} text={targetText(metric, typed)} {...entry} />
      )}
    />
  );
});

type FieldProps = Entering & { metric: Metric; color: string; text: string };

const TargetField = memo(function TargetField({ metric, color, text, editable, setTarget }: FieldProps) {
  const { Colors, Fonts } = useTheme();
  const [problem, setProblem] = useState('');
  return (
    <>
      <Text style={[Fonts.ltiny, Fonts.fw500, { color: INK }]}>{metric.Label}</Text>
      <View
        style={[
          styles.field,
          { borderColor: alpha(color, 0.4), backgroundColor: editable ? Colors.white : MIST },
        ]}
      >
        {metric.Unit === 'currency' && <Text style={[Fonts.small, Fonts.fw500, { color: SLATE }]}>₹</Text>}
        <TextBox
          accessibilityLabel={metric.Label ?? metric.MetricKey}
          value={text}
          onChangeText={(entered) => setTarget(metric.MetricKey, entered)}
          onProblem={setProblem}
          readOnly={!editable}
          inputMode="decimal"
          maxLength={15}
          selectTextOnFocus
          style={[Fonts.small, Fonts.fw600, styles.input, noOutline, { color: editable ? INK : SLATE }]}
        />
      </View>
      {problem ? (
        <Text role="alert" style={[Fonts.tiny, Fonts.error]}>
          {problem}
        </Text>
      ) : null}
      <View style={spread}>
        <MetricFigure metric={metric} of="Achieved" />
        <Text style={[Fonts.microB, { color: SLATE }]}>
          {metric.SourceType === 'auto' ? 'Tracked automatically' : 'Manual entry'}
        </Text>
      </View>
    </>
  );
});

const styles = StyleSheet.create({
  picture: { position: 'absolute', right: -4, bottom: -6, width: 130, height: 130, pointerEvents: 'none' },
  whole: { width: '100%', height: '100%' },
  strip: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 42, paddingHorizontal: 16 },
  month: { flex: 1, color: INK },
  list: { paddingBottom: 24 },
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingLeft: 12,
    borderWidth: 1,
    borderRadius: 12,
  },
  input: { flex: 1, minWidth: 0, minHeight: 44, paddingVertical: 0, paddingHorizontal: 0 },
  locked: {
    paddingHorizontal: 8,
    paddingVertical: 15,
    borderRadius: 14,
    overflow: 'hidden',
    color: SLATE,
    backgroundColor: MIST,
  },
});
