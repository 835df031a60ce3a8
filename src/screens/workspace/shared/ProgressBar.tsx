import { useEffect } from 'react';
import { View } from 'react-native';
import { useAnimatedStyle, useSharedValue, withDelay, withTiming } from 'react-native-reanimated';

import { Animated, NAVY } from '@/theme/workspace';

type BarProps = {
  pct?: number | null;
  color?: string;
  track?: string;
  height?: number;
  delay?: number;
  duration?: number;
};

export function ProgressBar({
  pct,
  color = NAVY,
  track = '#e5e7eb',
  height = 6,
  delay = 0,
  duration = 700,
}: BarProps) {
  const target = Math.min(Math.max(pct || 0, 0), 100);
  const width = useSharedValue(0);
  useEffect(() => {
    width.set(withDelay(delay, withTiming(target, { duration })));
  }, [width, target, delay, duration]);
  const fill = useAnimatedStyle(() => ({ width: `${width.get()}%` }));
  return (
    <View
      role="progressbar"
      aria-valuenow={Math.round(target)}
      aria-valuemin={0}
      aria-valuemax={100}
      style={{ height, borderRadius: height, backgroundColor: track, overflow: 'hidden' }}
    >
      <Animated.View style={[{ height, borderRadius: height, backgroundColor: color }, fill]} />
    </View>
  );
}
