import type { ApolloCache } from '@apollo/client';

import { graphql, type ResultOf } from '@/graphql/tada';

export const MY_MONTHLY_PROGRESS = graphql(`
  query MyMonthlyProgress($Month: String) {
    MyMonthlyProgress(Month: $Month) {
      Month
      Status
      HasCommitment
      Editable
      Metrics {
        MetricKey
        GroupKey
        GroupTitle
        Label
        Unit
        Icon
        Color
        IconBg
        GroupOrder
        MetricOrder
        SourceType
        DefaultTarget
        Target
        Achieved
        Pct
      }
    }
  }
`);

export const SUBMIT_MONTHLY_GOALS = graphql(`
  mutation SubmitMonthlyGoals($Input: Map) {
    SubmitMonthlyGoals(Input: $Input) {
      Id
      Month
      Status
    }
  }
`);

type Commitment = { Month?: string | null; Targets: readonly { MetricKey: string; Target: number }[] };

/**
 * Lays the submitted targets over the progress, which has no identifier: the next commitment sends them all again. How
 * much of them is reached follows.
 */
export function keepTargets(
  cache: ApolloCache,
  { data }: { data?: ResultOf<typeof SUBMIT_MONTHLY_GOALS> | null },
  { variables }: { variables?: { Input?: unknown } },
) {
  const { Month, Targets = [] } = (variables?.Input ?? {}) as Partial<Commitment>;
  cache.updateQuery({ query: MY_MONTHLY_PROGRESS }, (known) => {
    const set = known?.MyMonthlyProgress;
    if (!set || set.Month !== Month) return undefined;
    const Metrics = set.Metrics?.map((metric) => {
      const Target = Targets.find(({ MetricKey }) => MetricKey === metric.MetricKey)?.Target ?? metric.Target;
      return { ...metric, Target, Pct: Target ? Math.round((100 * (metric.Achieved ?? 0)) / Target) : 0 };
    });
    const Status = data?.SubmitMonthlyGoals?.Status ?? set.Status;
    return { MyMonthlyProgress: { ...set, Status, HasCommitment: true, Metrics: Metrics ?? null } };
  });
}

export const MY_PENDING_GOAL_APPROVALS = graphql(`
  query MyPendingGoalApprovals {
    MyPendingGoalApprovals {
      Count
      MonthlyGoalSets {
        Id
        Month
        Status
        SubmittedAt
        User {
          Id
          FullName
          Mobile
        }
        Targets {
          MetricKey
          Target
        }
      }
    }
  }
`);

export const REVIEW_MONTHLY_GOAL_SET = graphql(`
  mutation ReviewMonthlyGoalSet($Input: Map) {
    ReviewMonthlyGoalSet(Input: $Input) {
      Id
      Status
    }
  }
`);
