// No screen uses this.
import { Model } from '@/graphql/model';

const MyTask = () => import('./mine/MyTask');

/** The pages of the tasks, by the names that the server gives them. */
export const models = {
  Task: new Model(
    'Task',
    {},
    { pages: { AssignTasks: () => import('./assigned/AssignTask'), MyTasks: MyTask, def: MyTask } },
  ),
};
