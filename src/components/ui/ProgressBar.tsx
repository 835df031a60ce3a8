import { useEffect, useRef, useState } from 'react';
import { Animated, Platform, StyleSheet, View } from 'react-native';

import { useTheme } from '@/theme';

type Props = { /** In percent. */ completed: number; bgcolor?: string };

/** A thin track whose fill glides to each new share. */
export function ProgressBar({ completed, bgcolor }: Props) {
  const { Colors } = useTheme();
  const toValue = Math.max(completed, 0) / 100;
  const [share] = useState(() => new Animated.Value(toValue));
  const last = useRef(toValue);
  useEffect(() => {
    if (last.current === toValue) return;
    last.current = toValue;
    Animated.timing(share, { toValue, duration: 500, useNativeDriver: Platform.OS !== 'web' }).start();
  }, [share, toValue]);
  return (
    <View style={[styles.track, { backgroundColor: Colors.primLightDarker }]}>
      <Animated.View
        style={[
          styles.fill,
          { backgroundColor: bgcolor ?? Colors.secondary, transform: [{ scaleX: share }] },
        ]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  track: { height: 6, borderRadius: 5, overflow: 'hidden' },
  fill: { flex: 1, transformOrigin: 'left' },
});
