import dayjs from 'dayjs';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';

import { AmcLogo } from '@/components/ui/AmcLogo';
import { monthTitle } from '@/components/ui/calendar';
import type { RowOf } from '@/graphql/builder';
import type { ResultOf } from '@/graphql/tada';
import { usePagedList } from '@/hooks/usePagedList';
import { toDate } from '@/utils/dates';
import type { ScreenProps } from '@/utils/navigation';

import { NONE } from '../figures';
import { CommissionCard, Commissions } from './Commissions';
import { MY_MF_PAYOUTS } from './documents';

export default function MfPayoutFolios({ route: { params } }: ScreenProps<'MfPayoutFolios'>) {
  const { t } = useTranslation();
  const day = params.AccDate?.slice(0, 10);
  const date = toDate(day);
  const list = usePagedList(MY_MF_PAYOUTS, {
    filters: { Conditions: [`AccDate,=,${day}`], Sort: [{ Field: 'FolioNo', Order: 'asc' }] },
    keys: ['AccDate', 'FolioNo', 'MfSchemeId', 'Role'],
    pageSize: 30,
    ready: Boolean(day),
  });

  return (
    <Commissions
      title="Folio Commissions"
      when={date ? `${t('Month')}: ${monthTitle(dayjs(date), t)}` : undefined}
      credit={params.Amount}
      counted={t('{{held}} of {{total}} folios', { held: list.rows.length, total: list.count })}
      list={day ? list : undefined}
      renderItem={({ item }) => <FolioCard payout={item} />}
      empty={t('No folio commissions for this month')}
    />
  );
}

const FolioCard = memo(function FolioCard({ payout }: { payout: RowOf<ResultOf<typeof MY_MF_PAYOUTS>> }) {
  const { t } = useTranslation();
  const { FolioNo, Amount, MfFolio } = payout;
  return (
    <CommissionCard
      picture={<AmcLogo FundCode={MfFolio?.MfuScheme?.FundCode} size={40} />}
      name={MfFolio?.MfuScheme?.PlanName || NONE}
      lines={[`${t('Folio')} ${FolioNo || NONE}`, MfFolio?.InvName || NONE]}
      points={Amount}
    />
  );
});
