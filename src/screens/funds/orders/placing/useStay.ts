import { useRef, useState } from 'react';

import { useHoldScreen } from '@/entries/useHoldScreen';
import { useBeforeLeaving } from '@/entries/useTyped';
import { i18n } from '@/translations';
import { showMessage } from '@/utils/flash';
import { STILL_SENDING } from '@/utils/plainWords';

export type Stay = {
  busy: boolean;
  during: <Result>(task: () => Promise<Result>) => Promise<Result>;
};

/** Nobody leaves the screen while an order is on its way: its answer holds the only link to pay with. */
export function useStay(): Stay {
  useHoldScreen();
  const [busy, setBusy] = useState(false);
  // The screen's own move follows the answer before the next drawing.
  const running = useRef(false);
  useBeforeLeaving((event) => {
    if (!running.current) return;
    event.preventDefault();
    showMessage({ message: i18n.t(STILL_SENDING) });
  });
  const mark = (now: boolean) => {
    running.current = now;
    setBusy(now);
  };
  return {
    busy,
    during: (task) => {
      mark(true);
      return task().finally(() => mark(false));
    },
  };
}
