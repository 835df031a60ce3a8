import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { ScreenFoot } from '@/components/ui/WideButton';
import { useTheme } from '@/theme';
import { palette, shadows } from '@/theme/palette';

/** What the pages of figures are made of. Labels are looked up in the translations. */

/** Lets the end of a page scroll clear of the phone's own bar. */
const PAGE_END = 56;

export const cards = StyleSheet.create({
  page: { flex: 1, backgroundColor: palette.shadowmediumblue },
  card: { borderRadius: 18, backgroundColor: palette.white, boxShadow: shadows.card },
  padded: { gap: 12, padding: 14 },
  /** The content of a page that scrolls and has no bar at its foot. */
  content: { gap: 12, padding: 14, paddingBottom: PAGE_END },
  /** A card in a list, and the list around it. */
  item: { marginHorizontal: 12, marginBottom: 12 },
  list: { paddingTop: 12, paddingBottom: PAGE_END },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  line: { height: 1, backgroundColor: '#EDF0F7' },
});

export function FundPage({ title, home, children }: { title: string; home?: boolean; children?: ReactNode }) {
  return (
    <View style={cards.page}>
      <ScreenHeader headerName={title} home={home} />
      <View style={styles.fill}>{children}</View>
    </View>
  );
}

/** The buttons below a page. */
export function FootBar({ children }: { children: ReactNode }) {
  const { Colors } = useTheme();
  return <ScreenFoot style={[styles.foot, { backgroundColor: Colors.white }]}>{children}</ScreenFoot>;
}

export { FactRow, MetricCell, MetricGrid, type Metric } from './Metrics';

const styles = StyleSheet.create({
  fill: { flex: 1 },
  foot: { paddingHorizontal: 14, boxShadow: shadows.foot },
});
