import { CommonActions, StackActions, useNavigation, type NavigationAction } from '@react-navigation/native';
import { useMemo } from 'react';

import type { Params, RouteName, Routes } from '@/utils/navigation';
import { isWished, markWish } from '@/utils/presses';

type Args<Name extends string> = Name extends RouteName
  ? undefined extends Routes[Name]
    ? [params?: Routes[Name]]
    : [params: Routes[Name]]
  : [params?: Params];

type Place = { name: string; params?: Params };

export type Nav = {
  /** Goes back to the screen when it is already open, else opens it. A name without a screen does nothing. */
  navigate: <Name extends string>(name: Name, ...args: Args<Name>) => void;
  push: <Name extends string>(name: Name, ...args: Args<Name>) => void;
  replace: <Name extends string>(name: Name, ...args: Args<Name>) => void;
  /** Leaves one screen open: the named one. */
  reset: <Name extends string>(name: Name, ...args: Args<Name>) => void;
  /** Leaves these screens open, the last one in front. */
  resetTo: (routes: readonly [Place, ...Place[]]) => void;
  /** Leaves this screen for good: back to the named one when it is open, else that one takes its place. */
  popTo: <Name extends string>(name: Name, ...args: Args<Name>) => void;
  /** Back to the first screen that is open. */
  popToTop: () => void;
  /** One screen back. A screen opened by a link has none behind it: it leads home. */
  goBack: () => void;
  canGoBack: () => boolean;
  setParams: (params: Params) => void;
};

const resetTo = (routes: readonly Place[]) =>
  CommonActions.reset({ index: routes.length - 1, routes: [...routes] });

/**
 * Navigation by route name, typed for every route that a feature has declared. A screen that the user has left or
 * covered moves nobody, so an answer that comes late may simply call it.
 */
export function useNav(): Nav {
  const navigation = useNavigation();
  return useMemo(() => {
    const move = (action: NavigationAction) => {
      // A tap may reach a covered screen through its callback, and one move may follow straight on another.
      if (!navigation.isFocused() && !isWished()) return;
      markWish();
      navigation.dispatch(action);
    };
    return {
      navigate: (name, ...[params]) => move(CommonActions.navigate(name, params, { pop: true })),
      push: (name, ...[params]) => move(StackActions.push(name, params)),
      replace: (name, ...[params]) => move(StackActions.replace(name, params)),
      reset: (name, ...[params]) => move(resetTo([{ name, params }])),
      resetTo: (routes) => move(resetTo(routes)),
      popTo: (name, ...[params]) => move(StackActions.popTo(name, params)),
      popToTop: () => move(StackActions.popToTop()),
      goBack: () =>
        move(navigation.canGoBack() ? CommonActions.goBack() : resetTo([{ name: 'CommonDashboard' }])),
      canGoBack: () => navigation.canGoBack(),
      setParams: (params) => navigation.dispatch(CommonActions.setParams(params)),
    };
  }, [navigation]);
}
