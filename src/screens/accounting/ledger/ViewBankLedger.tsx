import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import type { PanelField } from '@/components/forms/filterPanel/fields';
import { useFilters } from '@/components/forms/filterPanel/useFilters';
import { Press } from '@/components/ui/Press';
import { useNav } from '@/hooks/useNav';
import { usePagedList } from '@/hooks/usePagedList';
import { useTheme } from '@/theme';
import type { ScreenProps } from '@/utils/navigation';

import { fiscalRange } from '../shared/choices';
import { MY_BANK_LEDGERS, ofMyAccounts, type LedgerEntry } from '../shared/documents';
import { dayText, money } from '../shared/figures';
import { ListFrame } from '../shared/ListFrame';
import { edgeOf, look, tones } from '../shared/look';
import { Nothing } from '../shared/Page';
import { Chevron, Hint, StatusChip } from '../shared/pieces';
import { toneOfEntry } from './entries';

const fields: PanelField[] = [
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
  const { Fonts } = useTheme();
  const preset = params?.filterPreset;
  const { filters, ready, panel } = useFilters(
    fields,
    preset || params?.resetFilter ? { preset } : { persistName: 'bankLedgerFilter' },
  );
  const list = usePagedList(MY_BANK_LEDGERS, {
    filters: { ...filters, Hierarchy: ofMyAccounts, Sort: [{ Field: 'TransactionDate', Order: 'desc' }] },
    ready,
  });
  const summary = [Fonts.ltiny, Fonts.fw600, Fonts.textnumber];
  return (
    <ListFrame
      title="Bank Ledger"
      panel={panel}
      list={list}
      renderItem={renderItem}
      head={
        <View style={[look.wrap, look.listed, styles.apart]}>
          <Text style={summary}>{`${t('Total Entries')}: ${list.count}`}</Text>
          <Text style={summary}>{`${t('Sum')}: ${money(list.data?.MyBankLedgers?.Sum)}`}</Text>
        </View>
      }
      empty={<Nothing icon="card-outline" text="No bank ledger entries found" />}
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
    <Press
      label={`${description}, ${amount}`}
      onPress={() => nav.navigate('BankLedgerDetail', { ledgerId: entry.Id })}
      style={[look.card, look.listed, edgeOf(color)]}
    >
      <View style={look.top}>
        <Text numberOfLines={2} style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue, look.fill]}>
          {description}
        </Text>
        <View style={look.end}>
          <Text style={[Fonts.ssmall, Fonts.bold, { color }]}>{amount}</Text>
          <Hint>{dayText(entry.TransactionDate)}</Hint>
        </View>
      </View>
      <View>
        <Hint>{[account?.MfIfscMaster?.BankName, account?.AccNo].join(' - ')}</Hint>
        {ReferenceNo ? <Hint>{`${t('Ref')}: ${ReferenceNo}`}</Hint> : null}
      </View>
      <View style={look.row}>
        <View style={[look.wrap, look.fill]}>
          {LedgerEntryType?.Name ? <StatusChip text={LedgerEntryType.Name} color={Colors.primary} /> : null}
          {Invoice?.InvoiceNo ? <StatusChip text={Invoice.InvoiceNo} color={tones.orange} /> : null}
        </View>
        <Chevron />
      </View>
      <View style={[look.wrap, look.ruled, styles.apart]}>
        <Hint>{`${t('Balance')}: ${money(entry.Balance)}`}</Hint>
        {(MappedAmount ?? 0) > 0 && (
          <Text
            style={[Fonts.tiny, Fonts.fw600, { color: tones.green }]}
          >{`${t('Mapped')}: ${money(MappedAmount)}`}</Text>
        )}
      </View>
    </Press>
  );
});

const styles = StyleSheet.create({ apart: { justifyContent: 'space-between' } });
