import { createNavigationContainerRef, StackActions } from '@react-navigation/native';
import type { ComponentType } from 'react';

import { buildConfig } from '@/settings';

/** Parameters of each route. Every feature adds its own in its `routes.ts`. */
// oxlint-disable-next-line typescript/no-empty-interface, typescript/no-empty-object-type -- filled by declaration merging
export interface Routes {}

export type RouteName = keyof Routes;
export type Params = Record<string, unknown>;
export type RouteLoaders = Record<string, () => Promise<{ default: ComponentType<never> }>>;

/** What a screen component receives. */
export type ScreenProps<Name extends RouteName> = {
  route: { key: string; name: Name; params: Routes[Name] };
};

/** The container's reference, for code that is not a screen. */
export const navigationRef = createNavigationContainerRef<Record<string, Params | undefined>>();

/** The screen in front; none before a navigator has been drawn. */
export const getCurrentRoute = (): { name: string; params?: Params } | undefined =>
  navigationRef.isReady() ? navigationRef.getCurrentRoute() : undefined;

/** Replaces the screen on top of the current stack. */
export function replace(name: string, params?: Params) {
  if (navigationRef.isReady()) navigationRef.dispatch(StackActions.replace(name, params));
}

/** Moves between screens by name. Before a navigator has been drawn nothing happens. */
export const rootNavigation = {
  navigate: (name: string, params?: Params): void => {
    if (navigationRef.isReady()) navigationRef.navigate(name, params, { pop: true });
  },
  reset: (name: string, params?: Params): void => {
    if (navigationRef.isReady()) navigationRef.reset({ index: 0, routes: [{ name, params }] });
  },
};

export const isMountedRef: { current: boolean | null } = { current: null };

if (buildConfig.testHooks) Object.assign(globalThis, { openRoute: rootNavigation.navigate });
