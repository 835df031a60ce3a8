import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import type { PanelField } from '@/components/forms/filterPanel/fields';
import { useFilters } from '@/components/forms/filterPanel/useFilters';
import { Card } from '@/components/ui/Card';
import { EmptyState } from '@/components/ui/EmptyState';
import { useNav } from '@/hooks/useNav';
import { usePagedList } from '@/hooks/usePagedList';
import { useTheme } from '@/theme';
import type { ScreenProps } from '@/utils/navigation';

import { fiscalRange } from '../shared/choices';
import { MY_BANK_LEDGERS, ofMyAccounts, type LedgerEntry } from '../shared/documents';
import { accountText, dayText, money } from '../shared/figures';
import { Hint } from '../shared/Hint';
import { Chevron } from '../shared/icons';
import { layout } from '../shared/layout';
import { ListFrame } from '../shared/ListFrame';
import { StatusPill } from '../shared/StatusPill';
import { tones } from '../shared/tones';
import { toneOfEntry } from './entries';

const fields = (): PanelField[] => [
  { name: 'TransactionDate', label: 'Transaction Date', ...fiscalRange() },
  {
    name: 'Direction',
    type: 'Select',
    label: 'Transaction Type',
    operation: '=',
    options: [
      { label: 'All', value: '' },
      { label: 'Credit (Incoming)', value: 'Credit' },
      { label: 'Debit (Outgoing)', value: 'Debit' },
    ],
  },
];

const renderItem = ({ item }: { item: LedgerEntry }) => <LedgerCard entry={item} />;

export default function ViewBankLedger({ route: { params } }: ScreenProps<'ViewBankLedger'>) {
  const { t } = useTranslation();
  const preset = params?.filterPreset;
  const { filters, ready, panel } = useFilters(
    fields,
    preset || params?.resetFilter ? { preset } : { persistName: 'bankLedgerFilter' },
  );
  const list = usePagedList(MY_BANK_LEDGERS, {
    filters: { ...filters, Hierarchy: ofMyAccounts, Sort: [{ Field: 'TransactionDate', Order: 'desc' }] },
    ready,
  });
  return (
    <ListFrame
      title="Bank Ledger"
      panel={panel}
      list={list}
      renderItem={renderItem}
      totals={[
        `${t('Total Entries')}: ${list.count}`,
        `${t('Sum')}: ${money(list.data?.MyBankLedgers?.Sum)}`,
      ]}
      empty={<EmptyState icon="card-outline" message={t('No bank ledger entries found')} />}
    />
  );
}

const LedgerCard = memo(function LedgerCard({ entry }: { entry: LedgerEntry }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const nav = useNav();
  const { CompanyBankAccount: account, LedgerEntryType, Invoice, ReferenceNo, MappedAmount } = entry;
  const color = toneOfEntry(entry);
  const description = entry.Description || t('No description');
  const amount = `${entry.Direction === 'Credit' ? '+' : '-'}${money(entry.Amount)}`;
  return (
    <Card
      label={`${description}, ${amount}`}
      onPress={() => nav.navigate('BankLedgerDetail', { ledgerId: entry.Id })}
      edge={color}
      style={layout.listed}
    >
      <View style={layout.top}>
        <Text numberOfLines={2} style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue, layout.fill]}>
          {description}
        </Text>
        <View style={layout.end}>
          <Text style={[Fonts.ssmall, Fonts.bold, { color }]}>{amount}</Text>
          <Hint>{dayText(entry.TransactionDate)}</Hint>
        </View>
      </View>
      <View>
        <Hint>{accountText(account)}</Hint>
        {ReferenceNo ? <Hint>{`${t('Ref')}: ${ReferenceNo}`}</Hint> : null}
      </View>
      <View style={layout.row}>
        <View style={[layout.wrap, layout.fill]}>
          {LedgerEntryType?.Name ? <StatusPill text={LedgerEntryType.Name} color={Colors.primary} /> : null}
          {Invoice?.InvoiceNo ? <StatusPill text={Invoice.InvoiceNo} color={tones.orange} /> : null}
        </View>
        <Chevron />
      </View>
      <View style={[layout.wrap, layout.ruled, styles.apart]}>
        <Hint>{`${t('Balance')}: ${money(entry.Balance)}`}</Hint>
        {(MappedAmount ?? 0) > 0 && (
          <Text
            style={[Fonts.tiny, Fonts.fw600, { color: tones.green }]}
          >{`${t('Mapped')}: ${money(MappedAmount)}`}</Text>
        )}
      </View>
    </Card>
  );
});

const styles = StyleSheet.create({ apart: { justifyContent: 'space-between' } });
