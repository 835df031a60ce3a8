import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import { memo, useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import Svg, { Circle, Line, Rect } from 'react-native-svg';

import { Press } from '@/components/ui/Press';
import { SvgImage } from '@/components/ui/SvgImage';
import { useTheme } from '@/theme';

import type { ScoreCategory } from '../shared/bands';
import { CountUp } from '../shared/CountUp';
import { BandLabel } from './BandLabel';
import { getTextColor } from './colours';
import { isNewerDue } from './dates';
import { Info } from './Info';

type Props = {
  radius: number;
  score: number;
  /** The score as a share of 900. */
  percentageComplete: number;
  /** The day of the report, as text and as date. */
  dateStr: string;
  date?: Date;
  fullName: string;
  category: ScoreCategory | null;
  /** Asks for a newer report. */
  onGetLatest?: () => void;
};

/** The score on its dial, with whose it is, from when, and what it means. Drawn again for another score only. */
export const CircularProgress = memo(
  function CircularProgress(props: Props) {
    const { radius, score, percentageComplete, dateStr, date, fullName, category, onGetLatest } = props;
    const { t } = useTranslation();
    const theme = useTheme();
    const { Colors, Fonts, Images } = theme;
    const [open, setOpen] = useState(false);
    const outer = radius + 10;
    const color = getTextColor(category, theme);
    const latest = <Text style={{ color: Colors.secondary }}>{t('(Get Latest)')}</Text>;

    return (
      <View style={styles.ring}>
        <View style={[styles.still, styles.name]}>
          <Text numberOfLines={1} style={[Fonts.small, Fonts.fw500, Fonts.white, Fonts.center]}>
            {t('hey')} {fullName}
          </Text>
        </View>
        <View style={styles.date}>
          <View style={styles.still}>
            <Text style={[Fonts.tiny, Fonts.white]}>
              {t('Here_your_score_for')}
              {'  '}
              {dateStr}
              {isNewerDue(date) && !onGetLatest && <> {latest}</>}
            </Text>
          </View>
          {isNewerDue(date) && onGetLatest && (
            <Press label={t('(Get Latest)')} onPress={onGetLatest} style={styles.latest}>
              <Text style={Fonts.tiny}> {latest}</Text>
            </Press>
          )}
        </View>

        <View style={[styles.still, { width: 2 * outer + 22, height: 2 * outer }]}>
          <SvgImage source={Images.screens.user.creditScore.meter} style={StyleSheet.absoluteFill} />
          <Needle outer={outer} angle={-135 + 2.7 * percentageComplete} />
          <CountUp
            key={score}
            from={300}
            to={score}
            allowFontScaling={false}
            style={[Fonts.bold, Fonts.white, Fonts.center, styles.score]}
          />
        </View>

        <Press
          label={`${t(category ?? '')}. ${t('Understand Credit Score')}`}
          onPress={() => setOpen(true)}
          style={styles.band}
        >
          <View style={styles.row}>
            <BandLabel large band={category ?? ''} />
            <MaterialIcons name="info" size={15} color={color} />
          </View>
        </Press>
        <Info open={open} setOpen={setOpen} />
      </View>
    );
  },
  (before, after) => before.score === after.score && before.radius === after.radius,
);

const reach = 85;

/** Drawn once and only turned afterwards. */
const Needle = memo(function Needle({ outer, angle }: { outer: number; angle: number }) {
  const { Colors } = useTheme();
  const turn = useSharedValue(-135);
  useEffect(() => {
    turn.set(withSpring(angle, { mass: 1, damping: 12, stiffness: 200 }));
  }, [turn, angle]);
  const turned = useAnimatedStyle(() => ({ transform: [{ rotate: `${turn.get()}deg` }] }));
  return (
    <Animated.View style={[styles.needle, { left: 11, top: (outer * 12) / 85 }, turned]}>
      <Svg width={2 * outer} height={2 * outer} viewBox={`${-outer} ${-outer} ${2 * outer} ${2 * outer}`}>
        <Rect x={0} y={-10} width={10} height={10} fill={Colors.white} transform="rotate(-45)" />
        <Circle r={10} fill={Colors.white} />
        <Line y2={-reach} stroke={Colors.white} strokeWidth={3} strokeLinecap="round" />
        <Circle r={5} fill={Colors.primary} />
      </Svg>
    </Animated.View>
  );
});

const styles = StyleSheet.create({
  ring: { alignItems: 'center', pointerEvents: 'box-none' },
  /** Drags pass through to the list behind. */
  still: { pointerEvents: 'none' },
  name: { paddingHorizontal: 56 },
  date: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'center',
    marginBottom: 8,
    pointerEvents: 'box-none',
  },
  latest: { marginVertical: -13 },
  needle: { position: 'absolute' },
  score: { position: 'absolute', left: 0, right: 0, bottom: 16, fontSize: 34, lineHeight: 44 },
  band: { marginTop: -12, paddingHorizontal: 16 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
});
