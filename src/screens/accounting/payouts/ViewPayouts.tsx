import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { Text, View } from 'react-native';

import type { PanelField } from '@/components/forms/filterPanel/fields';
import { useFilters } from '@/components/forms/filterPanel/useFilters';
import { Press } from '@/components/ui/Press';
import { useNav } from '@/hooks/useNav';
import { usePagedList } from '@/hooks/usePagedList';
import { useTheme } from '@/theme';
import type { ScreenProps } from '@/utils/navigation';

import { fiscalRange, optionsOf } from '../shared/choices';
import { ofMyCompanies } from '../shared/documents';
import { approvalWord, dayText, money } from '../shared/figures';
import { ListFrame } from '../shared/ListFrame';
import { look, toneOf, tones } from '../shared/look';
import { Nothing } from '../shared/Page';
import { Chevron, Hint, StatusChip } from '../shared/pieces';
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

const fields: PanelField[] = [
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
  const { Fonts } = useTheme();
  const nav = useNav();
  const { filters, ready, panel } = useFilters(fields, { preset: params?.filterPreset });
  const list = usePagedList(PAYOUTS, {
    filters: { ...filters, Hierarchy: ofMyCompanies, Sort: [{ Field: 'PayoutDate', Order: 'desc' }] },
    ready,
  });
  const total = `${t('Total Payouts')}: ${list.count}`;
  return (
    <ListFrame
      title="Payouts"
      add={{ label: 'Create Payout', onPress: () => nav.navigate('CreatePayout') }}
      panel={panel}
      list={list}
      renderItem={renderItem}
      head={<Text style={[Fonts.ltiny, Fonts.fw600, Fonts.textnumber, look.listed]}>{total}</Text>}
      empty={<Nothing icon="wallet-outline" text="No payouts found" />}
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
    <Press
      label={`${number}, ${payeeOf(payout)}, ${money(NetAmount)}`}
      onPress={() => nav.navigate('PayoutDetail', { payoutId: Id ?? '' })}
      style={[look.card, look.listed]}
    >
      <View style={look.top}>
        <View style={look.fill}>
          <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.primary]}>{number}</Text>
          <Text style={[Fonts.ltiny, Fonts.textblue]}>{payeeOf(payout)}</Text>
          {Description ? (
            <Text numberOfLines={1} style={[Fonts.tiny, Fonts.textnumber]}>
              {Description}
            </Text>
          ) : null}
        </View>
        <View style={look.end}>
          <Text style={[Fonts.ssmall, Fonts.bold, Fonts.textblue]}>{money(NetAmount)}</Text>
          <Hint>{dayText(payout.PayoutDate)}</Hint>
        </View>
      </View>
      <View style={look.row}>
        <View style={[look.wrap, look.fill]}>
          <StatusChip text={approvalWord(payout.ApprovalStatus)} />
          <StatusChip text={PaymentStatus || 'Unpaid'} color={toneOf(PaymentStatus)} />
        </View>
        <Chevron />
      </View>
      {(isDue || hasTds) && (
        <View style={look.ruled}>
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
    </Press>
  );
});
