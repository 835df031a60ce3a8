import { NavigationContext } from '@react-navigation/native';
import { LinearGradient } from 'expo-linear-gradient';
import { use, useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, Platform, StyleSheet, Text, View } from 'react-native';

import { Modal } from '@/components/ui/Modal';
import { WideButton } from '@/components/ui/WideButton';
import { whileInFront } from '@/hooks/useCovered';
import { hexToRgbA, useTheme } from '@/theme';

import { Particle } from './Particle';

const BURSTS = [0, 3500, 6500];
const PIECES = 30;

/** The card that celebrates a pass, with a trophy and confetti. */
export function ParticleEmitter({ onClose }: { onClose: () => void }) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const [pieces, setPieces] = useState(0);
  const [scale] = useState(() => new Animated.Value(1));

  useEffect(() => {
    const timers = BURSTS.map((delay) => setTimeout(() => setPieces((count) => count + PIECES), delay));
    return () => timers.forEach(clearTimeout);
  }, []);

  const screen = use(NavigationContext);
  useEffect(
    () =>
      whileInFront(screen, () => {
        const beat = (toValue: number) =>
          Animated.timing(scale, { toValue, duration: 700, useNativeDriver: Platform.OS !== 'web' });
        const pulse = Animated.loop(Animated.sequence([beat(1.2), beat(1)]));
        pulse.start();
        return () => pulse.stop();
      }),
    [screen, scale],
  );

  return (
    <Modal transparent animationType="fade" statusBarTranslucent onRequestClose={onClose}>
      <View style={[Layout.center, styles.veil, { backgroundColor: hexToRgbA(Colors.white, 0.9) }]}>
        <LinearGradient
          colors={['#F0FFF7', Colors.white]}
          style={[styles.card, { borderColor: Colors.secondary }]}
        >
          <Animated.Text aria-hidden style={[Fonts.center, styles.trophy, { transform: [{ scale }] }]}>
            🏆
          </Animated.Text>
          <Text role="heading" style={[Fonts.regular, Fonts.fw600, Fonts.primary, Fonts.center]}>
            <Text style={{ color: Colors.gain }}>{t('Congratulations')}</Text>
            {`\n${t('you passed!')}`}
          </Text>
          <Text style={[Fonts.ssmall, Fonts.textnumber, Fonts.center]}>
            {t("You're certified to start\nselling insurance.")}
          </Text>
          <WideButton text="close" onClick={onClose} />
        </LinearGradient>
        <View style={styles.confetti}>
          {Array.from({ length: pieces }, (_, id) => (
            <Particle key={id} />
          ))}
        </View>
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  veil: { flex: 1, padding: 16, overflow: 'hidden' },
  card: { width: 340, maxWidth: '100%', gap: 14, padding: 24, borderWidth: 1, borderRadius: 28 },
  trophy: { fontSize: 90 },
  confetti: { position: 'absolute', top: '45%', left: '50%', pointerEvents: 'none' },
});
