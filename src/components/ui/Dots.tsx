import { StyleSheet, Text, View } from 'react-native';

import { useTheme } from '@/theme';

type Props = { sliderData: readonly unknown[]; activeIndex: number };

/** Where a carousel stands: a counter for the slide in sight, a dot for each other, larger for its neighbours. */
export function Dots({ sliderData, activeIndex }: Props) {
  const { Colors, Fonts } = useTheme();
  return (
    <View style={styles.row}>
      {sliderData.map((_slide, index) =>
        index === activeIndex ? (
          <View key={index} style={[styles.counter, { backgroundColor: Colors.altprimary }]}>
            <Text style={[Fonts.micro, Fonts.fw600]}>{`${index + 1} / ${sliderData.length}`}</Text>
          </View>
        ) : (
          <View
            key={index}
            style={[
              Math.abs(index - activeIndex) === 1 ? styles.near : styles.far,
              { backgroundColor: Colors.grey },
            ]}
          />
        ),
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6, minHeight: 20 },
  counter: { paddingHorizontal: 8, paddingVertical: 1, borderRadius: 10 },
  near: { width: 7, height: 7, borderRadius: 4 },
  far: { width: 4, height: 4, borderRadius: 2, opacity: 0.5 },
});
