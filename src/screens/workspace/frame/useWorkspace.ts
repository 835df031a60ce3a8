import { CommonActions, StackActions, useNavigation, type NavigationAction } from '@react-navigation/native';
import { createContext, use, useMemo } from 'react';

import { leaveFrom, moveFrom } from '@/hooks/useNav';

import { openTarget, quickTarget, type ActionText, type Target } from './actions';
import { holds, routeOf, tabOf, type PageName, type Pages, type Tab } from './stacks';
import { showAlone, showFirst } from './tabState';

export const ExitContext = createContext(() => {});
/** The tab whose stack a page stands in. */
export const TabContext = createContext<Tab>('home');

type Args<Name extends PageName> = undefined extends Pages[Name]
  ? [params?: Pages[Name]]
  : [params: Pages[Name]];

export type Workspace = {
  /** Opens a new page above this one; in its own tab where this stack doesn't hold it. */
  open: <Name extends PageName>(page: Name, ...args: Args<Name>) => void;
  /** To where this page was opened from; from a tab's first page, home. */
  back: () => void;
  showTab: (tab: Tab) => void;
  /** Follows a tile's text: "prospect:add-prospect", "more:my-earnings", "app:MyLeads". */
  quickAction: (text: ActionText) => void;
  /** Follows a daily action's text: "crosssell:health", "closedsips". */
  openAction: (text: ActionText) => void;
  exit: () => void;
};

/** Moves among the workspace's pages. Late answers may call it, as they may `useNav`. */
export function useWorkspace(): Workspace {
  const navigation = useNavigation();
  const here = use(TabContext);
  const exit = use(ExitContext);
  return useMemo(() => {
    const move = (action: NavigationAction) => moveFrom(navigation, action);
    const follow = (target: Target | undefined) => {
      if (!target) return;
      if ('app' in target) return move(CommonActions.navigate(target.app, undefined, { pop: true }));
      const { tab, page, params } = target;
      if (page && tab === here) return move(StackActions.push(routeOf(tab, page), params));
      const tabs = navigation.getParent()?.getState();
      if (tabs) move(page ? showAlone(tabs, tab, page, params) : showFirst(tabs, tab));
    };
    return {
      open: (page, ...[params]) => follow({ tab: holds(here, page) ? here : tabOf(page), page, params }),
      back: () => leaveFrom(navigation, CommonActions.goBack()),
      showTab: (tab) => follow({ tab }),
      quickAction: (text) => follow(quickTarget(text)),
      openAction: (text) => follow(openTarget(text, here)),
      exit,
    };
  }, [navigation, here, exit]);
}
