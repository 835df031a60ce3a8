import { largestPlan } from '../../local-platform/data/tasks';
import type { routes } from '../../src/screens/tasks/routes';
import type { Make, Rows } from '../rows';

const largest: Make<{ Id: string }> = (db) => ({ Id: db.find('TaskSchedule', { Name: largestPlan })!.Id });

export const rows: Rows<typeof routes> = {
  TaskView: { as: 'tl', forgets: 'filter' },
  AssignTask: [
    { as: 'tl' },
    { as: 'sm', params: () => ({ section: 'tasks' }), forgets: 'filter' },
    { as: 'tl', taps: ['New Plan'] },
  ],
  MyTask: { forgets: 'filter' },
  TaskPlan: { as: 'tl', params: largest },
  ActivitiesHome: {},
  ActivitySubmitEvidence: {
    params: (db, me) => {
      const { Id, Name } = db.find('TaskSchedule', { CreatedById: me.Id })!;
      return { schedule: { Id, Name } };
    },
  },
  GoalView: [{}, { as: 'bl' }, { as: 'sm' }],
};
