import type { TypedDocumentNode } from '@apollo/client';
import type { TFunction } from 'i18next';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { FilterComp } from '@/components/forms/filterPanel/FilterComp';
import { useFilters } from '@/components/forms/filterPanel/useFilters';
import { Card } from '@/components/ui/Card';
import { EmptyState } from '@/components/ui/EmptyState';
import { Page } from '@/components/ui/Page';
import { PagedList } from '@/components/ui/PagedList';
import { Pill } from '@/components/ui/Pill';
import { usePagedList } from '@/hooks/usePagedList';
import { useTheme } from '@/theme';
import { term } from '@/translations';
import { writeAmount } from '@/utils/amounts';
import type { ScreenProps } from '@/utils/navigation';
import { joined } from '@/utils/string';

import { DASH, fundDate } from '../shared/figures';
import { layout } from '../shared/layout';
import { REGISTRATIONS, TRANSACTIONS, type RegistrationRow, type TransactionRow } from './documents';
import { fieldsOf, filtersOf } from './txnFilters';

type Row = TransactionRow | RegistrationRow;
type EitherList = TypedDocumentNode<{ List: { Rows: (TransactionRow & RegistrationRow)[] } }>;

/** The transactions or SIP registrations behind a tile of the dashboard. */
export default function MfTxnList({ route: { params = {} } }: ScreenProps<'MfTxnList'>) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const { panel } = useFilters(() => fieldsOf(params));
  const isSip = params.kind === 'sip';
  const list = usePagedList((isSip ? REGISTRATIONS : TRANSACTIONS) as unknown as EitherList, {
    filters: filtersOf(params, panel.filterVal.fieldVals),
    keys: isSip ? ['SipRegNo', 'FolioNo'] : ['TxnId'],
  });

  return (
    <Page fixed title={params.title ?? 'Transactions'} header={{ home: false }}>
      <View style={{ backgroundColor: Colors.white }}>
        <FilterComp {...panel} />
      </View>
      <View style={Layout.fill}>
        <PagedList
          list={list}
          contentContainerStyle={layout.list}
          renderItem={({ item }) => <RowCard row={item} />}
          ListHeaderComponent={
            <Text style={[Fonts.ltiny, Fonts.fw500, Fonts.textnumber, styles.total]}>
              {`${list.count} ${t(list.count === 1 ? 'record' : 'records')}`}
            </Text>
          }
          ListEmptyComponent={<EmptyState message={t('No transactions found for this period.')} />}
        />
      </View>
    </Page>
  );
}

/** What the server sends in place of a number is shown as it is. */
const rupees = (amount: number | string | null) =>
  writeAmount(amount, { missing: String(amount ?? '') || '-' });

function textsOf(row: Row, t: TFunction) {
  if ('SipRegNo' in row) {
    return {
      scheme: row.SchemeName || DASH,
      amount: rupees(row.Amount),
      who: joined(' · ', row.InvName, row.FolioNo),
      when: t(term(row.Periodicity)),
      kind: row.Status,
      span: joined(' → ', fundDate(row.StartDate), fundDate(row.EndDate)),
    };
  }
  return {
    scheme: row.MfScheme?.SchemeName || row.FolioNo || DASH,
    amount: rupees(row.TxnAmount),
    who: joined(' · ', row.MfFolio?.InvName || row.MfFolio?.MfUser?.FullName, row.FolioNo),
    when: fundDate(row.TradDt),
    kind: row.TxnType?.TxnDesc || row.TxnType?.TxnType || row.TxnTypeId,
  };
}

function RowCard({ row }: { row: Row }) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const { scheme, amount, who, when, kind, span } = textsOf(row, t);
  return (
    <Card accessible style={[layout.item, styles.card]}>
      <View style={[layout.row, Layout.alignItemsStart]}>
        <Text numberOfLines={2} style={[Fonts.ltiny, Fonts.fw600, Fonts.textblue, Layout.fill]}>
          {scheme}
        </Text>
        <Text style={[Fonts.ssmall, Fonts.bold, Fonts.textblue]}>{amount}</Text>
      </View>
      <View style={layout.row}>
        <Text numberOfLines={1} style={[Fonts.tiny, Fonts.textnumber, Layout.fill]}>
          {who}
        </Text>
        <Text style={[Fonts.tiny, Fonts.textnumber]}>{when}</Text>
      </View>
      {kind || span ? (
        <View style={layout.row}>
          {kind ? <Pill text={t(term(kind))} ink={Colors.textLink} /> : null}
          <Text style={[Fonts.tiny, Fonts.textnumber, Fonts.right, Layout.fill]}>{span}</Text>
        </View>
      ) : null}
    </Card>
  );
}

const styles = StyleSheet.create({
  total: { paddingHorizontal: 16, paddingBottom: 10 },
  card: { gap: 6, marginBottom: 10 },
});
