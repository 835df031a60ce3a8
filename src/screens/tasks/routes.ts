import type { RouteTable } from '@/utils/navigation';

import type { Assignment } from './campaign/documents';

export const routes = {
  TaskView: () => import('./hub/TaskView'),
  AssignTask: () => import('./assigned/AssignTask'),
  MyTask: { load: () => import('./mine/MyTask'), identity: ['Id', 'Date'] },
  TaskPlan: { load: () => import('./plan/TaskPlan'), identity: ['Id'] },
  ActivitiesHome: () => import('./campaign/ActivitiesHome'),
  ActivitySubmitEvidence: () => import('./campaign/SubmitEvidenceScreen'),
  GoalView: () => import('./goal/GoalView'),
} satisfies RouteTable;

declare module '@/utils/navigation' {
  interface Routes {
    TaskView: undefined;
    /** With `showTask` the plan form is open from the start: for the plan `Id`, else for a new one. */
    AssignTask: { section?: 'tasks' | 'plans'; showTask?: boolean; Id?: string } | undefined;
    /** `Id` keeps one plan's entries, `Date` those of one of its days. */
    MyTask: { Id?: string; Date?: string } | undefined;
    /** `Name` is the title until the plan is there. */
    TaskPlan: { Id?: string; Name?: string };
    ActivitiesHome: undefined;
    ActivitySubmitEvidence: { schedule?: Partial<Assignment> };
    GoalView: undefined;
  }
}
