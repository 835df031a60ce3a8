import { use, useEffect, useState } from 'react';
import { Animated, Easing, Platform, StyleSheet, useWindowDimensions, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

import { palette } from '@/theme/palette';

import { Later } from './Later';

const loadContent = async () => ({ default: (await import('@/screens/shell/DrawerContent')).DrawerContent });

/** The full-screen side menu. Its content is fetched while the first screen is at rest, and stays once drawn. */
export function SideDrawer({ open }: { open: boolean }) {
  const { width } = useWindowDimensions();
  const paddingTop = use(SafeAreaInsetsContext)?.top;
  const [shown, setShown] = useState(open);
  const [progress] = useState(() => new Animated.Value(0));
  if (open && !shown) setShown(true);

  useEffect(() => {
    const slide = Animated.timing(progress, {
      toValue: open ? 1 : 0,
      duration: 220,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: Platform.OS !== 'web',
    });
    slide.start(({ finished }) => finished && !open && setShown(false));
    return () => slide.stop();
  }, [open, progress]);

  const translateX = progress.interpolate({ inputRange: [0, 1], outputRange: [-width, 0] });
  return (
    <Animated.View
      style={[styles.drawer, !shown && styles.away, { paddingTop, transform: [{ translateX }] }]}
      aria-hidden={!open}
      pointerEvents={open ? 'auto' : 'none'}
    >
      <View style={styles.content}>
        <Later load={loadContent} now={open} />
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  drawer: { ...StyleSheet.absoluteFill, zIndex: 100, backgroundColor: palette.navyDeep },
  content: { flex: 1, backgroundColor: palette.mist },
  away: { display: 'none' },
});
