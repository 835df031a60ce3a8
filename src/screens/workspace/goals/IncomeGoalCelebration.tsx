import { NavigationContext } from '@react-navigation/native';
import { memo, use, useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import {
  cancelAnimation,
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withSequence,
  withTiming,
} from 'react-native-reanimated';

import { Press } from '@/components/ui/Press';
import { whileInFront } from '@/hooks/useCovered';
import { useTheme } from '@/theme';
import { Animated, Icon } from '@/theme/workspace';
import { writeAmount } from '@/utils/amounts';

import { Gradient, GREENS } from '../shared/Gradient';
import { GLASS, HAZE } from '../shared/PageHeader';
import { ConfettiBurst } from './Confetti';

type Props = { pct: number; achieved: string; target: string; height?: number };

export const IncomeGoalCelebration = memo(function IncomeGoalCelebration({
  pct,
  achieved,
  target,
  height = 150,
}: Props) {
  const { Fonts } = useTheme();
  const [run, setRun] = useState(0);
  // The server's own division may leave a dozen decimals.
  const share = `${writeAmount(pct, { symbol: '' })}%`;
  const amounts = target ? `${achieved} of ${target}` : achieved;
  return (
    <Press
      rapid
      wordy
      label={`You've hit ${share} of your income goal. Celebrate again`}
      onPress={() => setRun(run + 1)}
    >
      <Gradient colors={GREENS} style={[styles.card, { minHeight: height }]}>
        <View style={[styles.ring, styles.upperRing]} />
        <View style={[styles.ring, styles.lowerRing]} />
        <View style={styles.row}>
          <Trophy />
          <View style={styles.words}>
            <Text style={[Fonts.ssmall, Fonts.fw700, Fonts.white]}>Over halfway there! 🎉</Text>
            <Text style={[Fonts.tiny, Fonts.white]}>
              You've hit <Text style={Fonts.fw700}>{share}</Text> of your income goal
            </Text>
            {!!amounts && <Text style={[Fonts.tiny, Fonts.fw600, Fonts.white]}>{amounts}</Text>}
          </View>
          <View style={styles.pill}>
            <Text style={[Fonts.ltiny, Fonts.fw700, Fonts.white]}>{share}</Text>
          </View>
        </View>
        <Text style={[Fonts.lmicro, Fonts.fw500, Fonts.center, { color: HAZE }]}>Tap to celebrate again</Text>
        <ConfettiBurst run={run} height={height} />
      </Gradient>
    </Press>
  );
});

/** Rocks while its page is in front. */
function Trophy() {
  const { Colors } = useTheme();
  const screen = use(NavigationContext);
  const swing = useSharedValue(0);
  useEffect(
    () =>
      whileInFront(screen, () => {
        const up = withTiming(1, { duration: 720, easing: Easing.out(Easing.quad) });
        const down = withTiming(0, { duration: 720, easing: Easing.in(Easing.quad) });
        swing.set(withRepeat(withSequence(up, down), -1));
        return () => cancelAnimation(swing);
      }),
    [swing, screen],
  );
  const rocking = useAnimatedStyle(() => ({
    transform: [
      { translateY: -6 * swing.get() },
      { scale: 1 + 0.08 * swing.get() },
      { rotate: `${14 * swing.get() - 7}deg` },
    ],
  }));
  return (
    <Animated.View style={[styles.trophy, rocking]}>
      <Icon name="award" size={26} color={Colors.white} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  card: { justifyContent: 'center', gap: 14, padding: 14, borderRadius: 20, overflow: 'hidden' },
  ring: {
    position: 'absolute',
    width: 120,
    height: 120,
    borderRadius: 60,
    borderWidth: 16,
    borderColor: GLASS,
    opacity: 0.6,
  },
  upperRing: { top: -50, right: -36 },
  lowerRing: { bottom: -64, left: -40 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  words: { flex: 1, gap: 2 },
  trophy: {
    width: 50,
    height: 50,
    borderRadius: 25,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: GLASS,
  },
  pill: { paddingHorizontal: 9, paddingVertical: 5, borderRadius: 14, backgroundColor: GLASS },
});
