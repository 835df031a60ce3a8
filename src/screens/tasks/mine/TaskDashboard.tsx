import Ionicons from '@expo/vector-icons/Ionicons';
import { memo, type Dispatch, type SetStateAction } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { cardStyle } from '@/components/ui/Card';
import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';
import type { IconName } from '@/theme/icons';
import { palette } from '@/theme/palette';

import { Completion } from '../Completion';
import type { EntryCounts } from '../documents';
import { ACCENT, layout } from '../layout';
import { rangeLabels, type Bucket, type RangeKey } from '../ranges';
import { countIn, percentOf, STATUS_TONES } from '../status';

type Card = { bucket?: Bucket; hint: string; icon: IconName; ink: string; ground: string; border: string };

const cards: Card[][] = [
  [
    {
      hint: 'Total tasks assigned to you',
      icon: 'list',
      ink: '#4f46e5',
      ground: '#eef2ff',
      border: '#c7d2fe',
    },
    {
      bucket: 'Pending',
      hint: 'Not started yet',
      icon: 'time',
      ink: palette.amber600,
      ground: palette.amber50,
      border: '#fde68a',
    },
  ],
  [
    {
      bucket: 'Progress',
      hint: 'Currently being worked on',
      icon: 'sync',
      ink: '#4338ca',
      ground: '#eef2ff',
      border: '#c7d2fe',
    },
    {
      bucket: 'Completed',
      hint: 'Successfully finished',
      icon: 'checkmark-circle',
      ink: '#047857',
      ground: '#ecfdf5',
      border: '#a7f3d0',
    },
    {
      bucket: 'Overdue',
      hint: 'Past due date, needs attention',
      icon: 'warning',
      ink: palette.red700,
      ground: '#fef2f2',
      border: '#fecaca',
    },
  ],
];

type Props = {
  counts: EntryCounts | null | undefined;
  range: RangeKey;
  bucket?: Bucket;
  onBucket: Dispatch<SetStateAction<Bucket | undefined>>;
};

export const TaskDashboard = memo(function TaskDashboard({ counts, range, bucket, onBucket }: Props) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const overdue = counts?.Overdue ?? 0;
  const { ink, ground } = STATUS_TONES.Overdue;
  return (
    <View style={[cardStyle, layout.inset, styles.panel]}>
      <View style={layout.row}>
        <View style={layout.fill}>
          <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>{t('Your Task Summary')}</Text>
          <Text style={[Fonts.tiny, layout.muted]}>
            {t('Showing tasks for: {{range}}', { range: t(rangeLabels[range]) })}
          </Text>
        </View>
        <View style={layout.centre}>
          <Text style={[Fonts.regular, Fonts.bold, { color: ACCENT }]}>{countIn(counts, 'Total')}</Text>
          <Text style={[Fonts.microB, layout.muted]}>{t('total tasks')}</Text>
        </View>
      </View>
      <Completion
        done={countIn(counts, 'Completed')}
        total={countIn(counts, 'Total')}
        percent={counts ? percentOf(counts.Completed, counts.Total) : undefined}
      />
      {overdue > 0 && (
        <View style={[layout.row, styles.notice, { backgroundColor: ground }]}>
          <Ionicons name="warning" size={15} color={ink} aria-hidden />
          <Text style={[Fonts.lmicro, Fonts.fw500, layout.fill, { color: ink }]}>
            {overdue === 1
              ? t('1 task is overdue — tap the Overdue card below to view')
              : t('{{count}} tasks are overdue — tap the Overdue card below to view', { count: overdue })}
          </Text>
        </View>
      )}
      <Text style={[Fonts.microB, Fonts.fw600, layout.caption]}>
        {t('TAP A CARD TO FILTER THE LIST BELOW')}
      </Text>
      {cards.map((line) => (
        <View key={line.length} style={styles.line}>
          {line.map((card) => (
            <StatCard
              key={card.hint}
              {...card}
              count={countIn(counts, card.bucket ?? 'Total')}
              active={card.bucket === bucket}
              onBucket={onBucket}
            />
          ))}
        </View>
      ))}
    </View>
  );
});

const StatCard = memo(function StatCard({
  bucket,
  hint,
  icon,
  ink,
  ground,
  border,
  count,
  active,
  onBucket,
}: Card & Pick<Props, 'onBucket'> & { count: number | string; active: boolean }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const label = t(bucket ? STATUS_TONES[bucket].label : 'All Tasks');
  const color = active ? Colors.white : ink;
  return (
    <Press
      role="tab"
      selected={active}
      label={`${label}, ${count}`}
      onPress={() => onBucket((chosen) => (chosen === bucket ? undefined : bucket))}
      style={[styles.card, { backgroundColor: active ? ink : ground, borderColor: active ? ink : border }]}
    >
      <View style={layout.row}>
        <Text style={[Fonts.lsmall, Fonts.bold, layout.fill, { color }]}>{count}</Text>
        <Ionicons name={icon} size={16} color={color} aria-hidden />
      </View>
      <Text style={[Fonts.microB, Fonts.bold, Fonts.uppercase, { color }]}>{label}</Text>
      <Text style={[Fonts.microB, active ? Fonts.white : layout.muted]}>{t(hint)}</Text>
    </Press>
  );
});

const styles = StyleSheet.create({
  panel: { gap: 8, padding: 12 },
  notice: { paddingHorizontal: 10, paddingVertical: 6, borderRadius: 10 },
  line: { flexDirection: 'row', gap: 6 },
  card: {
    flex: 1,
    justifyContent: 'flex-start',
    paddingHorizontal: 7,
    paddingVertical: 5,
    borderWidth: 1,
    borderRadius: 12,
  },
});
