import { useEffect, useState } from 'react';
import { Text, type TextProps } from 'react-native';

import { playOrSkip } from './motion';

type Props = Omit<TextProps, 'children'> & { from: number; to: number; duration?: number };

/** A whole number that counts evenly from one value to another when it is first drawn. */
export function CountUp({ from, to, duration = 1000, ...text }: Props) {
  const [shown, setShown] = useState(from);

  useEffect(() => {
    const count = () => {
      const start = performance.now();
      let frame = requestAnimationFrame(function step(now) {
        const part = Math.min(1, Math.max(0, (now - start) / duration));
        setShown(Math.round(from + (to - from) * part));
        if (part < 1) frame = requestAnimationFrame(step);
      });
      return () => cancelAnimationFrame(frame);
    };
    return playOrSkip(count, () => setShown(to));
  }, [from, to, duration]);

  return (
    <Text {...text} accessibilityLabel={String(to)}>
      {shown}
    </Text>
  );
}
