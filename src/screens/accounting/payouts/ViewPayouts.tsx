import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { Text, View } from 'react-native';

import type { PanelField } from '@/components/forms/filterPanel/fields';
import { useFilters } from '@/components/forms/filterPanel/useFilters';
import { Card } from '@/components/ui/Card';
import { EmptyState } from '@/components/ui/EmptyState';
import { useNav } from '@/hooks/useNav';
import { usePagedList } from '@/hooks/usePagedList';
import { useTheme } from '@/theme';
import type { ScreenProps } from '@/utils/navigation';

import { fiscalRange, optionsOf } from '../shared/choices';
import { ofMyCompanies } from '../shared/documents';
import { approvalWord, dayText, money } from '../shared/figures';
import { Hint } from '../shared/Hint';
import { Chevron } from '../shared/icons';
import { layout } from '../shared/layout';
import { ListFrame } from '../shared/ListFrame';
import { StatusPill } from '../shared/StatusPill';
import { toneOf, tones } from '../shared/tones';
import { PAYOUTS, type Payout } from './documents';
import { payeeOf } from './payout';

const select = (
  name: string,
  label: string,
  options: { label: string; value: string | boolean }[],
): PanelField => ({
  name,
  type: 'Select',
  label,
  operation: '=',
  options,
});

const fields = (): PanelField[] => [
  { name: 'PayoutDate', label: 'Payout Date', ...fiscalRange() },
  select(
    'ApprovalStatus',
    'Approval Status',
    [false, true].map((value) => ({ label: approvalWord(value), value })),
  ),
  select('PaymentStatus', 'Payment Status', optionsOf('Unpaid', 'Partial', 'Paid')),
  select('TdsPaymentStatus', 'TDS Status', optionsOf('N/A', 'Unpaid', 'Partial', 'Paid')),
  select('Status', 'Status', optionsOf('Draft', 'Pending', 'Approved', 'Rejected', 'Paid', 'Cancelled')),
  select('PayoutType', 'Payout Type', optionsOf('Vendor', 'User')),
];

const renderItem = ({ item }: { item: Payout }) => <PayoutCard payout={item} />;

export default function ViewPayouts({ route: { params } }: ScreenProps<'ViewPayouts'>) {
  const { t } = useTranslation();
  const nav = useNav();
  const { filters, ready, panel } = useFilters(fields, { preset: params?.filterPreset });
  const list = usePagedList(PAYOUTS, {
    filters: { ...filters, Hierarchy: ofMyCompanies, Sort: [{ Field: 'PayoutDate', Order: 'desc' }] },
    ready,
  });
  return (
    <ListFrame
      title="Payouts"
      add={{ label: 'Create Payout', onPress: () => nav.navigate('CreatePayout') }}
      panel={panel}
      list={list}
      renderItem={renderItem}
      totals={[`${t('Total Payouts')}: ${list.count}`]}
      empty={<EmptyState icon="wallet-outline" message={t('No payouts found')} />}
    />
  );
}

const PayoutCard = memo(function PayoutCard({ payout }: { payout: Payout }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const nav = useNav();
  const { Id, Description, NetAmount, PaymentStatus, BalanceAmount, TdsAmount } = payout;
  const number = payout.PayoutNo || t('No number yet');
  const isDue = (BalanceAmount ?? 0) > 0 && PaymentStatus !== 'Paid';
  const hasTds = (TdsAmount ?? 0) > 0;
  return (
    <Card
      label={`${number}, ${payeeOf(payout)}, ${money(NetAmount)}`}
      onPress={() => nav.navigate('PayoutDetail', { payoutId: Id ?? '' })}
      style={layout.listed}
    >
      <View style={layout.top}>
        <View style={layout.fill}>
          <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.primary]}>{number}</Text>
          <Text style={[Fonts.ltiny, Fonts.textblue]}>{payeeOf(payout)}</Text>
          {Description ? (
            <Text numberOfLines={1} style={[Fonts.tiny, Fonts.textnumber]}>
              {Description}
            </Text>
          ) : null}
        </View>
        <View style={layout.end}>
          <Text style={[Fonts.ssmall, Fonts.bold, Fonts.textblue]}>{money(NetAmount)}</Text>
          <Hint>{dayText(payout.PayoutDate)}</Hint>
        </View>
      </View>
      <View style={layout.row}>
        <View style={[layout.wrap, layout.fill]}>
          <StatusPill text={approvalWord(payout.ApprovalStatus)} />
          <StatusPill text={PaymentStatus || 'Unpaid'} color={toneOf(PaymentStatus)} />
        </View>
        <Chevron />
      </View>
      {(isDue || hasTds) && (
        <View style={layout.ruled}>
          {isDue && (
            <Text style={[Fonts.ltiny, Fonts.fw500, { color: tones.red }]}>
              {`${t('Balance')}: ${money(BalanceAmount)}`}
            </Text>
          )}
          {hasTds && (
            <Hint>{`${t('TDS')}: ${money(TdsAmount)} (${t(payout.TdsPaymentStatus || 'Unpaid')})`}</Hint>
          )}
        </View>
      )}
    </Card>
  );
});
