import { useState } from 'react';
import { StyleSheet, useWindowDimensions } from 'react-native';
import { Gesture, GestureDetector, GestureHandlerRootView } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';

import { Image } from '@/components/ui/Image';

import { NotShown } from './NotShown';

const most = 4;
const clamp = (value: number, limit: number) => {
  'worklet';
  return Math.min(limit, Math.max(-limit, value));
};

/** One picture that two fingers or a double tap enlarge. */
export function ZoomPicture({ address, label }: { address: string; label: string }) {
  const { width, height } = useWindowDimensions();
  const [broken, setBroken] = useState<string>();
  const scale = useSharedValue(1);
  const start = useSharedValue(1);
  const x = useSharedValue(0);
  const y = useSharedValue(0);

  const zoomTo = (value: number) => {
    'worklet';
    scale.set(withTiming(value));
    x.set(withTiming(0));
    y.set(withTiming(0));
  };
  const pinch = Gesture.Pinch()
    .onStart(() => {
      start.set(scale.get());
    })
    .onUpdate((event) => {
      scale.set(Math.min(most, Math.max(0.8, start.get() * event.scale)));
    })
    .onEnd(() => {
      if (scale.get() < 1) zoomTo(1);
    });
  const pan = Gesture.Pan().onChange((event) => {
    const room = (scale.get() - 1) / 2;
    x.set(clamp(x.get() + event.changeX, Math.max(0, width * room)));
    y.set(clamp(y.get() + event.changeY, Math.max(0, height * room)));
  });
  const doubleTap = Gesture.Tap()
    .numberOfTaps(2)
    .onEnd(() => zoomTo(scale.get() > 1 ? 1 : 2.5));

  const moved = useAnimatedStyle(() => ({
    transform: [{ translateX: x.get() }, { translateY: y.get() }, { scale: scale.get() }],
  }));

  return (
    <GestureHandlerRootView style={styles.fill}>
      <GestureDetector gesture={Gesture.Simultaneous(pinch, pan, doubleTap)}>
        <Animated.View style={[styles.fill, moved]}>
          {broken === address ? (
            <NotShown text="The picture cannot be shown." />
          ) : (
            <Image
              source={address}
              contentFit="contain"
              // Phones would keep no more of it than the screen shows, and small print would stay unread.
              allowDownscaling={false}
              decodeFormat="rgb"
              accessibilityLabel={label}
              onError={() => setBroken(address)}
              style={styles.fill}
            />
          )}
        </Animated.View>
      </GestureDetector>
    </GestureHandlerRootView>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1, overflow: 'hidden' } });
