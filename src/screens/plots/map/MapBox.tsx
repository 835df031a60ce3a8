import { useEffect, useRef, useState, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import {
  ActivityIndicator,
  Dimensions,
  Image as Pictures,
  Platform,
  StyleSheet,
  Text,
  View,
} from 'react-native';
import { Gesture, GestureDetector, GestureHandlerRootView } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import Svg from 'react-native-svg';
import { scheduleOnRN } from 'react-native-worklets';

import { Image } from '@/components/ui/Image';
import { Press } from '@/components/ui/Press';
import { followWheel } from '@/platform/wheel';
import { useTheme } from '@/theme';

import type { Corner } from '../shared/plots';
import { AT_REST, fitOf, pixelAt, seenFrom, zoomed, type Size, type Transform } from './geometry';

const { width, height } = Dimensions.get('window');
const MAP_H = Math.round(width * 0.78);
export const WHOLE_SCREEN: Size = { w: width, h: height };
const USUAL: Size = { w: width, h: MAP_H };

export const SHADE = 'rgba(0,0,0,0.45)';

export type MapLook = { ground: string; spinner: string };

/** The pixels of a picture, once they are known. One that cannot be read is taken to be the box. */
export function usePictureSize(address: string | undefined): Size | undefined {
  const [known, setKnown] = useState<Size & { address: string }>();
  const isKnown = known?.address === address;
  useEffect(() => {
    if (!address || isKnown) return undefined;
    let wanted = true;
    const take = (size: Size) => wanted && setKnown({ ...size, address });
    Pictures.getSize(
      address,
      (w, h) => take(w > 0 && h > 0 ? { w, h } : USUAL),
      () => take(USUAL),
    );
    return () => {
      wanted = false;
    };
  }, [address, isKnown]);
  return known;
}

export function MapLoading({ ground, spinner }: MapLook) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  return (
    <View style={[styles.loading, { backgroundColor: ground }]}>
      <ActivityIndicator size="large" color={spinner} />
      <Text style={[Fonts.tiny, Fonts.textnumber]}>{t('Loading map…')}</Text>
    </View>
  );
}

type Props = {
  address: string;
  picture: Size;
  ground: string;
  box?: Size;
  hint: string;
  /** Draws the plots, in pixels of the picture. */
  draw: (ratio: number) => ReactNode;
  onTap?: (pixel: Corner) => void;
  onDoubleTap?: () => void;
  /** Stands at the top left. */
  corner?: ReactNode;
  /** Room that the phone's own bars take. */
  insets?: { top: number; bottom: number };
};

/** Browsers draw anew while they zoom. Phones stretch what they have drawn, and small numbers blur. */
const blurs = Platform.OS !== 'web';

/** A layout that fingers zoom and drag. That only moves a view: the part in sight is drawn again when they rest. */
export function MapBox({
  address,
  picture,
  ground,
  box = USUAL,
  hint,
  draw,
  onTap,
  onDoubleTap,
  corner,
  insets,
}: Props) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const fit = fitOf(picture, box);
  const transform = useSharedValue(AT_REST);
  const pinchedFrom = useSharedValue(1);
  const focal = useSharedValue({ x: 0, y: 0 });

  const [rest, setRest] = useState<Transform>();
  const isMoving = useSharedValue(true);
  useEffect(() => isMoving.set(!rest), [rest, isMoving]);
  const settle = (now: Transform) => setRest(blurs && now.scale > 1.2 ? { ...now } : undefined);
  const stretched = useAnimatedStyle(() => ({ opacity: isMoving.get() ? 1 : 0 }));
  const sharp = useAnimatedStyle(() => ({ opacity: isMoving.get() ? 0 : 1 }));

  const frame = useRef<View>(null);
  useEffect(
    () =>
      followWheel(frame.current, (factor, x, y) => {
        const now = transform.get();
        transform.set(zoomed(now, now.scale * factor, { x, y }, box));
      }),
    [transform, box],
  );

  // Both gestures build on the transform of the moment, so two fingers can zoom and drag at once.
  const pinch = Gesture.Pinch()
    .onStart(() => {
      pinchedFrom.set(transform.get().scale);
    })
    // From the fingers themselves: in the browser the gesture's own focal point is one of the page.
    .onTouchesMove(({ allTouches: [one, other] }) => {
      if (one && other) focal.set({ x: (one.x + other.x) / 2, y: (one.y + other.y) / 2 });
    })
    .onUpdate(({ scale }) => {
      isMoving.set(true);
      transform.set(zoomed(transform.get(), pinchedFrom.get() * scale, focal.get(), box));
    })
    .onEnd(() => scheduleOnRN(settle, transform.get()));
  const pan = Gesture.Pan()
    .minDistance(8)
    .averageTouches(true)
    .onChange(({ changeX, changeY }) => {
      const { scale, x, y } = transform.get();
      isMoving.set(true);
      transform.set({ scale, x: x + changeX, y: y + changeY });
    })
    .onEnd(() => scheduleOnRN(settle, transform.get()));
  const tapped = (x: number, y: number) =>
    onDoubleTap ? onDoubleTap() : onTap?.(pixelAt({ x, y }, transform.get(), fit, box));
  const tap = Gesture.Tap().onEnd(({ x, y }, succeeded) => {
    if (succeeded) scheduleOnRN(tapped, x, y);
  });
  const gesture = onDoubleTap
    ? Gesture.Simultaneous(pinch, pan, tap.numberOfTaps(2).maxDelay(250).maxDistance(24))
    : Gesture.Race(tap.maxDuration(280), Gesture.Simultaneous(pinch, pan));

  const moved = useAnimatedStyle(() => {
    const { scale, x, y } = transform.get();
    return { transform: [{ translateX: x }, { translateY: y }, { scale }] };
  });
  const place = {
    position: 'absolute',
    left: fit.svgOffX,
    top: fit.svgOffY,
    width: fit.svgW,
    height: fit.svgH,
  } as const;

  return (
    <GestureHandlerRootView style={[styles.box, { width: box.w, height: box.h, backgroundColor: ground }]}>
      <View ref={frame} style={StyleSheet.absoluteFill}>
        {/* Fingers are followed on a view that stands still: its coordinates are those of the box. */}
        <GestureDetector gesture={gesture}>
          <View
            collapsable={false}
            accessible
            role="img"
            accessibilityLabel={t('Plot map')}
            style={StyleSheet.absoluteFill}
          >
            <Animated.View style={[StyleSheet.absoluteFill, styles.untouched, moved]}>
              <Image
                source={address}
                // Its place has its shape. Stretched, Android keeps as much of it as it can draw; more would end the app.
                contentFit="fill"
                allowDownscaling={Platform.OS === 'android'}
                accessible={false}
                style={place}
              />
              <Animated.View style={[place, stretched]}>
                <Svg width={fit.svgW} height={fit.svgH} viewBox={`0 0 ${picture.w} ${picture.h}`}>
                  {draw(fit.ratio)}
                </Svg>
              </Animated.View>
            </Animated.View>
            {rest && (
              <Animated.View style={[StyleSheet.absoluteFill, styles.untouched, sharp]}>
                <Svg width={box.w} height={box.h} viewBox={seenFrom(rest, fit, box)}>
                  {draw(fit.ratio)}
                </Svg>
              </Animated.View>
            )}
          </View>
        </GestureDetector>
      </View>
      <View style={[styles.corner, { top: insets?.top ?? 0 }]}>{corner}</View>
      <Press
        label={t('Reset')}
        onPress={() => {
          setRest(undefined);
          transform.set(withTiming(AT_REST, { duration: 280 }));
        }}
        style={[styles.reset, { top: insets?.top ?? 0 }]}
      >
        <MapNote text={`⟳ ${t('Reset')}`} />
      </Press>
      <View style={[styles.hint, styles.untouched, { bottom: 6 + (insets?.bottom ?? 0) }]}>
        <Text style={[Fonts.micro, Fonts.center]}>{hint}</Text>
      </View>
    </GestureHandlerRootView>
  );
}

/** White words over the map. */
export function MapNote({ text, ground = SHADE }: { text: string; ground?: string }) {
  const { Fonts } = useTheme();
  return (
    <View style={[styles.note, styles.untouched, { backgroundColor: ground }]}>
      <Text style={[Fonts.tiny, Fonts.fw600, Fonts.white]}>{text}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { overflow: 'hidden' },
  loading: { height: MAP_H, alignItems: 'center', justifyContent: 'center', gap: 8 },
  untouched: { pointerEvents: 'none' },
  corner: { position: 'absolute', left: 0, pointerEvents: 'box-none' },
  // Its spare room lies above the map: below, it would take the taps on the first row of plots.
  reset: { position: 'absolute', right: 0, marginTop: -12, paddingTop: 12, justifyContent: 'flex-start' },
  note: { margin: 8, marginBottom: 0, paddingHorizontal: 10, paddingVertical: 3, borderRadius: 12 },
  hint: {
    position: 'absolute',
    alignSelf: 'center',
    maxWidth: '96%',
    paddingHorizontal: 10,
    paddingVertical: 2,
    borderRadius: 10,
    backgroundColor: SHADE,
  },
});
