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
import { tones } from '../shared/tones';
import { INVOICES, type Invoice } from './documents';
import { documentKinds, kindOf, paymentStateOf } from './kinds';

const fields = (): PanelField[] => [
  { name: 'InvoiceDate', label: 'Invoice Date', ...fiscalRange() },
  {
    name: 'Status',
    type: 'Select',
    label: 'Status',
    operation: '=',
    options: optionsOf(
      'Draft',
      'Pending',
      'Approved',
      'Rejected',
      'Uploaded',
      'Completed',
      'Paid',
      'Cancelled',
    ),
  },
  {
    name: 'PaymentStatus',
    type: 'Select',
    label: 'Payment Status',
    operation: '=',
    options: optionsOf('Unpaid', 'Partial', 'Paid'),
  },
  {
    name: 'DocumentType',
    type: 'Select',
    label: 'Document Type',
    operation: '=',
    options: documentKinds.map(({ code, name }) => ({ label: `${name} (${code})`, value: code })),
  },
];

const renderItem = ({ item }: { item: Invoice }) => <InvoiceCard invoice={item} />;

export default function ViewInvoices({ route: { params } }: ScreenProps<'ViewInvoices'>) {
  const { t } = useTranslation();
  const nav = useNav();
  const { filters, ready, panel } = useFilters(fields, { preset: params?.filterPreset });
  const list = usePagedList(INVOICES, {
    filters: { ...filters, Hierarchy: ofMyCompanies, Sort: [{ Field: 'InvoiceDate', Order: 'desc' }] },
    ready,
  });
  return (
    <ListFrame
      title="Invoices"
      add={{ label: 'Create Invoice', onPress: () => nav.navigate('CreateInvoice') }}
      panel={panel}
      list={list}
      renderItem={renderItem}
      totals={[`${t('Total Invoices')}: ${list.count}`]}
      empty={<EmptyState icon="document-text-outline" message={t('No invoices found')} />}
    />
  );
}

const InvoiceCard = memo(function InvoiceCard({ invoice }: { invoice: Invoice }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const nav = useNav();
  const { code, color } = kindOf(invoice);
  const number = invoice.InvoiceNo || t('No number yet');
  const customer = invoice.CompanyCustomer?.CustomerName || '-';
  const payment = paymentStateOf(invoice);
  const isDue = (invoice.BalanceAmount ?? 0) > 0 && payment !== 'Paid';
  return (
    <Card
      label={`${number}, ${customer}, ${money(invoice.GrandTotal)}`}
      onPress={() => nav.navigate('InvoiceDetail', { invoiceId: invoice.Id })}
      style={layout.listed}
    >
      <View style={layout.top}>
        <View style={layout.fill}>
          <View style={layout.wrap}>
            <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.primary]}>{number}</Text>
            <StatusPill text={code} color={color} />
          </View>
          <Text style={[Fonts.ltiny, Fonts.textblue]}>{customer}</Text>
        </View>
        <View style={layout.end}>
          <Text style={[Fonts.ssmall, Fonts.bold, Fonts.textblue]}>{money(invoice.GrandTotal)}</Text>
          <Hint>{dayText(invoice.InvoiceDate)}</Hint>
        </View>
      </View>
      <View style={layout.row}>
        <View style={[layout.wrap, layout.fill]}>
          <StatusPill text={approvalWord(invoice.ApprovalStatus)} />
          {payment && <StatusPill text={payment} />}
        </View>
        <Chevron />
      </View>
      {isDue && (
        <View style={layout.ruled}>
          <Text
            style={[Fonts.ltiny, Fonts.fw500, { color: tones.red }]}
          >{`${t('Balance')}: ${money(invoice.BalanceAmount)}`}</Text>
        </View>
      )}
    </Card>
  );
});
