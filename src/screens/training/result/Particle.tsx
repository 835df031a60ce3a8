import { memo, useEffect, useState } from 'react';
import { Animated, Dimensions, Platform, StyleSheet, View, type ViewStyle } from 'react-native';

const START = { x: 4, y: 100 };

const between = (low: number, high: number) => low + Math.random() * (high - low);

const strip = (size: number, backgroundColor: string) => ({
  width: 2 * size,
  height: size / 2,
  backgroundColor,
});
const shapes: ((size: number, color: string) => ViewStyle)[] = [
  (size, backgroundColor) => ({ width: size, height: size, borderRadius: 2, backgroundColor }),
  (size, backgroundColor) => ({ width: size, height: size, backgroundColor }),
  (size, color) => ({
    borderLeftWidth: size / 2,
    borderRightWidth: size / 2,
    borderBottomWidth: size,
    borderColor: 'transparent',
    borderBottomColor: color,
  }),
  (size, color) => ({ ...strip(size, color), borderRadius: 1 }),
  (size, color) => ({ ...strip(size, color), borderRadius: 2, transform: [{ rotate: '45deg' }] }),
];

function throwPiece() {
  const whole = (low: number, high: number) => Math.floor(between(low, high));
  const color = `hsl(${whole(0, 360)}, ${whole(70, 100)}%, ${whole(45, 70)}%)`;
  const [angle, distance] = [(between(36, 144) * Math.PI) / 180, between(100, 500)];
  const [x, y, age] = [new Animated.Value(START.x), new Animated.Value(START.y), new Animated.Value(0)];
  const move = (value: Animated.Value, toValue: number, duration: number) =>
    Animated.timing(value, { toValue, duration, useNativeDriver: Platform.OS !== 'web' });
  return {
    shape: shapes[whole(0, shapes.length)]?.(between(5, 10), color),
    flight: Animated.parallel([
      move(x, START.x + Math.cos(angle) * distance, 1200),
      Animated.sequence([
        move(y, START.y - Math.sin(angle) * distance, 700),
        move(y, Dimensions.get('window').height + 100, 1500),
      ]),
      move(age, 1, 2000),
    ]),
    motion: {
      opacity: age.interpolate({ inputRange: [0, 1], outputRange: [1, 0] }),
      transform: [
        { translateX: x },
        { translateY: y },
        { rotate: age.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] }) },
      ],
    },
  };
}

/** One piece of confetti: it rises, falls and is gone. */
export const Particle = memo(function Particle() {
  const [{ shape, flight, motion }] = useState(throwPiece);
  const [isGone, setGone] = useState(false);
  useEffect(() => {
    flight.start(({ finished }) => finished && setGone(true));
    return () => flight.stop();
  }, [flight]);
  if (isGone) return null;
  return (
    <Animated.View style={[styles.piece, motion]}>
      <View style={shape} />
    </Animated.View>
  );
});

const styles = StyleSheet.create({ piece: { position: 'absolute' } });
