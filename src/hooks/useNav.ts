import {
  CommonActions,
  StackActions,
  useNavigation,
  type NavigationProp,
  type ParamListBase,
} from '@react-navigation/native';
import { use, useMemo } from 'react';

import { StepContext } from '@/entries/step';
import type { Params, Place, RouteArgs, RouteName } from '@/utils/navigation';
import { isWished, markWish } from '@/utils/presses';

type Move = <Name extends RouteName>(name: Name, ...args: RouteArgs<Name>) => void;

export type Nav = {
  /** Goes back to the screen when it is already open, else opens it. */
  navigate: Move;
  /** `navigate` for an entry of a table. */
  open: (place: Place) => void;
  /** `navigate` for a name that came from outside the code, such as a banner's. One without a screen does nothing. */
  openNamed: (name: string, params?: Params) => void;
  push: Move;
  replace: Move;
  /** Leaves one screen open: the named one. */
  reset: Move;
  /** Leaves these screens open, the last one in front. */
  resetTo: (routes: readonly [Place, ...Place[]]) => void;
  /** Leaves this screen for good: back to the named one as it was left when it is open, else that one takes its place. */
  popTo: Move;
  /** Back to the first screen that is open. */
  popToTop: () => void;
  /** One screen back. A screen opened by a link has none behind it: it leads home. */
  goBack: () => void;
  canGoBack: () => boolean;
  setParams: (params: Params) => void;
};

const resetTo = (places: readonly { screen: string; params?: object }[]) =>
  CommonActions.reset({
    index: places.length - 1,
    routes: places.map(({ screen, params }) => ({ name: screen, params })),
  });

type Action = Parameters<NavigationProp<ParamListBase>['dispatch']>[0];
type Screen = {
  isFocused: () => boolean;
  dispatch: (action: Action) => void;
  addListener: (event: 'focus', listener: () => void) => () => void;
};

/** Carries out a screen's move, unless the user has left that screen. */
export function moveFrom(screen: Omit<Screen, 'addListener'>, action: Action) {
  // A tap may reach a covered screen through its callback, and one move may follow straight on another.
  if (!screen.isFocused() && !isWished()) return;
  screen.dispatch(action);
  markWish();
}

/**
 * Carries out the move that ends a screen. Where another one was opened over it, that waits until the user is back:
 * otherwise a form whose record is stored would be there again, and could store it twice.
 */
export function leaveFrom(screen: Screen, action: Action) {
  if (screen.isFocused() || isWished()) return moveFrom(screen, action);
  const stop = screen.addListener('focus', () => {
    stop();
    if (screen.isFocused()) screen.dispatch(action);
  });
}

/**
 * Navigation by route name, checked against what the features declare. An answer that comes late may simply call it: a
 * screen that the user has left moves nobody, and one that he has covered opens nothing and ends when he is back. Nor does
 * a wizard's step open anything once he has gone to another one.
 */
export function useNav(): Nav {
  const navigation = useNavigation();
  const step = use(StepContext);
  return useMemo(() => {
    const move = (action: Action) => {
      if (step.current || isWished()) moveFrom(navigation, action);
    };
    const leave = (action: Action) => leaveFrom(navigation, action);
    const openNamed = (name: string, params?: object) =>
      move(CommonActions.navigate(name, params, { pop: true }));
    return {
      navigate: (name, ...[params]) => openNamed(name, params),
      open: ({ screen, params }) => openNamed(screen, params),
      openNamed,
      push: (name, ...[params]) => move(StackActions.push(name, params)),
      replace: (name, ...[params]) => leave(StackActions.replace(name, params)),
      reset: (name, ...[params]) => leave(resetTo([{ screen: name, params }])),
      resetTo: (routes) => leave(resetTo(routes)),
      popTo: (name, ...[params]) => leave(StackActions.popTo(name, params, { merge: true })),
      popToTop: () => leave(StackActions.popToTop()),
      goBack: () =>
        leave(navigation.canGoBack() ? CommonActions.goBack() : resetTo([{ screen: 'CommonDashboard' }])),
      canGoBack: () => navigation.canGoBack(),
      setParams: (params) => navigation.dispatch(CommonActions.setParams(params)),
    };
  }, [navigation, step]);
}
