import { memo } from 'react';
import { useTranslation } from 'react-i18next';

import { BarChart } from '@/components/charts/BarChart';
import { DonutLegend, GradientDonut } from '@/components/charts/GradientDonut';
import { Card } from '@/components/ui/Card';
import { SectionHeader } from '@/components/ui/SectionHeader';
import type { ResultOf } from '@/graphql/tada';
import { palette } from '@/theme/palette';
import { amountOf } from '@/utils/amounts';

import type { MY_MF_ADMIN_DASHBOARD } from '../shared/folios/documents';
import { hues, money } from './tiles';

export type Board = NonNullable<ResultOf<typeof MY_MF_ADMIN_DASHBOARD>['MyMfAdminDashboard']>;

export const SipBusiness = memo(function SipBusiness({ board: { SipTrend } }: { board: Board }) {
  const { t } = useTranslation();
  if (!SipTrend?.length) return null;
  return (
    <Card>
      <SectionHeader
        icon="trending-up"
        title={t('My SIP Business')}
        subtitle={t('Started, last 6 months')}
        color={palette.chartBlue}
      />
      <BarChart
        name={t('My SIP Business')}
        height={220}
        labels={SipTrend.map(({ Month }) => Month?.slice(0, 3) ?? '')}
        series={[{ values: SipTrend.map(({ StartedSips }) => StartedSips ?? 0), color: hues.blue }]}
      />
    </Card>
  );
});

const classes = [
  ['Equity', hues.blue],
  ['Debt', hues.red],
  ['Hybrid', hues.yellow],
  ['Cash', hues.green],
] as const;

export const Allocation = memo(function Allocation({ board }: { board: Board }) {
  const { t } = useTranslation();
  const slices = classes
    .map(([name, color]) => ({ name: t(name), color, value: amountOf(board[`${name}Aum`]) }))
    .filter(({ value }) => value > 0);
  if (!slices.length) return null;
  const counts = { folios: board.FolioCount ?? 0, investors: board.InvestorCount ?? 0 };
  return (
    <Card>
      <SectionHeader
        icon="pie-chart"
        title={t('My Asset Allocation')}
        subtitle={t('{{folios}} folios · {{investors}} investors', counts)}
        color={palette.violet500}
      />
      <GradientDonut
        data={slices}
        size={190}
        valueSize={15}
        centerLabel={t('Total AUM')}
        centerValue={money(slices.reduce((sum, { value }) => sum + value, 0))}
      />
      <DonutLegend data={slices} write={money} />
    </Card>
  );
});
