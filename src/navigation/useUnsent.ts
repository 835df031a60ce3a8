import type { NavigationState, PartialState } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { AppState } from 'react-native';

import { camera } from '@/platform/presentations';
import { whenSessionEnds } from '@/session/session';
import { navigationRef, rootNavigation, type Place } from '@/utils/navigation';
import { forgetUnsent, keepUnsent, readUnsent, type OpenScreen } from '@/utils/unsent';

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

function openScreens(): OpenScreen[] {
  const main = navigationRef.getRootState()?.routes.find(({ name }) => name === 'Ruzuraroing')?.state;
  return main ? screensOf(main) : [];
}

function returnTo(places: readonly object[]) {
  // A link or a message that has started the app stands alone, too.
  const isAtHome = String(openScreens().map(({ name }) => name)) === 'CommonDashboard';
  if (isAtHome) for (const place of places) rootNavigation.open(place as Place);
}

/**
 * What was typed outlasts the app, which the phone may end as soon as it is not in front, and the session: the next
 * start or sign-in opens its screens again, unless something else has been opened. Says whether they have been read: a
 * screen that is built before that would begin without its entries.
 */
export function useUnsent(): boolean {
  const [places, setPlaces] = useState<readonly object[]>();
  useEffect(() => void readUnsent().then(setPlaces), []);
  useEffect(() => places && returnTo(places), [places]);
  useEffect(() => {
    const watch = AppState.addEventListener('change', (state) => {
      if (state === 'active') void forgetUnsent();
      if (state === 'background') void keepUnsent(openScreens(), { isExpected: camera.isOpen });
    });
    const stopKeeping = whenSessionEnds(() => void keepUnsent(openScreens(), { isRefused: true }));
    return () => {
      watch.remove();
      stopKeeping();
    };
  }, []);
  return places !== undefined;
}
