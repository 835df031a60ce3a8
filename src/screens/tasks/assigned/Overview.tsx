import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { cardStyle } from '@/components/ui/Card';
import { ProgressBar } from '@/components/ui/ProgressBar';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';

import { Dot, progressColor } from '../Completion';
import type { EntryCounts } from '../documents';
import { layout } from '../layout';
import type { Bucket } from '../ranges';
import { countIn, percentOf, STATUS_TONES, UNKNOWN } from '../status';
import { Tab } from '../Tab';

type Counted = { counts: EntryCounts | null | undefined };

const buckets = [
  { name: 'Pending', ink: palette.amber600, ground: palette.amber50, tab: palette.amber500 },
  { name: 'Progress', ink: '#4338ca', ground: '#eef2ff', tab: '#4f46e5' },
  { name: 'Completed', ink: '#047857', ground: '#ecfdf5', tab: palette.emerald500 },
  { name: 'Overdue', ink: palette.red700, ground: '#fef2f2', tab: palette.red500 },
] as const;

export const StatsStrip = memo(function StatsStrip({ counts }: Counted) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const percent = percentOf(counts?.Completed, counts?.Total);
  const color = progressColor(percent, STATUS_TONES.Pending.dot);
  return (
    <View style={[cardStyle, layout.inset]}>
      <View style={layout.row}>
        <Text style={[Fonts.tiny, layout.muted]}>{t('Total')}</Text>
        <Text style={[Fonts.regular, Fonts.bold, Fonts.textblue, layout.fill]}>
          {countIn(counts, 'Total')}
        </Text>
        <Text style={[Fonts.tiny, layout.muted]}>{t('Done')}</Text>
        <Text style={[Fonts.regular, Fonts.bold, { color }]}>{counts ? `${percent}%` : UNKNOWN}</Text>
      </View>
      <ProgressBar completed={percent} bgcolor={color} />
      <View style={styles.chips}>
        {buckets.map(({ name, ink, ground }) => (
          <View key={name} style={[styles.chip, { backgroundColor: ground }]}>
            <Dot color={STATUS_TONES[name].dot} />
            <Text style={[Fonts.ltiny, Fonts.bold, { color: ink }]}>{countIn(counts, name)}</Text>
            <Text style={[Fonts.lmicro, Fonts.fw500, layout.fill, { color: ink }]}>
              {t(STATUS_TONES[name].label)}
            </Text>
          </View>
        ))}
      </View>
    </View>
  );
});

export const BucketTabs = memo(function BucketTabs({
  counts,
  value,
  onChange,
}: Counted & { value?: Bucket; onChange: (bucket?: Bucket) => void }) {
  const { t } = useTranslation();
  return (
    <ScrollView
      horizontal
      role="tablist"
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={styles.tabs}
    >
      <Tab
        label={t('All')}
        count={countIn(counts, 'Total')}
        color="#4f46e5"
        selected={!value}
        onPress={() => onChange(undefined)}
      />
      {buckets.map(({ name, tab }) => (
        <Tab
          key={name}
          label={t(STATUS_TONES[name].label)}
          count={countIn(counts, name)}
          color={tab}
          selected={value === name}
          onPress={() => onChange(name)}
        />
      ))}
    </ScrollView>
  );
});

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  chip: {
    flexGrow: 1,
    flexBasis: '40%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 5,
    paddingHorizontal: 8,
    paddingVertical: 6,
    borderRadius: 10,
  },
  tabs: { gap: 8, paddingHorizontal: 12, paddingBottom: 10 },
});
