import { memo, useEffect, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import {
  cancelAnimation,
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withTiming,
} from 'react-native-reanimated';

import { palette } from '@/theme/palette';
import { Animated } from '@/theme/workspace';

const CONFETTI_COLORS = [
  palette.white,
  '#ffe08a',
  '#bff3d0',
  '#4f6ef7',
  palette.orange500,
  palette.violet500,
  palette.cyan500,
];

const between = (least: number, most: number) => least + (most - least) * Math.random();

const drawPiece = (index: number, width: number, height: number) => ({
  originX: between(0, width),
  dist: height * between(0.55, 1.45),
  driftX: width * 0.55 * between(-0.5, 0.5),
  size: between(6, 12),
  color: CONFETTI_COLORS[index % CONFETTI_COLORS.length],
  delay: between(0, 320),
  spin: between(360, 900) * (Math.random() > 0.5 ? 1 : -1),
  dur: between(1200, 1900),
});

type Props = { count?: number; width?: number; height?: number; run?: number };

/** Falls once over its parent, and anew for each `run`. */
export const ConfettiBurst = memo(function ConfettiBurst({
  count = 26,
  width,
  height = 150,
  run = 0,
}: Props) {
  const window = useWindowDimensions();
  const across = width ?? window.width;
  return (
    <View key={`${run} ${across} ${height} ${count}`} aria-hidden style={[styles.area, { height }]}>
      {Array.from({ length: count }, (_, index) => (
        <ConfettiPiece key={index} index={index} width={across} height={height} />
      ))}
    </View>
  );
});

function ConfettiPiece({ index, width, height }: { index: number; width: number; height: number }) {
  const [{ originX, dist, driftX, size, color, delay, spin, dur }] = useState(() =>
    drawPiece(index, width, height),
  );
  const time = useSharedValue(0);
  useEffect(() => {
    time.set(withDelay(delay, withTiming(1, { duration: dur, easing: Easing.linear })));
    return () => cancelAnimation(time);
  }, [time, delay, dur]);

  const falling = useAnimatedStyle(() => {
    // The fall slows down, while the turning keeps its speed.
    const way = 1 - (1 - time.get()) ** 2;
    return {
      opacity: Math.min(way / 0.1, (1 - way) / 0.3, 1),
      transform: [
        { translateX: driftX * way },
        { translateY: dist * way },
        { rotate: `${spin * time.get()}deg` },
        { scale: 0.5 + 0.5 * Math.min(1, 5 * way) },
      ],
    };
  });
  return (
    <Animated.View
      style={[
        styles.piece,
        { left: originX, width: size, height: size * 0.55, backgroundColor: color },
        falling,
      ]}
    />
  );
}

const styles = StyleSheet.create({
  area: { position: 'absolute', top: 0, left: 0, right: 0, overflow: 'hidden', pointerEvents: 'none' },
  piece: { position: 'absolute', top: 0, borderRadius: 1.5 },
});
