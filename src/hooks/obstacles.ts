import { i18n } from '@/translations';
import { showMessage } from '@/utils/flash';

/**
 * A field that is drawn. `mark` shows its message if it keeps its form from being valid, and says whether it does. `show`
 * scrolls to it.
 */
type Obstacle = { form: object; mark: () => boolean; show: () => void };

export const obstacles = new Set<Obstacle>();

/** For a button that cannot go on: marks every field that it may be waiting for, and scrolls to the first of them. */
export function showObstacles() {
  const [first] = [...obstacles].filter(({ mark }) => mark());
  if (!first) return;
  first.show();
  // At the top it covers neither the field nor the button.
  showMessage({ message: i18n.t('Please complete the marked fields'), type: 'info', position: 'top' });
}

export const markFirstObstacle = (form: object): boolean =>
  [...obstacles].some((field) => field.form === form && field.mark());
