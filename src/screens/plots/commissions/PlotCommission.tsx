import Ionicons from '@expo/vector-icons/Ionicons';
import { useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Card } from '@/components/ui/Card';
import { EmptyState } from '@/components/ui/EmptyState';
import { List } from '@/components/ui/List';
import { Loaded } from '@/components/ui/Loaded';
import { Press } from '@/components/ui/Press';
import { Spinner } from '@/components/ui/Spinner';
import { useDay } from '@/hooks/useDay';
import { useRead } from '@/hooks/useRead';
import { useRefresh } from '@/hooks/useRefresh';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';

import { Band } from '../Band';
import { layout } from '../layout';
import { MY_PLOT_USER_COMMISSIONS } from '../shared/documents';
import { LINE, tints } from '../tints';
import { CommissionCard } from './CommissionCard';
import { narrowed, totalsOf, type Commission, type StatusChoice } from './commissions';
import { Summary } from './Summary';

const choices = [
  ['All', tints.blue],
  ['Paid', tints.green],
  ['Pending', tints.orange],
] as const;

const renderItem = ({ item, index }: { item: Commission; index: number }) => (
  <CommissionCard commission={item} position={index} />
);

export default function PlotCommission() {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const asked = useRead(MY_PLOT_USER_COMMISSIONS, {}, { fetchPolicy: 'no-cache' });
  const { refreshing, refresh } = useRefresh(asked.reload);
  const [status, setStatus] = useState<StatusChoice>('All');
  const [thisMonth, setThisMonth] = useState(true);
  const today = useDay();

  const { totals, shown } = useMemo(() => {
    const { PlotUserCommissions: rows, Count } = asked.answer ?? {};
    return {
      totals: totalsOf(rows ?? [], Count),
      shown: narrowed(rows ?? [], status, thisMonth ? new Date(today) : undefined),
    };
  }, [asked.answer, status, thisMonth, today]);
  const waiting = asked.state === 'loading';
  const period = t(thisMonth ? 'This Month' : 'All Time');

  const filters = (
    <View style={styles.filters}>
      {choices.map(([name, tint]) => {
        const isChosen = name === status;
        const badge = isChosen ? tint : tints.grey;
        const count = waiting ? '…' : totals.counts[name];
        return (
          <Press
            key={name}
            role="radio"
            checked={isChosen}
            label={`${t(name)}, ${count}`}
            onPress={() => setStatus(name)}
          >
            <View style={[layout.line, styles.chip, isChosen && { borderColor: tint.ink }]}>
              {name !== 'All' && <View style={[styles.dot, { backgroundColor: tint.ink }]} />}
              <Text style={[Fonts.tiny, Fonts.fw600, { color: badge.ink }]}>{t(name)}</Text>
              <View style={[styles.badge, { backgroundColor: badge.ground }]}>
                <Text style={[Fonts.lmicro, Fonts.fw600, { color: badge.ink }]}>{count}</Text>
              </View>
            </View>
          </Press>
        );
      })}
      <Press rapid label={period} onPress={() => setThisMonth(!thisMonth)}>
        <View style={[layout.line, styles.chip]}>
          <Ionicons name="calendar-outline" size={14} color={Colors.darkshadow} />
          <Text style={[Fonts.tiny, Fonts.fw600, Fonts.textnumber]}>{period}</Text>
          <Ionicons name="chevron-down" size={14} color={Colors.darkshadow} />
        </View>
      </Press>
    </View>
  );

  const list = (
    <List
      data={shown}
      keyExtractor={({ Id }) => Id}
      renderItem={renderItem}
      maintainVisibleContentPosition={{ disabled: true }}
      refreshing={refreshing}
      onRefresh={refresh}
      ListHeaderComponent={
        <>
          <Summary totals={waiting ? undefined : totals} />
          {filters}
        </>
      }
      ListEmptyComponent={
        waiting ? (
          <Spinner />
        ) : (
          <Card style={layout.listed}>
            <EmptyState icon="business-outline" message={t('No commissions found')} />
          </Card>
        )
      }
    />
  );

  return (
    <View style={layout.page}>
      <Band plain title={t('Plot Commission')} subtitle={t('Track and manage plot commissions')} />
      <Loaded read={asked} waiting={list}>
        {list}
      </Loaded>
    </View>
  );
}

const styles = StyleSheet.create({
  filters: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    columnGap: 8,
    paddingHorizontal: 16,
    paddingVertical: 8,
  },
  chip: {
    minHeight: 36,
    paddingHorizontal: 11,
    borderRadius: 18,
    borderWidth: 1.5,
    borderColor: LINE,
    backgroundColor: palette.white,
  },
  dot: { width: 7, height: 7, borderRadius: 4 },
  badge: { minWidth: 20, alignItems: 'center', paddingHorizontal: 5, borderRadius: 10 },
});
