import {
  CommonActions,
  createNavigationContainerRef,
  StackActions,
  type NavigationState,
  type PartialState,
} from '@react-navigation/native';
import { createContext, type ComponentType } from 'react';

import { buildConfig } from '@/settings';

/** Parameters of each route. Every feature adds its own in its `routes.ts`. */
// oxlint-disable-next-line typescript/no-empty-interface, typescript/no-empty-object-type -- filled by declaration merging
export interface Routes {}

export type RouteName = keyof Routes;
export type Params = Record<string, unknown>;

/** What every one of these routes accepts. A route without parameters does not mind those of its siblings. */
type ParamsOfAll<Name extends RouteName> = (
  Name extends unknown ? (params: [Routes[Name]] extends [undefined] ? unknown : Routes[Name]) => void : never
) extends (params: infer All) => void
  ? All
  : never;

/** What follows a route's name in a call. Where the name is one of several, it must suit each of them. */
export type RouteArgs<Name extends RouteName> = [Routes[Name]] extends [undefined]
  ? []
  : // A misspelt name counts as any: without this the compiler complains of lacking parameters instead.
    [RouteName] extends [Name]
    ? [params?: object]
    : undefined extends ParamsOfAll<Name>
      ? [params?: ParamsOfAll<Name> & object]
      : [params: ParamsOfAll<Name> & object];

/** The routes that open without parameters. */
export type PlainRoute = {
  [Name in RouteName]: undefined extends Routes[Name] ? Name : never;
}[RouteName];

/** A route with its parameters, as an entry of a menu or a table holds it. */
export type Place = {
  [Name in RouteName]: undefined extends Routes[Name]
    ? { screen: Name; params?: Routes[Name] }
    : { screen: Name; params: Routes[Name] };
}[RouteName];

export type Loader<Props = never> = () => Promise<{ default: ComponentType<Props> }>;

export type Route<Props = never> = {
  load: Loader<Props>;
  /**
   * The parameters that tell two screens of this route apart. Going to a second lead opens a second screen;
   * going to one that is already open returns to it.
   */
  identity?: readonly string[];
  /** For what is opened all day: fetched while the home is at rest, for everybody or from the named role upwards. */
  ahead?: true | string;
  /** Appears at once, without the fade. So does every web page: fading one can end the app on an Android. */
  instant?: true;
};

/** One screen may serve several names, but it must take the parameters of each. */
type PropsAt<Name extends RouteName> = { route: { key: string; name: never; params: Routes[Name] } };

/** A feature's `routes`. The loader alone stands for a route of which nothing else is to be said. */
export type RouteTable = { [Name in RouteName]?: Loader<PropsAt<Name>> | Route<PropsAt<Name>> };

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

type State = NavigationState | PartialState<NavigationState>;

/** From the outermost navigator to the innermost, the route in front. */
function routesInFront() {
  const routes: State['routes'][number][] = [];
  let state: State | undefined = navigationRef.isReady() ? navigationRef.getRootState() : undefined;
  while (state) {
    const route: State['routes'][number] | undefined = state.routes[state.index ?? state.routes.length - 1];
    if (route) routes.push(route);
    state = route?.state;
  }
  return routes;
}

/** Whether the user sees this screen, or one that it holds. */
export const isInFront = (routeKey: string) => routesInFront().some(({ key }) => key === routeKey);

/** For an answer that comes late: the returned function says whether the user is still at the screen he is at now. */
export function notePlace(): () => boolean {
  const key = getCurrentRoute()?.key;
  return () => getCurrentRoute()?.key === key;
}

/** Puts a screen that was open before in the place of the one in front. */
export function restore(name: string, params?: object) {
  if (navigationRef.isReady()) navigationRef.dispatch(StackActions.replace(name, params));
}

/** Replaces the screen on top of the current stack. */
export const replace = <Name extends RouteName>(name: Name, ...[params]: RouteArgs<Name>) =>
  restore(name, params);

/** Moves between screens by name. Before a navigator has been drawn nothing happens. */
export const rootNavigation = {
  navigate: <Name extends RouteName>(name: Name, ...[params]: RouteArgs<Name>): void => {
    if (navigationRef.isReady()) navigationRef.dispatch(CommonActions.navigate(name, params, { pop: true }));
  },
  /** To a screen of the signed-in app, for code that stands outside its stack. */
  open: ({ screen, params }: Place): void => {
    if (navigationRef.isReady())
      navigationRef.navigate('Ruzuraroing', { screen, params, pop: true }, { pop: true });
  },
  reset: <Name extends RouteName>(name: Name, ...[params]: RouteArgs<Name>): void => {
    if (navigationRef.isReady()) navigationRef.reset({ index: 0, routes: [{ name, params }] });
  },
};

if (buildConfig.testHooks) {
  /** A fresh screen of the route, above the first screen alone. */
  const showRoute = (name: string, params?: Params) => {
    navigationRef.dispatch((inFront) => {
      // The navigator in front may be one inside a screen, as in the workspace.
      const mainStack = navigationRef
        .getRootState()
        ?.routes.find((root) => root.name === 'Ruzuraroing')?.state;
      const [first] = (mainStack ?? inFront).routes;
      const below = first && first.name !== name ? [{ key: first.key, name: first.name }] : [];
      return CommonActions.reset({ index: below.length, routes: [...below, { name, params }] });
    });
    // No fresh one takes its place: it stays on the stack.
    if (name === 'Login') navigationRef.dispatch(StackActions.popToTop());
  };
  Object.assign(globalThis, {
    openRoute: rootNavigation.navigate,
    showRoute,
    routesInFront: () => routesInFront().map(({ name }) => name),
  });
}

// No screen uses what follows.

export const isMountedRef: { current: boolean | null } = { current: null };
