import { CommonActions, findFocusedRoute, type NavigationState } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { AppState } from 'react-native';

import {
  forgetUnsent,
  keepUnsent,
  readUnsent,
  restoreUnsent,
  whenEntriesChange,
  type Unsent,
} from '@/entries/unsent';
import { isSentOut } from '@/platform/presentations';
import { whenSessionEnds } from '@/session/session';
import { i18n } from '@/translations';
import { showMessage } from '@/utils/flash';
import { getCurrentRoute, navigationRef, type Params } from '@/utils/navigation';
import { WAS_SAVING } from '@/utils/plainWords';

import { identityOf, routeTable } from './routeTable';

const HOME = 'CommonDashboard';

const mainStack = () =>
  navigationRef.getRootState()?.routes.find(({ name }) => name === 'Ruzuraroing')?.state as
    | NavigationState
    | undefined;

/** As the main stack tells one screen from another. */
function idOf({ name, params }: { name: string; params?: object }) {
  const route = routeTable[name];
  return [name, route && identityOf(route, params as Params)].join(' ');
}

/**
 * Opens what the last run has left, over the home. What a link or a message has started the app with stays in front, also
 * when it is one of these screens. So is what the browser begins with: the address of the one in front.
 */
function returnTo(unsent: Unsent) {
  const main = mainStack();
  const [open, over] = main?.routes ?? [];
  // An update of the app may have come without some of them.
  const left = unsent.routes.filter(({ name }) => name !== HOME && name in routeTable);
  if (!main || !open || over || !left.length) return;
  const same = left.find((route) => idOf(route) === idOf(open));
  const others = left.filter((route) => route !== same);
  const front = { ...open, ...same, params: { ...same?.params, ...open.params } };
  const routes = open.name === HOME ? [open, ...others] : [{ name: HOME }, ...others, front];
  restoreUnsent(unsent);
  // All at once: of several moves into the stack it would see only the last.
  navigationRef.dispatch({
    ...CommonActions.reset({ ...main, index: routes.length - 1, routes }),
    target: main.key,
  });
  // Each is told about the screen that he sees. Only the whole state names one in a navigator that is not drawn yet.
  const stop = navigationRef.addListener('state', ({ data: { state } }) => {
    const seen = state && findFocusedRoute(state);
    if (!unsent.kept[seen?.key ?? '']?.isSaving) return;
    stop();
    showMessage({ message: i18n.t(WAS_SAVING), type: 'info', firm: true });
  });
}

/** The phone keeps what is open while the app is not in front, and until its forms are back. */
function update() {
  const main = mainStack();
  if (AppState.currentState !== 'background') void forgetUnsent(getCurrentRoute()?.key);
  else if (main) void keepUnsent(main, isSentOut() ? getCurrentRoute()?.key : undefined);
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
    try {
      if (read.unsent) returnTo(read.unsent);
    } catch (error) {
      // An earlier version of the app may have kept it in another form. It must not keep this one from starting.
      console.error('What the last run has left cannot be opened', error);
    }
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
