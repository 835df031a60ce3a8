import { CommonActions, type NavigationState, type PartialState } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { AppState } from 'react-native';

import { camera } from '@/platform/presentations';
import { whenSessionEnds } from '@/session/session';
import { i18n } from '@/translations';
import { showMessage } from '@/utils/flash';
import { navigationRef } from '@/utils/navigation';
import { WAS_SAVING } from '@/utils/plainWords';
import { forgetUnsent, keepUnsent, readUnsent, whenHeld, type OpenScreen } from '@/utils/unsent';

/** The screens of a navigator and of those inside it, the one in front last. */
function screensOf({ routes, index = routes.length - 1 }: NavigationState | PartialState<NavigationState>) {
  const inOrder = [...routes.filter((_, at) => at !== index), ...routes.slice(index, index + 1)];
  return inOrder.flatMap(({ key = '', name, params, state }): OpenScreen[] =>
    state
      ? screensOf(state).map((inner) => ({
          ...inner,
          place: { screen: name, params: { ...params, ...inner.place } },
        }))
      : [{ key, name, params, place: { screen: name, params } }],
  );
}

const mainStack = () =>
  navigationRef.getRootState()?.routes.find(({ name }) => name === 'Ruzuraroing')?.state;

function openScreens(): OpenScreen[] {
  const main = mainStack();
  return main ? screensOf(main) : [];
}

type Left = Awaited<ReturnType<typeof readUnsent>>;

function returnTo({ places, wasSaving }: Left) {
  const [main, home] = [mainStack(), 'CommonDashboard'];
  // A link or a message that has started the app stands alone, too.
  if (!main || String(openScreens().map(({ name }) => name)) !== home) return;
  const over = places.filter(({ screen }) => screen !== home);
  // All at once: of several moves into the stack it would see only the last.
  const below = main.routes.map(({ key, name }) => ({ key, name }));
  const routes = [...below, ...over.map(({ screen, params }) => ({ name: screen, params }))];
  if (over.length)
    navigationRef.dispatch({ ...CommonActions.reset({ index: over.length, routes }), target: main.key });
  if (wasSaving) showMessage({ message: i18n.t(WAS_SAVING), type: 'info', firm: true });
}

/**
 * What was typed outlasts the app, which the phone may end as soon as it is not in front, and the session: the next
 * start or sign-in opens its screens again, unless something else has been opened. Says whether they have been read: a
 * screen that is built before that would begin without its entries.
 */
export function useUnsent(): boolean {
  const [left, setLeft] = useState<Left>();
  useEffect(() => void readUnsent().then(setLeft), []);
  useEffect(() => left && returnTo(left), [left]);
  useEffect(() => {
    const keep = () => void keepUnsent(openScreens(), camera.isOpen);
    const keepBehind = () => {
      if (AppState.currentState === 'background') keep();
    };
    const watch = AppState.addEventListener('change', (state) => {
      if (state === 'active') void forgetUnsent();
      if (state === 'background') keep();
    });
    const stops = [
      () => watch.remove(),
      whenHeld(keepBehind),
      whenSessionEnds(() => void keepUnsent(openScreens())),
    ];
    return () => stops.forEach((stop) => stop());
  }, []);
  return left !== undefined;
}
