import { memo } from 'react';
import { useTranslation } from 'react-i18next';

import type { RowOf } from '@/graphql/builder';
import type { ResultOf } from '@/graphql/tada';
import { usePagedList } from '@/hooks/usePagedList';
import { amountOf, writeAmount } from '@/utils/amounts';
import { writeDay } from '@/utils/dates';
import type { ScreenProps } from '@/utils/navigation';

import { NONE } from '../figures';
import { CommissionCard, Commissions } from './Commissions';
import { MY_LIFE_USER_COMMISSIONS } from './documents';

export default function LifeLedgerCommissions({ route: { params } }: ScreenProps<'LifeLedgerCommissions'>) {
  const { t } = useTranslation();
  const { LedgerId, Amount, CreatedAt } = params;
  const list = usePagedList(MY_LIFE_USER_COMMISSIONS, {
    filters: { Conditions: [`LedgerId,=,${LedgerId}`], Sort: [{ Field: 'CreatedAt', Order: 'desc' }] },
    pageSize: 30,
    ready: Boolean(LedgerId),
  });
  const counted = list.count === 1 ? '{{held}} of {{total}} policy' : '{{held}} of {{total}} policies';

  return (
    <Commissions
      title="Ledger Policies"
      when={CreatedAt ? t('Credited on {{day}}', { day: writeDay(CreatedAt) }) : undefined}
      credit={Amount}
      counted={t(counted, { held: list.rows.length, total: list.count })}
      list={LedgerId ? list : undefined}
      renderItem={({ item }) => <PolicyCard commission={item} />}
      empty={t('No policy commissions for this credit')}
    />
  );
}

type Commission = RowOf<ResultOf<typeof MY_LIFE_USER_COMMISSIONS>>;

const PolicyCard = memo(function PolicyCard({ commission }: { commission: Commission }) {
  const { t } = useTranslation();
  const { Amount, Perc, LifeConversion: policy } = commission;
  const premium = writeAmount(policy?.PremiumWithoutGst, { missing: '' });
  return (
    <CommissionCard
      name={(policy?.ProductName || NONE) + (policy?.ProductVariant ? ` (${policy.ProductVariant})` : '')}
      lines={[
        policy?.CompanyName || NONE,
        `${t('Policy')} ${policy?.PolicyNo || NONE} · ${policy?.CustomerName || NONE}`,
        ...(premium ? [`${t('Premium')} ${premium} · ${t('AccDate')} ${writeDay(policy?.AccDate)}`] : []),
      ]}
      points={Amount}
      rate={amountOf(Perc) ? `${amountOf(Perc).toFixed(2)}%` : undefined}
    />
  );
});
