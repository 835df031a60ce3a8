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
import { emptyStore, readStore, restore, storeUnsent, whenEntriesChange, type Store } from '@/utils/unsent';

const HOME = 'CommonDashboard';

const mainStack = () =>
  navigationRef.getRootState()?.routes.find(({ name }) => name === 'Ruzuraroing')?.state;

/** Opens what the last run has left, unless a link or a message has started the app elsewhere: then nobody gets it. */
function returnTo({ routes, screens }: Store) {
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
  restore(screens);
  // All at once: of several moves into the stack it would see only the last.
  if (left.length)
    navigationRef.dispatch({
      ...CommonActions.reset({ index: all.length - 1, routes: all }),
      target: main.key,
    });
  if (Object.values(screens).some(({ isSaving }) => isSaving))
    showMessage({ message: i18n.t(WAS_SAVING), type: 'info', firm: true });
}

/** What is open is stored while the app is not in front, and as long as it waits for what was stored before. */
function update() {
  const main = mainStack();
  if (AppState.currentState !== 'background') void emptyStore(getCurrentRoute()?.key);
  else if (main) void storeUnsent(main, camera.isOpen ? getCurrentRoute()?.key : undefined);
}

/**
 * What was typed outlasts the app, which the phone may end as soon as it is not in front, and the session: the next
 * start or sign-in opens its screens again. Says whether they have been read: a link's screen waits for that, too.
 */
export function useUnsent(): boolean {
  const [read, setRead] = useState<{ store?: Store }>();
  useEffect(() => void readStore().then((store) => setRead({ store })), []);
  useEffect(() => {
    // Until then the store is as the last run has left it.
    if (!read) return;
    if (read.store) returnTo(read.store);
    update();
    const watch = AppState.addEventListener('change', update);
    const stops = [() => watch.remove(), whenEntriesChange(update)];
    const stop = () => stops.forEach((end) => end());
    const forget = whenSessionEnds(() => {
      // Nothing that the signed-out app does changes what is stored here.
      stop();
      const main = mainStack();
      if (main) void storeUnsent(main);
    });
    return () => {
      stop();
      forget();
    };
  }, [read]);
  return read !== undefined;
}
