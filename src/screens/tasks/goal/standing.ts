import type { ResultOf, VariablesOf } from '@/graphql/tada';
import { i18n } from '@/translations';
import { amountOf, writeAmount } from '@/utils/amounts';

import { dueBy, type Due } from '../campaign/activities';
import { percentOf } from '../status';
import type { MY_GOAL } from './documents';

const newestOnly = (Field: string) => ({
  Sort: [{ Field, Order: 'desc' as const }],
  Pagination: { Skip: 0, Count: 1 },
});

export const goalVariables = (myId: string | undefined): VariablesOf<typeof MY_GOAL> => ({
  GoalFilters: {
    Conditions: myId ? [`UserId,=,${myId}`, 'and', 'Status,=,Active'] : ['Status,=,Active'],
    ...newestOnly('CreatedAt'),
  },
  PlanFilters: { Conditions: ['Status,=,Committed'], ...newestOnly('GeneratedAt') },
  // The server files a partner's assignments under the partner as their creator.
  AssignmentFilters: {
    Conditions: myId ? [`CreatedById,=,${myId}`] : [],
    Sort: [{ Field: 'WindowEnd', Order: 'asc' }],
  },
});

export type GoalStatus = 'Pending' | 'OnTrack' | 'AtRisk' | 'Behind';

/** How a committed plan stands: by what it is expected to earn, not by what it has earned. */
export const paceOf = (projected: number, amount: number): GoalStatus =>
  projected * 10 >= amount * 9 ? 'OnTrack' : projected * 10 >= amount * 7 ? 'AtRisk' : 'Behind';

/** The goal and what counts towards it; nothing for somebody without one. */
export function standingOf(data: ResultOf<typeof MY_GOAL> | undefined) {
  const goal = data?.PospGoals?.PospGoals?.[0];
  if (!goal) return undefined;
  const isOfGoal = ({ GoalId }: { GoalId: string | null }) => GoalId === goal.Id;
  const assignments = data.MyTaskSchedules?.TaskSchedules?.filter(isOfGoal) ?? [];
  const sumOf = (column: 'ActualCommission' | 'ProjectedCommission') =>
    assignments.reduce((sum, assignment) => sum + amountOf(assignment[column]), 0);
  const [amount, earned, projected] = [
    amountOf(goal.Amount),
    sumOf('ActualCommission'),
    sumOf('ProjectedCommission'),
  ];
  const status: GoalStatus = data.PospPlans?.PospPlans?.some(isOfGoal)
    ? paceOf(projected, amount)
    : 'Pending';
  return {
    goal,
    assignments,
    amount,
    earned,
    projected,
    status,
    completion: Math.min(percentOf(earned, amount), 100),
  };
}
export type Standing = NonNullable<ReturnType<typeof standingOf>>;

export const daysRemaining = (moment: unknown, now = Date.now()): Due =>
  dueBy(moment, now, 'red', (count) => ({
    label: i18n.t(count === 1 ? '1 day remaining' : '{{count}} days remaining', { count }),
    palette: count > 30 ? 'green' : count > 7 ? 'amber' : 'red',
  }));

export const rupees = (amount: number) => writeAmount(amount, { fixed: 0 });

export function projectionOf({
  status,
  projected,
  amount,
}: Pick<Standing, 'status' | 'projected' | 'amount'>): string {
  if (status === 'Pending') {
    return i18n.t('Smart plan generation lands in Sprint 4. Talk to your Leader to set assignments now.');
  }
  const line = i18n.t('Projection: {{amount}} by deadline', { amount: rupees(projected) });
  const gap = { amount: rupees(Math.abs(amount - projected)) };
  if (status === 'AtRisk') return `${line} · ${i18n.t('short {{amount}}', gap)}`;
  if (status === 'Behind') return `${line} · ${i18n.t('talk to your Leader')}`;
  return projected > amount ? `${line} · ${i18n.t('+{{amount}} above target', gap)}` : line;
}
