import { CommonActions, type NavigationState } from '@react-navigation/native';

import { uuidv4 } from '@/utils/string';

import { routeOf, STACKS, type PageName, type Tab } from './stacks';

type TabRoute = NavigationState['routes'][number];
type Visit = { type: 'route'; key: string };

/** The page at the bottom of a tab's stack. A stack has no state until it has been moved. */
export const bottomOf = ({ name, state, params }: TabRoute): string =>
  state?.routes[0]?.name ??
  (params as { screen?: string } | undefined)?.screen ??
  STACKS[name as Tab].pages[0];

/** Under a new key nothing of the former stack is left, not even for the length of a fade. */
const afresh = (tab: Tab, page: PageName, params?: object): TabRoute => ({
  key: uuidv4(),
  name: tab,
  state: { routes: [{ name: routeOf(tab, page), params }] },
});

function focus(tabs: NavigationState, route: TabRoute, behind: Visit[]) {
  const routes = tabs.routes.map((other) => (other.name === route.name ? route : other));
  const others = behind.filter(({ key }) => key !== route.key && routes.some((kept) => kept.key === key));
  const history = [...others, { type: 'route', key: route.key }];
  return {
    ...CommonActions.reset({ ...tabs, routes, history, index: routes.indexOf(route) }),
    target: tabs.key,
  };
}

/** Shows a tab with its first page alone, as that was left. Back from there leads home. */
export function showFirst(tabs: NavigationState, tab: Tab) {
  const [first] = STACKS[tab].pages;
  const route = tabs.routes.find(({ name }) => name === tab);
  const home = tabs.routes.slice(0, 1).map(({ key }): Visit => ({ type: 'route', key }));
  if (!route || bottomOf(route) !== first) return focus(tabs, afresh(tab, first), home);
  const stack = route.state as NavigationState | undefined;
  const state =
    stack && stack.routes.length > 1 ? { ...stack, index: 0, routes: stack.routes.slice(0, 1) } : stack;
  return focus(tabs, { ...route, state }, home);
}

/** Shows a new page alone in another tab. Back from there returns to where the user stands now. */
export const showAlone = (tabs: NavigationState, tab: Tab, page: PageName, params?: object) =>
  focus(tabs, afresh(tab, page, params), (tabs.history ?? []) as Visit[]);
