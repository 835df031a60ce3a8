// No screen uses this.
import { useCallback, useEffect, useRef } from 'react';
import {
  Easing,
  useAnimatedStyle,
  useDerivedValue,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';

/** A whole number from `lowest` on, out of `width` many. */
export const getRandomNo = (lowest: number, width: number): number =>
  Math.floor(Math.random() * width + lowest);

type Motion = {
  /** Milliseconds of one move. */
  duration: number;
  minX: number;
  minY: number;
  /** Without `ret` the widths of the ranges, with it the far point. */
  maxX: number;
  maxY: number;
  repeat?: boolean;
  /** Move between two fixed points in place of random ones. */
  ret?: boolean;
  /** With `ret`: to the near point. */
  alt?: boolean;
};

/** Lets a view drift to random places, or to and fro. It stops with its view. */
export function useRandomMotion() {
  const x = useSharedValue(0);
  const y = useSharedValue(0);
  const timers = useRef(new Set<ReturnType<typeof setTimeout>>());
  useEffect(() => {
    const running = timers.current;
    return () => running.forEach(clearTimeout);
  }, []);

  const motion = useCallback(
    function move(given: Motion) {
      const { duration, minX, minY, maxX, maxY, repeat, ret, alt } = given;
      const timing = { duration, easing: Easing.bezier(0.35, 0.7, 0.5, 0.7) };
      const [toX, toY] = alt ? [minX, minY] : [maxX, maxY];
      x.set(withTiming(ret ? toX : getRandomNo(minX, maxX), timing));
      y.set(withTiming(ret ? toY : getRandomNo(minY, maxY), timing));
      if (!repeat) return;
      const timer = setTimeout(() => {
        timers.current.delete(timer);
        move({ ...given, alt: !alt });
      }, duration);
      timers.current.add(timer);
    },
    [x, y],
  );
  const rStyle = useAnimatedStyle(() => ({ transform: [{ translateX: x.get() }, { translateY: y.get() }] }));
  const isMoving = useDerivedValue(() => x.get() !== 0);
  return { motion, rStyle, isMoving };
}
