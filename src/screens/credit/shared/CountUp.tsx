import { useEffect, useState } from 'react';
import { Text, type TextProps } from 'react-native';
import { useReducedMotion } from 'react-native-reanimated';

type Props = Omit<TextProps, 'children'> & { from: number; to: number; duration?: number };

/** A whole number that counts evenly from one value to another when it is first drawn. */
export function CountUp({ from, to, duration = 1000, ...text }: Props) {
  const isStill = useReducedMotion();
  const [shown, setShown] = useState(isStill ? to : from);

  useEffect(() => {
    if (isStill) return;
    const start = performance.now();
    let frame = requestAnimationFrame(function step(now) {
      const part = Math.min(1, Math.max(0, (now - start) / duration));
      setShown(Math.round(from + (to - from) * part));
      if (part < 1) frame = requestAnimationFrame(step);
    });
    return () => cancelAnimationFrame(frame);
  }, [from, to, duration, isStill]);

  return (
    <Text {...text} accessibilityLabel={String(to)}>
      {shown}
    </Text>
  );
}
