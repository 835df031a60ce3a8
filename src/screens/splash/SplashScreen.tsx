import { useEffect, useRef, useState } from 'react';
import {
  AccessibilityInfo,
  Animated,
  Easing,
  ImageBackground,
  Platform,
  StyleSheet,
  Text,
  useWindowDimensions,
  View,
} from 'react-native';

import { buildConfig } from '@/settings';
import { getImage } from '@/utils/images';

const navy = '#0d5b81';
const dotSize = 40;
const easeOut = Easing.out(Easing.cubic);

type Step = { to: number; duration: number; easing?: (value: number) => number };
const move = (value: Animated.Value, { to, duration, easing }: Step) =>
  Animated.timing(value, { toValue: to, duration, easing, useNativeDriver: Platform.OS !== 'web' });

const startValues = () => ({
  dot: new Animated.Value(0.2),
  logoScale: new Animated.Value(0.3),
  logoOpacity: new Animated.Value(0),
  left: new Animated.Value(-80),
  right: new Animated.Value(80),
  name: new Animated.Value(0),
  slogan: new Animated.Value(0),
  sloganRise: new Animated.Value(10),
});
type Values = ReturnType<typeof startValues>;

/** The logo, then the two halves of the name, then the slogan. */
const logoSequence = (v: Values) =>
  Animated.sequence([
    Animated.parallel([
      move(v.logoScale, { to: 1, duration: 500, easing: easeOut }),
      move(v.logoOpacity, { to: 1, duration: 400 }),
    ]),
    Animated.delay(300),
    Animated.parallel([
      move(v.left, { to: 0, duration: 800, easing: easeOut }),
      move(v.right, { to: 0, duration: 800, easing: easeOut }),
      move(v.name, { to: 1, duration: 600 }),
    ]),
    Animated.parallel([
      move(v.slogan, { to: 1, duration: 600 }),
      move(v.sloganRise, { to: 0, duration: 600 }),
    ]),
  ]);

function showEnd(v: Values) {
  for (const value of [v.logoScale, v.logoOpacity, v.name, v.slogan]) value.setValue(1);
  for (const value of [v.left, v.right, v.sloganRise]) value.setValue(0);
}

/** Plays once. `onFinish` is told when the last step has ended, 3300 ms after the first. */
export function SplashScreen({ onFinish }: { onFinish?: () => void }) {
  const { width, height } = useWindowDimensions();
  const [values] = useState(startValues);
  const [logoPhase, setLogoPhase] = useState(false);
  const start = useRef({ size: Math.max(width, height) / 20, onFinish });

  useEffect(() => {
    let gone = false;
    const { size } = start.current;
    const finish = () => !gone && start.current.onFinish?.();
    const animate = () =>
      move(values.dot, { to: size, duration: 1100 }).start(({ finished }) => {
        if (!finished || gone) return;
        setLogoPhase(true);
        logoSequence(values).start(({ finished: ended }) => ended && finish());
      });

    // Phones set to reduced motion get the last picture at once, long enough to be read.
    const stay = () => {
      showEnd(values);
      setLogoPhase(true);
      return setTimeout(finish, 900);
    };
    let timer: ReturnType<typeof setTimeout> | undefined;
    const play = async () => {
      const reduced = await AccessibilityInfo.isReduceMotionEnabled().catch(() => false);
      if (gone) return;
      if (reduced) timer = stay();
      else animate();
    };
    void play();
    return () => {
      gone = true;
      clearTimeout(timer);
      for (const value of Object.values(values)) value.stopAnimation();
    };
  }, [values]);

  const small = height <= 875;
  return (
    <ImageBackground
      testID="splash"
      source={{ uri: getImage('splash', 'splashbg') }}
      resizeMode="stretch"
      style={[styles.page, { backgroundColor: logoPhase ? navy : '#FFFFFF' }]}
    >
      {logoPhase ? (
        <View
          style={styles.group}
          role="img"
          accessibilityLabel={buildConfig.splashNameLeft + buildConfig.splashNameRight}
        >
          <Animated.Image
            source={require('@/theme/assets/images/qm_light.png')}
            resizeMode="contain"
            style={[
              styles.logo,
              { marginBottom: small ? 8 : 12 },
              { opacity: values.logoOpacity, transform: [{ scale: values.logoScale }] },
            ]}
          />
          <View style={styles.names}>
            <Animated.Text
              allowFontScaling={false}
              style={[
                styles.name,
                {
                  marginRight: small ? 3 : 2,
                  opacity: values.name,
                  transform: [{ translateX: values.left }],
                },
              ]}
            >
              {buildConfig.splashNameLeft}
            </Animated.Text>
            <Animated.Text
              allowFontScaling={false}
              style={[
                styles.name,
                {
                  marginLeft: small ? 3 : 2,
                  opacity: values.name,
                  transform: [{ translateX: values.right }],
                },
              ]}
            >
              {buildConfig.splashNameRight}
            </Animated.Text>
          </View>
          <Animated.View style={{ opacity: values.slogan, transform: [{ translateY: values.sloganRise }] }}>
            <Text style={styles.slogan}>{`"${buildConfig.splashSlogan}"`}</Text>
          </Animated.View>
        </View>
      ) : (
        <Animated.View style={[styles.dot, { transform: [{ scale: values.dot }] }]} />
      )}
    </ImageBackground>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  dot: { width: dotSize, height: dotSize, borderRadius: dotSize / 2, backgroundColor: navy },
  group: { alignItems: 'center' },
  logo: { width: 85, height: 85 },
  names: { flexDirection: 'row' },
  name: { color: '#FFFFFF', fontSize: 50, fontFamily: 'Poppins-SemiBold' },
  slogan: { marginTop: -10, color: '#D6D7FF', fontSize: 13.5, fontFamily: 'Poppins', letterSpacing: 0.5 },
});
