import { graphql } from '@/graphql/tada';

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
