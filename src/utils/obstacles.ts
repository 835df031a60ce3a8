/** A field that is drawn. `mark` shows its message if it keeps its form from being valid, and says whether it does. */
type Obstacle = { form: object; mark: () => boolean };

export const obstacles = new Set<Obstacle>();

/** Marks every field that a button may be waiting for, and says whether there was one. */
export const markObstacles = (): boolean => [...obstacles].filter(({ mark }) => mark()).length > 0;

export const markFirstObstacle = (form: object): boolean =>
  [...obstacles].some((field) => field.form === form && field.mark());
