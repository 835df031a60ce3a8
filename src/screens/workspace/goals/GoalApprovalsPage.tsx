import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { findGone } from '@/graphql/readRows';
import type { ResultOf } from '@/graphql/tada';
import { useDecision } from '@/hooks/useDecision';
import { useRead } from '@/hooks/useRead';
import { useSave } from '@/hooks/useSave';
import { useTheme } from '@/theme';
import { AMBER, Animated, Chevron, GREEN, Icon, INK, MUTED, ORANGE } from '@/theme/workspace';
import { showMessage } from '@/utils/flash';

import { Absent } from '../shared/Absent';
import { Chip } from '../shared/Chip';
import { Gradient, GREENS } from '../shared/Gradient';
import { PageHeader } from '../shared/PageHeader';
import { card, page, pageContent, rowIn, SLATE, spread } from '../shared/styles';
import { useOneOpen } from '../shared/useOneOpen';
import { MY_PENDING_GOAL_APPROVALS, REVIEW_MONTHLY_GOAL_SET } from './documents';
import { GROUND } from './GroupCard';
import { describeKey, fmtMetric, monthLabel } from './metrics';

type Pending = NonNullable<ResultOf<typeof MY_PENDING_GOAL_APPROVALS>['MyPendingGoalApprovals']>;
type PendingSet = NonNullable<Pending['MonthlyGoalSets']>[number];
type Action = 'Approve' | 'Reject';

const nameOf = ({ User }: PendingSet) => User?.FullName || 'POSP';

function figureOf({ MetricKey, Target }: NonNullable<PendingSet['Targets']>[number]) {
  const { label, unit } = describeKey(MetricKey);
  return { label, figure: fmtMetric(Target, unit) };
}

const subjectOf = ([set]: readonly [PendingSet]) => ({
  title: nameOf(set),
  facts: Object.fromEntries((set.Targets ?? []).map(figureOf).map(({ label, figure }) => [label, figure])),
});

/** The commitments of the people below that wait for the user's word. */
export default function GoalApprovalsPage() {
  const pending = useRead(MY_PENDING_GOAL_APPROVALS);
  const { decide } = useDecision(subjectOf, pending);
  const [save] = useSave(REVIEW_MONTHLY_GOAL_SET);
  const [open, toggle, setOpen] = useOneOpen<string>();
  // Lasts until the list is read again, so that a reviewed set is not reviewed a second time.
  const [busy, setBusy] = useState(false);
  const sets = pending.rows;

  async function review(set: PendingSet, Action: Action) {
    const { Id } = set;
    setBusy(true);
    // A set that was reviewed waits no more, and takes no second word.
    const find = findGone(MY_PENDING_GOAL_APPROVALS, {}, Id);
    const outcome = await decide([set], () =>
      save({ Input: { Id, Action } }, { subject: [Id, Action], find }),
    );
    if (outcome?.ok)
      showMessage({ message: Action === 'Approve' ? 'Goals approved' : 'Goals rejected', type: 'success' });
    else if (outcome && !outcome.unanswered)
      showMessage({ message: 'Could not update. Please try again.', type: 'danger' });
    // Also after a refusal: somebody else may have reviewed it.
    if (outcome) await pending.reload();
    else setOpen(Id);
    setBusy(false);
  }

  return (
    <View style={page}>
      <PageHeader title="Goal Approvals" />
      {sets.length ? (
        <ScrollView contentContainerStyle={pageContent}>
          {sets.map((set, index) => (
            <Animated.View key={set.Id} entering={rowIn(index)}>
              <SetCard
                set={set}
                open={open === set.Id}
                onToggle={() => toggle(set.Id)}
                busy={busy}
                onReview={(action) => review(set, action)}
              />
            </Animated.View>
          ))}
        </ScrollView>
      ) : (
        <Absent
          read={pending}
          icon="check-circle"
          color={GREEN}
          title="All caught up"
          text="No goal commitments awaiting your approval."
        />
      )}
    </View>
  );
}

type CardProps = {
  set: PendingSet;
  open: boolean;
  onToggle: () => void;
  busy: boolean;
  onReview: (action: Action) => Promise<void>;
};

function SetCard({ set, open, onToggle, busy, onReview }: CardProps) {
  const { Colors, Fonts } = useTheme();
  const name = nameOf(set);
  const targets = set.Targets ?? [];
  const line = `${monthLabel(set.Month)} · ${targets.length} targets · ${open ? 'Hide' : 'View'} details`;
  return (
    <View style={[card, styles.card]}>
      <Press wordy label={`${name}, ${line}`} expanded={open} onPress={onToggle}>
        <View style={spread}>
          <Text numberOfLines={1} style={[Fonts.small, Fonts.fw600, styles.rest, { color: INK }]}>
            {name}
          </Text>
          <Chip text="Pending" color={AMBER} />
          <Chevron open={open} size={16} color={MUTED} />
        </View>
        <Text style={[Fonts.tiny, { color: SLATE }]}>{line}</Text>
      </Press>
      {open && (
        <View style={styles.targets}>
          {targets.map((target) => {
            const { label, figure } = figureOf(target);
            return (
              <View key={target.MetricKey} style={spread}>
                <Text style={[Fonts.tiny, styles.rest, { color: SLATE }]}>{label}</Text>
                <Text style={[Fonts.ltiny, Fonts.fw700, { color: INK }]}>{figure}</Text>
              </View>
            );
          })}
          {!targets.length && (
            <Text style={[Fonts.tiny, { color: SLATE }]}>No targets in this commitment.</Text>
          )}
        </View>
      )}
      <View style={spread}>
        <Press
          label={`Reject, ${name}`}
          disabled={busy}
          onPress={() => onReview('Reject')}
          style={styles.rest}
        >
          <View style={[styles.button, styles.outlined]}>
            <Icon name="x" color={ORANGE} />
            <Text style={[Fonts.ltiny, Fonts.fw600, { color: ORANGE }]}>Reject</Text>
          </View>
        </Press>
        <Press
          label={`Approve, ${name}`}
          disabled={busy}
          onPress={() => onReview('Approve')}
          style={styles.rest}
        >
          <Gradient colors={GREENS} style={styles.button}>
            <Icon name="check" color={Colors.white} />
            <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.white]}>Approve</Text>
          </Gradient>
        </Press>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12 },
  rest: { flex: 1 },
  targets: { gap: 8, padding: 12, borderRadius: 12, backgroundColor: GROUND },
  button: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    borderRadius: 12,
  },
  outlined: { borderWidth: 1, borderColor: ORANGE },
});
