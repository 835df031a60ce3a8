import { useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { FormScroll } from '@/components/forms/FormScroll';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { ScreenFoot } from '@/components/ui/WideButton';
import { useStayOffline } from '@/entries/useStayOffline';
import { useTheme } from '@/theme';
import { shadows } from '@/theme/palette';

import { Chart } from './Chart';
import type { Figures } from './description';

export type CalculatorProps = {
  /** Leaves the calculator. Without it, the screen that holds it is left. */
  handleBackPress?: () => unknown;
};

type Props = CalculatorProps & { title: string; figures: Figures; button: ReactNode; children: ReactNode };

/** A header that floats over the ring, the inputs, and one button at the foot. */
export function Frame({ title, handleBackPress, figures, button, children }: Props) {
  const { Colors, Layout } = useTheme();
  const [scrolled, setScrolled] = useState(false);
  useStayOffline();

  return (
    <View style={[Layout.fill, { backgroundColor: Colors.white }]}>
      <View style={[styles.header, scrolled && { backgroundColor: Colors.primary }]}>
        <ScreenHeader headerName={title} onPress={handleBackPress} Color="transparent" />
      </View>
      <FormScroll
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => setScrolled(nativeEvent.contentOffset.y > 0)}
        contentContainerStyle={styles.content}
        footer={<ScreenFoot style={styles.foot}>{button}</ScreenFoot>}
      >
        <Chart {...figures} />
        <View style={styles.inputs}>{children}</View>
      </FormScroll>
    </View>
  );
}

const styles = StyleSheet.create({
  header: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 10 },
  content: { padding: 0, paddingBottom: 16 },
  inputs: { paddingHorizontal: 16, paddingTop: 20, gap: 10 },
  foot: { boxShadow: shadows.foot },
});
