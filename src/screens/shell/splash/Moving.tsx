import { useEffect, useState, type ReactNode } from 'react';
import { Animated, Easing } from 'react-native';

export type Pose = { opacity?: number; scale?: number; x?: number; y?: number };
export type MovingProps = {
  from: Pose;
  to: Pose;
  duration: number;
  delay?: number;
  /** Slows down towards the end; else it eases in and out. */
  landing?: boolean;
  /** Stands in its last pose from the start. */
  still?: boolean;
  children: ReactNode;
};

/** Moves what it holds once, on the phone's drawing thread: busy code does not make it stumble. */
export function Moving({ from, to, duration, delay = 0, landing, still, children }: MovingProps) {
  const [progress] = useState(() => new Animated.Value(still ? 1 : 0));
  useEffect(() => {
    if (still) return;
    const easing = landing ? Easing.out(Easing.cubic) : undefined;
    const motion = Animated.timing(progress, { toValue: 1, duration, delay, easing, useNativeDriver: true });
    motion.start();
    return () => motion.stop();
  }, [progress, duration, delay, landing, still]);

  const between = (part: keyof Pose, rest: number) =>
    progress.interpolate({ inputRange: [0, 1], outputRange: [from[part] ?? rest, to[part] ?? rest] });
  const transform = [
    { translateX: between('x', 0) },
    { translateY: between('y', 0) },
    { scale: between('scale', 1) },
  ];
  return <Animated.View style={{ opacity: between('opacity', 1), transform }}>{children}</Animated.View>;
}
