import { useFocusEffect } from '@react-navigation/native';
import { Fragment, useCallback } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';
import Animated, {
  cancelAnimation,
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
  type SharedValue,
} from 'react-native-reanimated';
import Svg, { Line, Path } from 'react-native-svg';

import { useTheme } from '@/theme';

import { arrowAt, CONNECTOR, CYCLE } from './arrows';

const CIRCLE = 40;
const ARROW = 14;

/** Numbered steps. Arrows run along the first two lines between them, in turn, while the screen is in sight. */
export function Step({ steps }: { steps: readonly string[] }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const clock = useSharedValue(0);
  useFocusEffect(
    useCallback(() => {
      clock.set(0);
      clock.set(withRepeat(withTiming(CYCLE, { duration: CYCLE, easing: Easing.linear }), -1));
      return () => cancelAnimation(clock);
    }, [clock]),
  );

  return (
    <View style={styles.row}>
      {steps.map((text, index) => (
        <Fragment key={text}>
          {index > 0 && (
            <View aria-hidden>
              <Svg width={CONNECTOR} height={CIRCLE}>
                <Line
                  x2={CONNECTOR}
                  y1={CIRCLE / 2}
                  y2={CIRCLE / 2}
                  stroke={Colors.white}
                  strokeWidth={1.5}
                  strokeDasharray="4 4"
                />
              </Svg>
              {index <= 2 && <Arrow clock={clock} second={index === 2} color={Colors.secondary} />}
            </View>
          )}
          <View style={styles.step}>
            <View style={[styles.circle, { backgroundColor: Colors.white }]}>
              <Text style={[Fonts.small, Fonts.bold, { color: Colors.altprimary }]}>{index + 1}</Text>
            </View>
            <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.white, Fonts.center, styles.text]}>{t(text)}</Text>
          </View>
        </Fragment>
      ))}
    </View>
  );
}

function Arrow({ clock, second, color }: { clock: SharedValue<number>; second: boolean; color: string }) {
  const moved = useAnimatedStyle(() => {
    const { x, opacity } = arrowAt(second, clock.get());
    return { opacity, transform: [{ translateX: x }] };
  });
  // Drawn, since not every phone's font has the sign.
  return (
    <Animated.View style={[styles.arrow, moved]}>
      <Svg width={ARROW} height={ARROW} viewBox="0 0 14 14">
        <Path d="M0 0 14 7 0 14 4 7Z" fill={color} />
      </Svg>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center' },
  step: { width: CIRCLE + 2, alignItems: 'center', gap: 8 },
  circle: {
    width: CIRCLE,
    height: CIRCLE,
    borderRadius: CIRCLE / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  // Wider than its step: it reaches under the lines.
  text: { width: 112, maxWidth: 112 },
  arrow: { position: 'absolute', top: (CIRCLE - ARROW) / 2, left: -ARROW / 2 },
});
