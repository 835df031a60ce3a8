import { CommonActions, createNavigationContainerRef, StackActions } from '@react-navigation/native';
import { createContext, type ComponentType } from 'react';

import { buildConfig } from '@/settings';

/** Parameters of each route. Every feature adds its own in its `routes.ts`. */
// oxlint-disable-next-line typescript/no-empty-interface, typescript/no-empty-object-type -- filled by declaration merging
export interface Routes {}

export type RouteName = keyof Routes;
export type Params = Record<string, unknown>;
export type Loader = () => Promise<{ default: ComponentType<never> }>;

export type Route = {
  load: Loader;
  /**
   * The parameters that tell two screens of this route apart. Going to a second lead opens a second screen;
   * going to one that is already open returns to it.
   */
  identity?: readonly string[];
  /** For what is opened all day: fetched while the home is at rest, for everybody or from the named role upwards. */
  ahead?: true | string;
  /** Appears at once, without the fade. */
  instant?: true;
};

/** A feature's `routes`. The loader alone stands for a route of which nothing else is to be said. */
export type RouteTable = Record<string, Loader | Route>;

/** A feature's `leadSections`: its parts of the lead view, by the lead's `ProductType`. */
export type LeadSections = Record<string, Loader>;

/** The sections of all products, handed to the lead view by the navigator. */
export const LeadSectionsContext = createContext<LeadSections>({});

/** What a screen component receives. */
export type ScreenProps<Name extends RouteName> = {
  route: { key: string; name: Name; params: Routes[Name] };
};

/** The container's reference, for code that is not a screen. */
export const navigationRef = createNavigationContainerRef<Record<string, Params | undefined>>();

/** The screen in front; none before a navigator has been drawn. */
export const getCurrentRoute = (): { key: string; name: string; params?: Params } | undefined =>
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

if (buildConfig.testHooks) {
  /** A fresh screen of the route, above the first screen alone. */
  const showRoute = (name: string, params?: Params) =>
    navigationRef.dispatch(({ routes: [first] }) => {
      const below = first && first.name !== name ? [{ key: first.key, name: first.name }] : [];
      return CommonActions.reset({ index: below.length, routes: [...below, { name, params }] });
    });
  Object.assign(globalThis, { openRoute: rootNavigation.navigate, showRoute });
}
