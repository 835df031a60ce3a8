import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { ProgressBar } from '@/components/ui/ProgressBar';
import { useTheme } from '@/theme';

import { ACCENT, layout } from './layout';
import { STATUS_TONES, UNKNOWN } from './status';

export const Dot = ({ color }: { color: string }) => (
  <View style={[styles.dot, { backgroundColor: color }]} />
);

export const progressColor = (percent: number, below = ACCENT) =>
  percent === 100 ? STATUS_TONES.Completed.dot : below;

type Figure = number | string;
type Props = { done: Figure; total: Figure; /** Missing while it is not known. */ percent?: number };

/** "7 of 9 completed", the share, and its bar. */
export function Completion({ done, total, percent }: Props) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const color = progressColor(percent ?? 0);
  return (
    <View style={styles.completion}>
      <View style={layout.row}>
        <Text style={[Fonts.tiny, Fonts.fw500, Fonts.textnumber, layout.fill]}>
          {t('{{done}} of {{total}} completed', { done, total })}
        </Text>
        <Text style={[Fonts.ltiny, Fonts.bold, { color }]}>{`${percent ?? UNKNOWN}%`}</Text>
      </View>
      <ProgressBar completed={percent ?? 0} bgcolor={color} />
    </View>
  );
}

const styles = StyleSheet.create({
  dot: { width: 7, height: 7, borderRadius: 4 },
  completion: { gap: 6 },
});
