import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';
import { Animated, Chevron, INK, layoutIn, MUTED, sectionIn, type cardIn } from '@/theme/workspace';

import { IconTile } from '../shared/IconTile';
import { card, SLATE } from '../shared/styles';
import { fmtMetric, type Metric, type MetricGroup } from './metrics';

export const GROUND = '#f8f9fd';

type CardProps = {
  group: MetricGroup;
  /** Under the title. */
  line: string;
  badge?: ReactNode;
  /** The rest of the head, seen also while the card is closed. */
  summary: ReactNode;
  open: boolean;
  onToggle: () => void;
  entering: ReturnType<typeof cardIn>;
  renderMetric: (metric: Metric) => ReactNode;
};

/** A group of goals, which opens into its metrics. */
export function GroupCard({
  group,
  line,
  badge,
  summary,
  open,
  onToggle,
  entering,
  renderMetric,
}: CardProps) {
  const { Fonts } = useTheme();
  return (
    <Animated.View entering={entering} layout={layoutIn()} style={[card, styles.card]}>
      <Press wordy label={`${group.title}, ${line}`} expanded={open} onPress={onToggle} style={styles.head}>
        <View style={styles.row}>
          <IconTile icon={group.icon} color={group.iconColor} bg={group.iconBg} />
          <View style={styles.words}>
            <Text style={[Fonts.ssmall, Fonts.fw600, { color: INK }]}>{group.title}</Text>
            <Text style={[Fonts.tiny, { color: SLATE }]}>{line}</Text>
          </View>
          {badge}
          <Chevron open={open} size={16} color={MUTED} />
        </View>
        {summary}
      </Press>
      {open && (
        <Animated.View entering={sectionIn()} style={styles.metrics}>
          {group.items.map((metric) => (
            <View key={metric.MetricKey} style={styles.metric}>
              {renderMetric(metric)}
            </View>
          ))}
        </Animated.View>
      )}
    </Animated.View>
  );
}

/** "Achieved: ₹12,000" */
export function MetricFigure({ metric, of }: { metric: Metric; of: 'Achieved' | 'Target' }) {
  const { Fonts } = useTheme();
  return (
    <Text style={[Fonts.lmicro, Fonts.fw300, { color: SLATE }]}>
      {of}: <Text style={[Fonts.fw700, { color: INK }]}>{fmtMetric(metric[of], metric.Unit)}</Text>
    </Text>
  );
}

const styles = StyleSheet.create({
  card: { padding: 0 },
  head: { gap: 10, padding: 14 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  words: { flex: 1 },
  metrics: { gap: 8, paddingHorizontal: 10, paddingBottom: 10 },
  metric: { gap: 6, padding: 12, borderRadius: 12, backgroundColor: GROUND },
});
