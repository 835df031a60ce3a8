import { CommonActions, StackActions, useNavigation } from '@react-navigation/native';
import { useMemo } from 'react';

import type { Params, RouteName, Routes } from '@/utils/navigation';

type Args<Name extends string> = Name extends RouteName
  ? undefined extends Routes[Name]
    ? [params?: Routes[Name]]
    : [params: Routes[Name]]
  : [params?: Params];

export type Nav = {
  /** Goes back to the screen when it is already open, else opens it. A name without a screen does nothing. */
  navigate: <Name extends string>(name: Name, ...args: Args<Name>) => void;
  push: <Name extends string>(name: Name, ...args: Args<Name>) => void;
  replace: <Name extends string>(name: Name, ...args: Args<Name>) => void;
  /** Leaves one screen open: the named one. */
  reset: <Name extends string>(name: Name, ...args: Args<Name>) => void;
  /** One screen back. A screen opened by a link has none behind it: it leads home. */
  goBack: () => void;
  canGoBack: () => boolean;
  setParams: (params: Params) => void;
};

const home = CommonActions.reset({ index: 0, routes: [{ name: 'CommonDashboard' }] });

/** Navigation by route name, typed for every route that a feature has declared. */
export function useNav(): Nav {
  const navigation = useNavigation();
  return useMemo(
    () => ({
      navigate: (name, ...[params]) =>
        navigation.dispatch(CommonActions.navigate(name, params, { pop: true })),
      push: (name, ...[params]) => navigation.dispatch(StackActions.push(name, params)),
      replace: (name, ...[params]) => navigation.dispatch(StackActions.replace(name, params)),
      reset: (name, ...[params]) =>
        navigation.dispatch(CommonActions.reset({ index: 0, routes: [{ name, params }] })),
      goBack: () => {
        if (navigation.canGoBack()) navigation.goBack();
        else navigation.dispatch(home);
      },
      canGoBack: () => navigation.canGoBack(),
      setParams: (params) => navigation.dispatch(CommonActions.setParams(params)),
    }),
    [navigation],
  );
}
