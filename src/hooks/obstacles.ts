import { NavigationContext } from '@react-navigation/native';
import { use, useEffect, useEffectEvent } from 'react';

import { onceRead } from '@/entries/useUnread';
import { i18n } from '@/translations';
import { showMessage } from '@/utils/flash';

type Obstacle = {
  /** Shows the field's message if a button may be waiting for it, and says whether that is so. */
  mark: () => boolean;
  /** Brings it into sight. */
  show: () => void;
};

const obstacles = new Set<Obstacle>();

/** For a field, as long as it is drawn. */
export function useObstacle(onMark: () => boolean, onShow: () => void) {
  const screen = use(NavigationContext);
  const mark = useEffectEvent(() => screen?.isFocused() !== false && onMark());
  const show = useEffectEvent(onShow);
  useEffect(() => {
    const field = { mark: () => mark(), show: () => show() };
    obstacles.add(field);
    return () => void obstacles.delete(field);
  }, []);
}

/** For a button that cannot go on: marks every field that it may be waiting for, and brings the first into sight. */
export const showObstacles = () =>
  onceRead(() => {
    const [first] = [...obstacles].filter(({ mark }) => mark());
    if (!first) return;
    first.show();
    // At the top it covers neither the field nor the button.
    showMessage({ message: i18n.t('Please complete the marked fields'), type: 'info', position: 'top' });
  });
