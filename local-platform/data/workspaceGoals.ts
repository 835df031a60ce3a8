import type { Seeds } from '../engine/seeds';
import { thisMonth } from '../rules/workspaceGoals';
import { reportsOf } from '../rules/workspaceGoals.business';
import { achievedIn, catalogueFor } from '../rules/workspaceGoals.metrics';
import { userOf } from './users';

export const after = [
  'earnings',
  'health',
  'insurance',
  'people',
  'workspaceCustomers',
  'workspaceProspects',
];

/** How far `partner` is with each group of goals, whatever the day of the month. */
const shares: Record<string, number> = {
  earnings: 0.58,
  customers: 0.75,
  sip: 0.7,
  care: 0.5,
  finance: 0.25,
  development: 0.85,
};

export default function workspaceGoals(seeds: Seeds) {
  const { db } = seeds;
  const Month = thisMonth();
  type Metric = ReturnType<typeof catalogueFor>[number];
  function submit(UserId: string, daysAgo: number, targetOf: (metric: Metric) => number) {
    const Targets = catalogueFor(false).map((metric) => {
      const step = metric.Unit === 'currency' ? 1000 : 1;
      return { MetricKey: metric.MetricKey, Target: Math.max(Math.round(targetOf(metric) / step), 1) * step };
    });
    db.insert('MonthlyGoalSet', {
      UserId,
      Month,
      Targets,
      Status: 'Pending',
      SubmittedAt: seeds.daysAgo(daysAgo),
    });
  }

  const partner = userOf(db, 'partner');
  const achieved = achievedIn(db, partner.Id, Month, false);
  submit(
    partner.Id,
    0.1,
    ({ MetricKey, GroupKey, DefaultTarget }) =>
      (achieved[MetricKey] ?? 0) / (shares[GroupKey] ?? 1) || DefaultTarget,
  );

  // The last of them has waited too long, and so counts as approved.
  const others = reportsOf(db, userOf(db, 'bl').Id).filter(({ $key, Role }) => !$key && Role === 'POS');
  for (const [index, { Id }] of others.slice(0, 4).entries())
    submit(Id, 0.3 + index, ({ DefaultTarget }) => (DefaultTarget * seeds.number(6, 14)) / 10);
}
