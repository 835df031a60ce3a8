import { StyleSheet, Text, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';
import { alpha, Icon, INK, MUTED, ORANGE } from '@/theme/workspace';

/** Over a card's content, or over a group of cards. */
export function Heading({ children }: { children: string }) {
  const { Fonts } = useTheme();
  return (
    <Text role="heading" style={[Fonts.small, Fonts.fw700, { color: INK }]}>
      {children}
    </Text>
  );
}

type SectionProps = {
  title: string;
  sub?: string | number | null;
  highlight?: boolean;
  onViewAll?: () => unknown;
};

export function SectionHeader({ title, sub, highlight, onViewAll }: SectionProps) {
  const { Colors, Fonts } = useTheme();
  return (
    <View style={styles.row}>
      <Text role="heading" style={[Fonts.small, Fonts.fw600, Fonts.primary]}>
        {title}
      </Text>
      {sub !== undefined && sub !== null && (
        <Text style={[Fonts.tiny, Fonts.fw500, highlight ? styles.pill : { color: MUTED }]}>{sub}</Text>
      )}
      {onViewAll && (
        <Press label={`View All, ${title}`} onPress={onViewAll} style={styles.viewAll}>
          <Text style={[Fonts.tiny, Fonts.fw600, Fonts.secondary]}>View All</Text>
          <Icon name="chevron-right" color={Colors.secondary} />
        </Press>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  pill: {
    color: ORANGE,
    backgroundColor: alpha(ORANGE, 0.09),
    paddingHorizontal: 8,
    borderRadius: 10,
    overflow: 'hidden',
  },
  viewAll: { flexDirection: 'row', alignItems: 'center', marginLeft: 'auto' },
});
