import { useEffect, useEffectEvent, useState } from 'react';
import { Animated, Platform, StyleSheet, Text, View } from 'react-native';

import { useTheme } from '@/theme';

/** Counts down to the start, a second for each number. */
export function Counts({ count, onEnd }: { count: number; onEnd: () => void }) {
  const { Colors, Fonts, Layout } = useTheme();
  const [left, setLeft] = useState(count);
  const [growth] = useState(() => new Animated.Value(0));

  const step = useEffectEvent((from: number) => (from > 1 ? setLeft(from - 1) : onEnd()));
  useEffect(() => {
    const timer = setTimeout(() => step(left), 1000);
    return () => clearTimeout(timer);
  }, [left]);
  useEffect(() => {
    const wave = Animated.timing(growth, {
      toValue: 1,
      duration: 5000,
      useNativeDriver: Platform.OS !== 'web',
    });
    wave.start();
    return () => wave.stop();
  }, [growth]);

  const between = (from: number, to: number) =>
    growth.interpolate({ inputRange: [0, 1], outputRange: [from, to] });
  const lime = { backgroundColor: Colors.secondary };
  return (
    <View style={[Layout.center, styles.screen, { backgroundColor: Colors.white }]}>
      <Animated.View
        style={[styles.ring, lime, { opacity: between(0.5, 0), transform: [{ scale: between(0.5, 5.5) }] }]}
      />
      <View style={[Layout.center, styles.disc, lime]}>
        <Text aria-live="assertive" style={[Fonts.large, Fonts.bold, Fonts.textblue]}>
          {left}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, overflow: 'hidden' },
  ring: { position: 'absolute', width: 200, height: 200, borderRadius: 100 },
  disc: { width: 100, height: 100, borderRadius: 50 },
});
