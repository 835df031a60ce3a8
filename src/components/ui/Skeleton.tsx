import { NavigationContext } from '@react-navigation/native';
import { use, useEffect, useState } from 'react';
import { Animated, Platform } from 'react-native';

import { whileInFront } from '@/hooks/useCovered';

const BORDER_RADIUS = 3;
const MX = 2;
const MY = 2;
const BASE_COLOR = '#ebebeb';

export type SkeletonProps = {
  w?: number | `${number}%`;
  h?: number | `${number}%`;
  bR?: number;
  mX?: number;
  mY?: number;
  color?: string;
  /** Milliseconds of each half of the pulse. */
  speed?: number;
  /** With `radius`: a disc as wide and high as `radius`. */
  circle?: boolean;
  radius?: number;
  /** Delay of the first pulse, in steps of 100 ms. */
  stagger?: number;
  /** The opacity that it fades to. */
  faintest?: number;
};

/** A pulsing block where content will appear. */
export function Skeleton({
  w,
  h,
  bR = BORDER_RADIUS,
  mX = MX,
  mY = MY,
  color = BASE_COLOR,
  speed = 500,
  circle,
  radius,
  stagger = 0,
  faintest = 0,
}: SkeletonProps) {
  const [opacity] = useState(() => new Animated.Value(faintest));

  const screen = use(NavigationContext);
  useEffect(
    () =>
      whileInFront(screen, () => {
        const to = (toValue: number) =>
          Animated.timing(opacity, { toValue, duration: speed, useNativeDriver: Platform.OS !== 'web' });
        const pulse = Animated.loop(Animated.sequence([to(1), to(faintest)]));
        const start = setTimeout(() => pulse.start(), stagger * 100);
        return () => {
          clearTimeout(start);
          pulse.stop();
        };
      }),
    [screen, opacity, speed, stagger, faintest],
  );

  const size =
    circle && radius
      ? { width: radius, height: radius, borderRadius: radius }
      : { width: w, height: h, borderRadius: bR };
  return (
    <Animated.View
      aria-hidden
      testID="skeleton"
      style={[size, { marginHorizontal: mX, marginVertical: mY, backgroundColor: color, opacity }]}
    />
  );
}
