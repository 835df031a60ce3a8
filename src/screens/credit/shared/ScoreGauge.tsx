import { memo, useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, Image, Platform, StyleSheet, View, type ImageSourcePropType } from 'react-native';

import { SvgImage } from '@/components/ui/SvgImage';
import { useTheme } from '@/theme';

import { CountUp } from './CountUp';
import { playOrSkip } from './motion';
import { SvgCircle } from './SvgCircle';

const START = -135;

/** Degrees clockwise from straight up. The dial runs from 0 to 900; only 300 itself lies at its low end. */
const gaugeAngle = (score: number): number => (score === 300 ? START : START + 0.3 * score);

type Props = {
  /** The base size: the dial is 20 wider than twice that. */
  radius: number;
  cscore?: string | number | null;
  /** Radius of the white disc under the dial. */
  Circle?: number;
  /** How much wider than the dial its glow is. */
  bg?: number;
  scoreSize?: number;
  top?: number;
  mtop?: number;
  microCLeft?: number;
  mmicroCLeft?: number;
  /** 0 or at least 700 adds two dots beside the dial. */
  fill?: number;
};

/** A score on a dial, with a needle that swings to it. It stays as first drawn until `radius` changes. */
export const ScoreGauge = memo(
  function ScoreGauge({
    radius,
    cscore,
    Circle = 60,
    bg = 50,
    scoreSize,
    top = -10,
    mtop = 100,
    microCLeft = -42,
    mmicroCLeft = 10,
    fill,
  }: Props) {
    const { t } = useTranslation();
    const { Colors, Fonts, FontSize, Images } = useTheme();
    const pictures = Images.screens.user.dashboard.creditDashMod;
    const score = Number.parseInt(String(cscore ?? ''), 10) || 0;
    const half = radius + 10;
    const size = 2 * half;
    const hasDots = fill === 0 || (fill ?? 0) >= 700;
    const dot = (r: number, color: string, left: number, dotTop: number) => (
      <View style={[styles.at, { left, top: dotTop }]}>
        <SvgCircle r={r} color={color} />
      </View>
    );

    return (
      <View
        role="img"
        accessible
        accessibilityLabel={`${t('Credit score')} ${score}`}
        style={{ width: size, height: size }}
      >
        <SvgImage
          source={pictures.greenbg}
          style={[styles.at, { width: size + bg, height: size + bg, left: -bg / 2, top: -bg / 2 }]}
        />
        {hasDots && dot(7, Colors.secondary, microCLeft, 40)}
        {hasDots && dot(5, Colors.secondary, mmicroCLeft + 2 * Circle, mtop)}
        {dot(2, Colors.white, 2 * Circle - 5, -10)}
        {dot(2, Colors.secondary, 40, 0)}
        {dot(Circle, Colors.white, half - Circle, half - Circle)}
        <SvgImage source={pictures.bg} style={[styles.at, { width: size, height: size, top }]} />
        <View style={[styles.at, styles.front, { width: size, top }]}>
          <Needle source={pictures.pointer} length={Math.floor(1.25 * half)} angle={gaugeAngle(score)} />
          <CountUp
            from={300}
            to={score}
            allowFontScaling={false}
            style={[
              Fonts.bold,
              styles.score,
              { color: Colors.primary, fontSize: scoreSize ?? FontSize.lregular },
            ]}
          />
        </View>
      </View>
    );
  },
  (before, after) => before.radius === after.radius,
);

type NeedleProps = { source: ImageSourcePropType; length: number; angle: number };

const Needle = memo(
  function Needle({ source, length, angle }: NeedleProps) {
    const [turn] = useState(() => new Animated.Value(START));
    useEffect(() => {
      const swing = () => {
        const spring = { mass: 1, damping: 15, stiffness: 200, useNativeDriver: Platform.OS !== 'web' };
        Animated.spring(turn, { toValue: angle, ...spring }).start();
        return () => turn.stopAnimation();
      };
      return playOrSkip(swing, () => turn.setValue(angle));
    }, [turn, angle]);
    const turned = {
      transform: [{ rotate: turn.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '1deg'] }) }],
    };
    return (
      <Animated.View style={[{ width: 20, height: length, transformOrigin: [10, length - 7, 0] }, turned]}>
        <Image source={source} resizeMode="stretch" style={{ width: 20, height: length }} />
      </Animated.View>
    );
  },
  () => true,
);

const styles = StyleSheet.create({
  at: { position: 'absolute' },
  front: { alignItems: 'center' },
  score: { marginTop: 10, lineHeight: 30 },
});
