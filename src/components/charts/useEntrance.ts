import { useEffect, useState } from 'react';
import { Animated, Easing, Platform } from 'react-native';

/** Runs from 0 to 1 when the chart first appears. */
export function useEntrance() {
  const [progress] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const entrance = Animated.timing(progress, {
      toValue: 1,
      duration: 500,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: Platform.OS !== 'web',
    });
    entrance.start();
    return () => entrance.stop();
  }, [progress]);
  return progress;
}
