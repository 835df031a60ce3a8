import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import Animated, { interpolate, useAnimatedStyle, type SharedValue } from 'react-native-reanimated';

import { Button } from '@/components/ui/Button';
import { ParallaxScroll } from '@/components/ui/ParallaxScroll';
import { useTheme } from '@/theme';

import { SampleList } from './ListPage';

const HEIGHT = 200;
const lines = Array.from({ length: 24 }, (_, i) => `Line ${i + 1}`);

function Header({ sv }: { sv: SharedValue<number> }) {
  const { Colors, Fonts } = useTheme();
  const shrinking = useAnimatedStyle(() => ({
    height: interpolate(sv.get(), [-100, 0, HEIGHT - 64], [HEIGHT + 100, HEIGHT, 64], 'clamp'),
  }));
  return (
    <Animated.View style={[styles.header, { backgroundColor: Colors.primary }, shrinking]}>
      <Text style={[Fonts.lsmall, Fonts.semibold, Fonts.white]}>ParallaxScroll</Text>
    </Animated.View>
  );
}

export const ParallaxPage = () => (
  <ParallaxScroll
    scrollContent
    headerHeight={HEIGHT}
    header={({ sv }) => <Header sv={sv} />}
    content={({ onScroll }) => <SampleList top={HEIGHT} onScroll={onScroll} />}
  />
);

export function HeaderBelowPage() {
  const { Colors, Fonts, Layout } = useTheme();
  const [taps, setTaps] = useState(0);
  return (
    <ParallaxScroll
      headerBelow
      headerHeight={HEIGHT}
      params={{ bottomSpace: 1 }}
      header={() => (
        <View style={[Layout.fill, styles.lines, { backgroundColor: Colors.primary }]}>
          <Button text={`Taps: ${taps}`} onClick={() => setTaps(taps + 1)} />
        </View>
      )}
      content={() => (
        <View style={[styles.lines, { backgroundColor: Colors.white }]}>
          {lines.map((line) => (
            <Text key={line} style={[Fonts.ssmall, Fonts.textblue]}>
              {line}
            </Text>
          ))}
        </View>
      )}
    />
  );
}

const styles = StyleSheet.create({
  header: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    zIndex: 2,
    padding: 18,
    justifyContent: 'flex-end',
    borderBottomLeftRadius: 20,
    borderBottomRightRadius: 20,
  },
  lines: { padding: 16, gap: 20 },
});
