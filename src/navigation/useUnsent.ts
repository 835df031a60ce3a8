import { CommonActions } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { AppState } from 'react-native';

import { camera } from '@/platform/presentations';
import { whenSessionEnds } from '@/session/session';
import { i18n } from '@/translations';
import { showMessage } from '@/utils/flash';
import { getCurrentRoute, navigationRef } from '@/utils/navigation';
import { WAS_SAVING } from '@/utils/plainWords';
import { equals } from '@/utils/string';
import {
  forgetUnsent,
  keepUnsent,
  readUnsent,
  restoreUnsent,
  whenEntriesChange,
  type Unsent,
} from '@/utils/unsent';

const HOME = 'CommonDashboard';

const mainStack = () =>
  navigationRef.getRootState()?.routes.find(({ name }) => name === 'Ruzuraroing')?.state;

/** Opens what the last run has left, unless a link or a message has started the app elsewhere: then nobody gets it. */
function returnTo(unsent: Unsent) {
  const { routes, screens } = unsent;
  const main = mainStack();
  const [open, over] = main?.routes ?? [];
  const left = routes.filter(({ name }) => name !== HOME);
  if (!main || !open || over) return;
  // The browser starts with the address of the screen that it has left.
  const isLeft = left.some(
    ({ name, params = {} }) => name === open.name && equals(params, open.params ?? {}),
  );
  if (!isLeft && open.name !== HOME) return;
  const all = isLeft ? left : [{ key: open.key, name: open.name }, ...left];
  restoreUnsent(unsent);
  // All at once: of several moves into the stack it would see only the last.
  if (left.length)
    navigationRef.dispatch({
      ...CommonActions.reset({ index: all.length - 1, routes: all }),
      target: main.key,
    });
  if (Object.values(screens).some(({ isSaving }) => isSaving))
    showMessage({ message: i18n.t(WAS_SAVING), type: 'info', firm: true });
}

/** The phone keeps what is open while the app is not in front, and until its forms are back. */
function update() {
  const main = mainStack();
  if (AppState.currentState !== 'background') void forgetUnsent(getCurrentRoute()?.key);
  else if (main) void keepUnsent(main, camera.isOpen ? getCurrentRoute()?.key : undefined);
}

/**
 * What was typed outlasts the app, which the phone may end as soon as it is not in front, and the session: the next
 * start or sign-in opens its screens again. Says whether they have been read: a link's screen waits for that, too.
 */
export function useUnsent(): boolean {
  const [read, setRead] = useState<{ unsent?: Unsent }>();
  useEffect(() => void readUnsent().then((unsent) => setRead({ unsent })), []);
  useEffect(() => {
    // Until then the phone keeps what the last run has left.
    if (!read) return;
    if (read.unsent) returnTo(read.unsent);
    update();
    const watch = AppState.addEventListener('change', update);
    const keepLast = () => {
      // Nothing that the signed-out app does changes what is kept.
      stop();
      const main = mainStack();
      if (main) void keepUnsent(main);
    };
    const stops = [() => watch.remove(), whenEntriesChange(update), whenSessionEnds(keepLast)];
    const stop = () => stops.forEach((end) => end());
    return stop;
  }, [read]);
  return read !== undefined;
}
