import { NavigationContext } from '@react-navigation/native';
import { use, useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, Easing, Platform, StyleSheet, View } from 'react-native';

import { whileInFront } from '@/hooks/useCovered';
import { useTheme } from '@/theme/legacy';

/** The spinner over the middle of its parent. Touches go through it to what lies below. */
export function ActivityInd() {
  const { t } = useTranslation();
  const { styles: legacy, colors } = useTheme();
  const [turn] = useState(() => new Animated.Value(0));

  const screen = use(NavigationContext);
  useEffect(
    () =>
      whileInFront(screen, () => {
        const loop = Animated.loop(
          Animated.timing(turn, {
            toValue: 1,
            duration: 1000,
            easing: Easing.linear,
            useNativeDriver: Platform.OS !== 'web',
          }),
        );
        loop.start();
        return () => loop.stop();
      }),
    [screen, turn],
  );

  const rotate = turn.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] });
  const arc = {
    borderTopColor: colors.secondary,
    borderRightColor: colors.secondary,
    borderBottomColor: colors.secondary,
    borderLeftColor: 'transparent',
    transform: [{ rotate }],
  };

  return (
    <View style={[legacy.loading, styles.through]}>
      <View accessible role="progressbar" accessibilityLabel={t('Loading')} aria-busy style={styles.box}>
        <View style={[styles.circle, styles.ring]} />
        <Animated.View style={[styles.circle, arc]} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  through: { pointerEvents: 'none', zIndex: 1 },
  box: { width: 48, height: 48 },
  circle: { position: 'absolute', width: 48, height: 48, borderRadius: 24, borderWidth: 4 },
  ring: { borderColor: 'rgba(0, 196, 140, 0.2)' },
});
