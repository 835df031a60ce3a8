import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, Text, View } from 'react-native';
import Svg, { Circle } from 'react-native-svg';

import { useTheme } from '@/theme';

const circle = { cx: 90, cy: 90, r: 80, strokeWidth: 20, fill: 'none' };
const ROUND = 2 * Math.PI * circle.r;

type Props = { Percentage: number; strokeClr: string; strokeBg: string };

/** The score inside a ring that fills up to it. */
export function ScoreBar({ Percentage, strokeClr, strokeBg }: Props) {
  const { Fonts, Layout } = useTheme();
  const [share] = useState(() => new Animated.Value(0));
  const [drawn, setDrawn] = useState(0);
  useEffect(() => {
    const listener = share.addListener(({ value }) => setDrawn(value));
    Animated.timing(share, {
      toValue: Percentage / 100,
      duration: 1000,
      easing: Easing.linear,
      useNativeDriver: false,
    }).start();
    return () => share.removeListener(listener);
  }, [share, Percentage]);

  return (
    <View style={[Layout.center, styles.ring]}>
      <Svg width={180} height={180} style={StyleSheet.absoluteFill}>
        <Circle {...circle} stroke={strokeBg} />
        {drawn > 0 && (
          <Circle
            {...circle}
            stroke={strokeClr}
            strokeLinecap="round"
            strokeDasharray={[drawn * ROUND, ROUND]}
          />
        )}
      </Svg>
      <Text style={[Fonts.slarge, Fonts.fw600, Fonts.primary]}>{`${Percentage}%`}</Text>
    </View>
  );
}

const styles = StyleSheet.create({ ring: { alignSelf: 'center', width: 180, height: 180 } });
