import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { Imageurl } from '@/components/ui/Imageurl';
import { LoadError } from '@/components/ui/LoadError';
import { Press } from '@/components/ui/Press';
import { useDay } from '@/hooks/useDay';
import { useOnReturn } from '@/hooks/useOnReturn';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { alpha, Animated, GREEN, INK, layoutIn, NAVY, ORANGE, popIn } from '@/theme/workspace';

import { useWorkspace } from '../frame/useWorkspace';
import { IconTile } from '../shared/IconTile';
import { HAZE, PageHeader } from '../shared/PageHeader';
import { card, page, pageContent, rowIn, SLATE } from '../shared/styles';
import { dailyActionsOf, totalsOf, type DailyAction } from './dailyActions';
import { MY_DAILY_ACTIONS } from './documents';

export default function DailyActionsPage() {
  const { Fonts } = useTheme();
  const { state, data, reload } = useRead(MY_DAILY_ACTIONS);
  // The page stays in its tab, below what its cards open, also overnight.
  useDay(undefined, reload);
  useOnReturn(reload);
  const actions = dailyActionsOf(data?.MyDailyActions ?? (state === 'loading' ? undefined : []));

  return (
    <ScrollView style={page} showsVerticalScrollIndicator={false}>
      <PageHeader title="Daily Actions" style={styles.header}>
        <Imageurl path="orbisk" name="dailyac.png" style={styles.picture} />
        <View role="heading" style={styles.headline}>
          <Text style={[Fonts.small, { color: HAZE }]}>Complete My Goals</Text>
          <Text style={[Fonts.lsmall, Fonts.fw700, Fonts.white]}>Fulfil Their Lumoras</Text>
        </View>
      </PageHeader>
      <View style={[pageContent, styles.content]}>
        {state === 'failed' ? (
          <View style={card}>
            <LoadError block onRetry={reload} />
          </View>
        ) : (
          <>
            <Totals actions={actions} />
            {actions.map((action, index) => (
              <Animated.View key={action.id} entering={rowIn(index)} layout={layoutIn()}>
                <ActionCard item={action} />
              </Animated.View>
            ))}
          </>
        )}
      </View>
    </ScrollView>
  );
}

function Totals({ actions }: { actions: DailyAction[] }) {
  const { Fonts } = useTheme();
  const { tasks, urgent, categories } = totalsOf(actions);
  const cells = [
    { label: 'Total Tasks', value: tasks, color: NAVY },
    { label: 'High Priority', value: urgent, color: ORANGE },
    { label: 'Categories', value: categories, color: GREEN },
  ];
  return (
    <Animated.View entering={popIn()} style={[card, styles.totals]}>
      {cells.map(({ label, value, color }, index) => (
        <View
          key={label}
          accessible
          aria-label={`${label}, ${value}`}
          style={[styles.cell, index > 0 && styles.divided]}
        >
          <Text style={[Fonts.regular, Fonts.fw700, { color }]}>{value}</Text>
          <Text style={[Fonts.tiny, { color: SLATE }]}>{label}</Text>
        </View>
      ))}
    </Animated.View>
  );
}

function ActionCard({
  item: { label, desc, count, icon, color, bg, urgent, action },
}: {
  item: DailyAction;
}) {
  const { Fonts } = useTheme();
  const { openAction } = useWorkspace();
  return (
    <Press
      label={`${label}, ${desc}${urgent ? ', urgent' : ''}`}
      onPress={() => openAction(action)}
      style={[card, styles.action]}
    >
      <IconTile icon={icon} color={color} bg={bg} size={44} />
      <View style={styles.words}>
        <Text style={[Fonts.ltiny, Fonts.fw600, { color: INK }]}>{label}</Text>
        <Text style={[Fonts.tiny, { color: SLATE }]}>{desc}</Text>
      </View>
      <View style={styles.end}>
        <View style={[styles.count, { backgroundColor: urgent ? alpha(ORANGE, 0.14) : bg }]}>
          <Text style={[Fonts.ssmall, Fonts.fw700, { color: urgent ? ORANGE : color }]}>{count}</Text>
        </View>
        {urgent && <Text style={[Fonts.microB, Fonts.fw600, { color: ORANGE }]}>Urgent</Text>}
      </View>
    </Press>
  );
}

const styles = StyleSheet.create({
  header: { paddingBottom: 44 },
  headline: { marginRight: 120, paddingTop: 8 },
  picture: { position: 'absolute', right: -8, top: -48, width: 130, height: 130 },
  content: { marginTop: -48, gap: 10 },
  totals: { flexDirection: 'row', paddingHorizontal: 0, marginBottom: 4 },
  cell: { flex: 1, alignItems: 'center' },
  divided: { borderLeftWidth: 1, borderColor: alpha(INK, 0.08) },
  action: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12 },
  words: { flex: 1, gap: 1 },
  end: { alignItems: 'center', gap: 2 },
  count: {
    minWidth: 40,
    height: 38,
    paddingHorizontal: 6,
    borderRadius: 12,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
