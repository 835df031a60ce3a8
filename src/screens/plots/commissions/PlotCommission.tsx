import { NetworkStatus } from '@apollo/client';
import { useQuery } from '@apollo/client/react';
import Ionicons from '@expo/vector-icons/Ionicons';
import { useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { List } from '@/components/ui/List';
import { LoadError } from '@/components/ui/LoadError';
import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';

import { Band } from '../parts/Band';
import { LINE, look, tints } from '../parts/look';
import { Nothing, Spinner } from '../parts/pieces';
import { isLost, reload } from '../parts/requests';
import { MY_PLOT_USER_COMMISSIONS } from '../shared/documents';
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
  const asked = useQuery(MY_PLOT_USER_COMMISSIONS, { fetchPolicy: 'no-cache' });
  const [status, setStatus] = useState<StatusChoice>('All');
  const [thisMonth, setThisMonth] = useState(true);
  const [today] = useState(() => new Date());

  const data = asked.data ?? asked.previousData;
  const { totals, shown } = useMemo(() => {
    const { PlotUserCommissions: rows, Count } = data?.MyPlotUserCommissions ?? {};
    return {
      totals: totalsOf(rows ?? [], Count),
      shown: narrowed(rows ?? [], status, thisMonth ? today : undefined),
    };
  }, [data, status, thisMonth, today]);
  const waiting = !data && asked.loading;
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
            <View style={[look.line, styles.chip, isChosen && { borderColor: tint.ink }]}>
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
        <View style={[look.line, styles.chip]}>
          <Ionicons name="calendar-outline" size={14} color={Colors.darkshadow} />
          <Text style={[Fonts.tiny, Fonts.fw600, Fonts.textnumber]}>{period}</Text>
          <Ionicons name="chevron-down" size={14} color={Colors.darkshadow} />
        </View>
      </Press>
    </View>
  );

  return (
    <View style={look.page}>
      <Band plain title={t('Plot Commission')} subtitle={t('Track and manage plot commissions')} />
      {isLost({ data, error: asked.error }) ? (
        <LoadError onRetry={() => reload(asked)} />
      ) : (
        <List
          data={shown}
          keyExtractor={({ Id }) => Id}
          renderItem={renderItem}
          maintainVisibleContentPosition={{ disabled: true }}
          refreshing={!waiting && asked.networkStatus === NetworkStatus.refetch}
          onRefresh={() => void reload(asked)}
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
              <View style={[look.card, look.listed]}>
                <Nothing icon="business-outline" title={t('No commissions found')} />
              </View>
            )
          }
        />
      )}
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
