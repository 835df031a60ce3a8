import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text } from 'react-native';

import { BarChart } from '@/components/charts/BarChart';
import { DonutLegend, GradientDonut } from '@/components/charts/GradientDonut';
import { Card } from '@/components/ui/Card';
import { Page } from '@/components/ui/Page';
import { SectionHeader } from '@/components/ui/SectionHeader';
import { useNav } from '@/hooks/useNav';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';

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
  const nav = useNav();
  // Both documents answer alike, each under a name of its own.
  const { variables, fetchPolicy } = summaryOptions;
  const read = useRead(line.document as typeof MY_MF_DASHBOARD, variables, { fetchPolicy });

  return (
    <Page title={line.title} read={read}>
      <BalanceCard
        summary={read.answer}
        caption={line.caption}
        badge={line.badge}
        onPress={() => nav.navigate(line.ledger)}
      />
      <Sections summary={read.answer} breakdown={line.breakdown} />
    </Page>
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
        <Card style={styles.section}>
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
        </Card>
      )}
      <Card style={styles.section}>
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
      </Card>
      <Card style={styles.section}>
        <SectionHeader
          icon="people"
          color={CLIENTS}
          title={t('Top Clients')}
          subtitle={month ? t('Top {{rows}} for {{month}}', { rows: clients.length, month }) : undefined}
        />
        {clients.length
          ? clients.map((client, index) => <ClientRow key={index} rank={index + 1} client={client} />)
          : noData}
      </Card>
    </>
  );
}

const styles = StyleSheet.create({ section: { gap: 14 }, none: { paddingVertical: 16 } });
