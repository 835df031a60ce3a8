import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';
import Animated, { interpolate, useAnimatedStyle, type SharedValue } from 'react-native-reanimated';

import { Press } from '@/components/ui/Press';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';

import { getScoreCategory } from '../shared/bands';
import { getNameFromCr, type BureauAnswer, type ParsedCreditReport } from '../shared/report';
import { Bg } from './Bg';
import { CircularProgress } from './CircularProgress';
import { getReadableDate } from './dates';
import { DownloadButton } from './DownloadButton';

type Props = {
  /** How far the list below has scrolled. */
  sv: SharedValue<number>;
  cr?: ParsedCreditReport;
  crd?: BureauAnswer;
  onGetLatest?: () => void;
};

/** A report's header: the score ring, which gives way to a slim bar while the list scrolls up. */
export function CreditReport({ sv, cr, crd, onGetLatest }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const nav = useNav();
  const moved = useAnimatedStyle(() => ({
    transform: [{ translateY: interpolate(sv.get(), [0, 400], [0, -250], 'clamp') }],
  }));
  const faded = useAnimatedStyle(() => ({
    opacity: interpolate(sv.get(), [0, 200], [1, 0], 'clamp'),
    // What cannot be seen must not be pressed either.
    transform: [{ translateY: sv.get() < 200 ? 0 : -400 }],
  }));
  const appeared = useAnimatedStyle(() => ({ opacity: interpolate(sv.get(), [200, 400], [0, 1], 'clamp') }));
  if (!cr) return null;

  const stored = cr.SCORE?.BureauScore ?? '';
  const score = Number.parseInt(stored, 10) || 0;
  const category = getScoreCategory(score);
  return (
    <View style={styles.header}>
      <Animated.View pointerEvents="box-none" style={moved}>
        <View style={styles.ground}>
          <Bg />
        </View>
        <Animated.View pointerEvents="box-none" style={[styles.content, faded]}>
          <Press label={t('Go_back')} onPress={nav.goBack} style={styles.back}>
            <Ionicons name="arrow-back" size={24} color={Colors.white} />
          </Press>
          <CircularProgress
            radius={75}
            score={score}
            percentageComplete={score / 9}
            dateStr={getReadableDate('readable', cr)}
            date={getReadableDate('date', cr)}
            fullName={getNameFromCr(cr)}
            category={category}
            onGetLatest={onGetLatest}
          />
          <View style={styles.download}>
            <DownloadButton id={crd?.Id} />
          </View>
        </Animated.View>
      </Animated.View>
      <Animated.View aria-hidden style={[styles.bar, appeared]}>
        <Text style={[Fonts.regular, Fonts.bold, Fonts.white]}>{stored}</Text>
        <Text style={[Fonts.ssmall, Fonts.white]}>{t(category ?? '')}</Text>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  header: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 2, pointerEvents: 'box-none' },
  ground: { position: 'absolute', top: 0, left: 0, right: 0, overflow: 'hidden', pointerEvents: 'none' },
  content: { height: 346, paddingTop: 14 },
  back: { position: 'absolute', top: 4, left: 8, zIndex: 1, alignItems: 'center' },
  download: { position: 'absolute', bottom: 0, alignSelf: 'center' },
  bar: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    height: 60,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    pointerEvents: 'none',
  },
});
