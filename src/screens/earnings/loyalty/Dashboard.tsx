import { useQuery } from '@apollo/client/react';
import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { RefreshControl, ScrollView, StyleSheet, Text, View } from 'react-native';

import { BarChart } from '@/components/charts/BarChart';
import { DonutLegend, GradientDonut } from '@/components/charts/GradientDonut';
import { ActivityInd } from '@/components/ui/ActivityInd';
import { LoadError } from '@/components/ui/LoadError';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { SectionHeader } from '@/components/ui/SectionHeader';
import { failureOf } from '@/graphql/failure';
import { useNav } from '@/hooks/useNav';
import { useRefresh } from '@/hooks/useRefresh';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';

import { look } from '../look';
import { MY_MF_DASHBOARD, summaryOptions } from '../shared/documents';
import { BalanceCard } from './BalanceCard';
import { CLIENTS, ClientRow } from './ClientRow';
import { MY_LIFE_DASHBOARD } from './documents';
import { figuresOf, formatCompactPoints, type Summary } from './points';

const lines = {
  funds: {
    document: MY_MF_DASHBOARD,
    title: 'Loyalty Points',
    caption: 'Mutual Fund Commissions',
    badge: 'star-circle',
    ledger: 'MfLoyaltyLedger',
    breakdown: 'AMC Breakdown',
  },
  life: {
    document: MY_LIFE_DASHBOARD,
    title: 'Life Loyalty Points',
    caption: 'Life Insurance Commissions',
    badge: 'shield-star',
    ledger: 'LifeLoyaltyLedger',
    breakdown: 'Insurer Breakdown',
  },
} as const;

type Line = (typeof lines)[keyof typeof lines];

export const MfLoyaltyDashboard = () => <Dashboard line={lines.funds} />;
export const LifeLoyaltyDashboard = () => <Dashboard line={lines.life} />;

function Dashboard({ line }: { line: Line }) {
  const { Colors } = useTheme();
  const nav = useNav();
  // Both documents answer alike, each under a name of its own.
  const { data, loading, error, refetch } = useQuery(line.document as typeof MY_MF_DASHBOARD, {
    ...summaryOptions,
    notifyOnNetworkStatusChange: true,
  });
  const summary = Object.values(data ?? {})[0];
  const { refreshing, refresh } = useRefresh(refetch);

  return (
    <View style={look.page}>
      <ScreenHeader headerName={line.title} />
      {!summary && loading ? (
        <ActivityInd />
      ) : !summary && failureOf(error) ? (
        <LoadError onRetry={refresh} />
      ) : (
        <ScrollView
          contentContainerStyle={look.list}
          refreshControl={
            <RefreshControl
              refreshing={refreshing}
              onRefresh={refresh}
              tintColor={Colors.primary}
              colors={[Colors.primary]}
            />
          }
        >
          <BalanceCard
            summary={summary}
            caption={line.caption}
            badge={line.badge}
            onPress={() => nav.navigate(line.ledger)}
          />
          <Sections summary={summary} breakdown={line.breakdown} />
        </ScrollView>
      )}
    </View>
  );
}

const CREDITS = palette.chartBlue;

function Sections({ summary, breakdown }: { summary?: Summary | null; breakdown: string }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const { month, labels, values, slices, total, clients } = useMemo(() => figuresOf(summary), [summary]);
  const noData = (
    <Text style={[Fonts.ltiny, Fonts.center, Fonts.shadowblue, styles.none]}>{t('No data')}</Text>
  );

  return (
    <>
      {values.length > 0 && (
        <View style={[look.card, styles.section]}>
          <SectionHeader
            icon="trending-up"
            color={CREDITS}
            title={t('Recent Credits')}
            subtitle={t('Monthly commission credits')}
          />
          <BarChart
            name={t('Recent Credits')}
            labels={labels}
            series={[{ values, color: CREDITS }]}
            write={formatCompactPoints}
          />
        </View>
      )}
      <View style={[look.card, styles.section]}>
        <SectionHeader
          icon="pie-chart"
          color={palette.violet500}
          title={t(breakdown)}
          subtitle={month ? t('For {{month}}', { month }) : undefined}
        />
        {slices.length ? (
          <>
            <GradientDonut
              data={slices}
              size={190}
              centerLabel={t('Total pts')}
              centerValue={formatCompactPoints(total)}
            />
            <DonutLegend data={slices} write={(points) => `${formatCompactPoints(points)} ${t('pts')}`} />
          </>
        ) : (
          noData
        )}
      </View>
      <View style={[look.card, styles.section]}>
        <SectionHeader
          icon="people"
          color={CLIENTS}
          title={t('Top Clients')}
          subtitle={month ? t('Top {{rows}} for {{month}}', { rows: clients.length, month }) : undefined}
        />
        {clients.length
          ? clients.map((client, index) => <ClientRow key={index} rank={index + 1} client={client} />)
          : noData}
      </View>
    </>
  );
}

const styles = StyleSheet.create({ section: { gap: 14 }, none: { paddingVertical: 16 } });
