import { NavigationContext } from '@react-navigation/native';
import { LinearGradient } from 'expo-linear-gradient';
import { memo, use, useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import {
  Animated,
  Easing,
  Platform,
  StyleSheet,
  Text,
  useWindowDimensions,
  View,
  type EasingFunction,
} from 'react-native';

import { Button } from '@/components/ui/Button';
import { CommonLottie } from '@/components/ui/CommonLottie';
import { Modal } from '@/components/ui/Modal';
import { whileInFront } from '@/hooks/useCovered';
import { useTheme } from '@/theme';
import { diagonal, palette } from '@/theme/palette';

const useNativeDriver = Platform.OS !== 'web';
const easeOut = Easing.out(Easing.ease);
const confettiColours = [palette.white, '#FFE066', '#FF8A80', '#80DEEA', '#F8BBD0'];
const pieces = Array.from({ length: 24 }, (_, at) => at);

type Props = {
  visible: boolean;
  message?: string;
  subtitle?: string;
  buttonText?: string;
  onDone?: () => void;
};

/** A celebration over the whole screen. Only its button ends it. */
export function SuccessAlert({ visible, ...words }: Props) {
  return (
    <Modal visible={visible} animationType="fade" statusBarTranslucent onRequestClose={() => {}}>
      {visible && <Celebration {...words} />}
    </Modal>
  );
}

function Celebration({
  message = 'Birthday email sent!',
  subtitle,
  buttonText = 'Done',
  onDone,
}: Omit<Props, 'visible'>) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const [scale] = useState(() => new Animated.Value(0));
  const [shown] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const entry = Animated.sequence([
      // The last swings are too small to see, and the words should not wait for them.
      Animated.spring(scale, {
        toValue: 1,
        stiffness: 80,
        damping: 5,
        mass: 1,
        restDisplacementThreshold: 0.05,
        restSpeedThreshold: 0.5,
        useNativeDriver,
      }),
      Animated.timing(shown, { toValue: 1, duration: 350, easing: easeOut, useNativeDriver }),
    ]);
    entry.start();
    return () => entry.stop();
  }, [scale, shown]);
  const rising = {
    opacity: shown,
    transform: [{ translateY: shown.interpolate({ inputRange: [0, 1], outputRange: [20, 0] }) }],
  };
  const colors = [Colors.primary, Colors.secondary] as const;

  return (
    <LinearGradient colors={colors} {...diagonal} style={styles.screen}>
      {pieces.map((at) => (
        <ConfettiPiece key={at} at={at} />
      ))}
      <View style={[styles.disc, Layout.center]}>
        {[0, 700, 1400].map((delay) => (
          <Wave key={delay} delay={delay} />
        ))}
        <Animated.View style={[styles.disc, styles.halo, Layout.center, { transform: [{ scale }] }]}>
          <LinearGradient colors={colors} {...diagonal} style={[styles.core, Layout.center]}>
            <CommonLottie path="pos/email" name="tick.json" style={styles.tick} />
          </LinearGradient>
        </Animated.View>
      </View>
      <Animated.View style={rising}>
        <Text role="alert" style={[Fonts.regular, Fonts.bold, Fonts.white, Fonts.center]}>
          {t(message)}
        </Text>
        {subtitle ? (
          <Text
            numberOfLines={6}
            style={[Fonts.ssmall, Fonts.fw500, Fonts.white, Fonts.center, styles.subtitle]}
          >
            {subtitle}
          </Text>
        ) : null}
      </Animated.View>
      <Animated.View style={[styles.foot, rising]}>
        <Button
          text={buttonText}
          onClick={onDone}
          textStyle={Fonts.primary}
          containerStyle={[styles.button, { backgroundColor: Colors.white }]}
        />
      </Animated.View>
    </LinearGradient>
  );
}

/** Waits, runs from 0 to 1, and begins again. Answers a reader of values along the way. */
function useRounds(delay: number, duration: number, easing: EasingFunction) {
  const [progress] = useState(() => new Animated.Value(0));
  const screen = use(NavigationContext);
  useEffect(
    () =>
      whileInFront(screen, () => {
        const rounds = Animated.loop(
          Animated.timing(progress, { toValue: 1, delay, duration, easing, useNativeDriver }),
        );
        rounds.start();
        return () => rounds.stop();
      }),
    [screen, progress, delay, duration, easing],
  );
  return (outputRange: number[] | string[], inputRange = [0, 1]) =>
    progress.interpolate({ inputRange, outputRange });
}

const ConfettiPiece = memo(function ConfettiPiece({ at }: { at: number }) {
  const { width, height } = useWindowDimensions();
  const [{ left, delay, fall }] = useState(() => ({
    left: Math.round(Math.random() * width),
    delay: Math.random() * 1800,
    fall: 2600 + Math.random() * 1200,
  }));
  const along = useRounds(delay, fall, Easing.linear);
  const transform = [
    { translateY: along([-40, height * 0.55]) },
    { translateX: along([0, left % 2 ? -18 : 18, 0], [0, 0.5, 1]) },
    { rotate: along(['0deg', '360deg']) },
  ];
  const backgroundColor = confettiColours[at % confettiColours.length];
  return (
    <Animated.View
      style={[styles.piece, { left, backgroundColor, transform, opacity: along([1, 1, 0], [0, 0.85, 1]) }]}
    />
  );
});

function Wave({ delay }: { delay: number }) {
  const along = useRounds(delay, 2200, easeOut);
  return (
    <Animated.View
      style={[
        styles.disc,
        styles.wave,
        { opacity: along([0.5, 0.2, 0], [0, 0.6, 1]), transform: [{ scale: along([0.4, 2.4]) }] },
      ]}
    />
  );
}

const styles = StyleSheet.create({
  screen: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 32,
    padding: 28,
    paddingBottom: 96,
    overflow: 'hidden',
  },
  piece: { position: 'absolute', top: 0, width: 8, height: 12, borderRadius: 2 },
  disc: { width: 150, height: 150, borderRadius: 75 },
  halo: { backgroundColor: 'rgba(255, 255, 255, 0.2)' },
  wave: { position: 'absolute', borderWidth: 2, borderColor: 'rgba(255, 255, 255, 0.8)' },
  core: { width: 116, height: 116, borderRadius: 58 },
  tick: { width: 100, height: 100 },
  subtitle: {
    marginTop: 8,
    opacity: 0.85,
    textShadowColor: palette.scrimDark,
    textShadowRadius: 4,
    textShadowOffset: { width: 0, height: 1 },
  },
  foot: { position: 'absolute', left: 28, right: 28, bottom: 48 },
  button: { borderRadius: 28 },
});
