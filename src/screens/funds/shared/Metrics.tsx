import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';

import { useTheme } from '@/theme';

/** Figures with their labels, which are looked up in the translations. */

export type Metric = {
  label: string;
  value: string;
  valueColor?: string;
  /** Follows the label as it is. */
  note?: string;
};

type CellProps = Metric & {
  align?: 'left' | 'center' | 'right';
  onDeep?: boolean;
  style?: StyleProp<ViewStyle>;
};

export function MetricCell({ label, note, value, valueColor, align = 'left', onDeep, style }: CellProps) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const color = valueColor ?? (onDeep ? Colors.white : Colors.textGray800);
  return (
    <View style={style ?? styles.fill}>
      <Text style={[Fonts.tiny, onDeep ? Fonts.white : Fonts.textnumber, Fonts[align], styles.label]}>
        {note ? `${t(label)} ${note}` : t(label)}
      </Text>
      <Text style={[Fonts.ssmall, Fonts.fw600, Fonts[align], { color }]}>{value}</Text>
    </View>
  );
}

/** Two to a line, the second to the right. */
export function MetricGrid({ metrics, onDeep }: { metrics: readonly Metric[]; onDeep?: boolean }) {
  return (
    <View style={styles.grid}>
      {metrics.map((metric, at) => (
        <MetricCell
          key={metric.label}
          {...metric}
          onDeep={onDeep}
          align={at % 2 ? 'right' : 'left'}
          style={styles.half}
        />
      ))}
    </View>
  );
}

/** A label on the left and its value on the right. */
export function FactRow({ label, value, valueColor, colon }: Metric & { colon?: boolean }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  return (
    <View accessible style={styles.fact}>
      <Text style={[Fonts.ltiny, Fonts.textnumber, styles.fill]}>{t(label) + (colon ? ':' : '')}</Text>
      <Text
        numberOfLines={2}
        style={[
          Fonts.ltiny,
          Fonts.fw600,
          Fonts.right,
          styles.value,
          { color: valueColor ?? Colors.textGray800 },
        ]}
      >
        {value}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  label: { opacity: 0.85 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 10 },
  half: { flexGrow: 1, width: '50%' },
  fact: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  value: { maxWidth: '65%' },
});
