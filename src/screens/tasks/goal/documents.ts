import type { RowOf } from '@/graphql/builder';
import { graphql, type ResultOf } from '@/graphql/tada';

export const MY_GOAL = graphql(`
  query MyGoal($GoalFilters: Filters, $PlanFilters: Filters, $AssignmentFilters: Filters) {
    PospGoals(Filters: $GoalFilters) {
      Count
      PospGoals {
        Id
        UserId
        Kind
        Amount
        Deadline
        Vertical
        Status
        SetById
        SetBy {
          Id
          FullName
        }
        CreatedAt
        UpdatedAt
      }
    }
    PospPlans(Filters: $PlanFilters) {
      Count
      PospPlans {
        Id
        GoalId
        GeneratedAt
        SummaryJsonb
        Status
        GeneratedByVersion
      }
    }
    MyTaskSchedules(Filters: $AssignmentFilters) {
      Count
      TaskSchedules {
        Id
        Name
        TaskCategory
        TaskSubType
        TargetCount
        ProgressCount
        WindowEnd
        ProjectedCommission
        ActualCommission
        GoalId
      }
    }
  }
`);

export const MY_GOAL_PLAN_ITEMS = graphql(`
  query MyGoalPlanItems($Filters: Filters) {
    PospPlanItems(Filters: $Filters) {
      Count
      PospPlanItems {
        Id
        PlanId
        TaskType
        TaskSubType
        TargetCount
        WindowStart
        WindowEnd
        ProjectedCommission
        TaskScheduleId
      }
    }
  }
`);

export type PlanItem = RowOf<ResultOf<typeof MY_GOAL_PLAN_ITEMS>>;
