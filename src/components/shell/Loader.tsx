import { useEffect, useState } from 'react';
import { Animated, Platform, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

type Props = { width: number; height: number; borderRadius?: number; style?: StyleProp<ViewStyle> };

/** A box with a band of light wandering over it, while its content is on the way. */
export function Loader({ width, height, borderRadius = 10, style }: Props) {
  const [place] = useState(() => new Animated.Value(-1));
  useEffect(() => {
    const wander = (toValue: number) =>
      Animated.timing(place, { toValue, duration: 1000, useNativeDriver: Platform.OS !== 'web' });
    const loop = Animated.loop(Animated.sequence([wander(1), wander(-1)]));
    loop.start();
    return () => loop.stop();
  }, [place]);
  const translateX = place.interpolate({ inputRange: [-1, 1], outputRange: [-width, width] });
  return (
    <View
      style={[styles.box, { width, height, borderRadius }, style]}
      accessibilityLabel="Loading"
      role="progressbar"
    >
      <Animated.View style={[styles.band, { transform: [{ translateX }] }]} />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { backgroundColor: '#f0eeee', overflow: 'hidden', alignSelf: 'center' },
  band: { flex: 1, backgroundColor: '#f5f5f5', opacity: 0.4 },
});
