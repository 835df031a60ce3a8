import { useState } from 'react';
import { Animated, Easing, Platform } from 'react-native';

import { angleOf } from './footerTabs';

const reach = 100;
const useNativeDriver = Platform.OS !== 'web';

type Timing = { duration?: number; delay?: number; easing?: (value: number) => number };
const move = (value: Animated.Value, toValue: number, timing: Timing = {}) =>
  Animated.timing(value, { toValue, duration: 300, ...timing, useNativeDriver });

const tile = () => ({
  x: new Animated.Value(0),
  y: new Animated.Value(0),
  scale: new Animated.Value(0),
  opacity: new Animated.Value(0),
});

/** The menu of the footer: tiles that fly out of the round button in an arc, and back into it. */
export function useFooterMenu(count: number, floating: boolean) {
  const [open, setOpen] = useState(false);
  const [values] = useState(() => ({
    rotation: new Animated.Value(0),
    backdrop: new Animated.Value(0),
    tiles: Array.from({ length: count }, tile),
  }));
  const { rotation, backdrop, tiles } = values;

  const openMenu = () => {
    setOpen(true);
    const flights = tiles.flatMap(({ x, y, scale, opacity }, place) => {
      const angle = (angleOf(place, tiles.length, floating) * Math.PI) / 180;
      const delay = 100 * place;
      const flight = { duration: 500, delay, easing: Easing.out(Easing.exp) };
      return [
        move(x, reach * Math.cos(angle), flight),
        move(y, reach * Math.sin(angle), flight),
        Animated.spring(scale, { toValue: 1, friction: 5, useNativeDriver }),
        move(opacity, 1, { delay }),
      ];
    });
    Animated.parallel([move(backdrop, 1), move(rotation, 1), ...flights]).start();
  };

  const closeMenu = (turn = 300) => {
    const flights = tiles.flatMap(({ x, y, scale, opacity }, place) => [
      move(x, 0, { delay: 20 * place }),
      move(y, 0, { delay: 20 * place }),
      move(scale, 0),
      move(opacity, 0, { duration: 200 }),
    ]);
    Animated.parallel([move(rotation, 0, { duration: turn }), ...flights]).start();
    // Opened again meanwhile, the backdrop stays.
    move(backdrop, 0).start(({ finished }) => finished && setOpen(false));
  };

  return { open, toggleMenu: () => (open ? closeMenu() : openMenu()), closeMenu, rotation, backdrop, tiles };
}
