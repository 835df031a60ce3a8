import { useQuery } from '@apollo/client/react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { ActivityInd } from '@/components/ui/ActivityInd';
import { EmptyState } from '@/components/ui/EmptyState';
import { List } from '@/components/ui/List';
import { LoadError } from '@/components/ui/LoadError';
import { useTheme } from '@/theme';
import { term } from '@/translations';

import { cards, FactRow } from '../shared/cards';
import { DASH, fundDate, leadingNumber } from '../shared/figures';
import { MYMFFOLIOTXNS, type FolioLine } from '../shared/folios/documents';
import { useRefresh } from '@/hooks/useRefresh';

const figure = (value: unknown) => leadingNumber(value)?.toFixed(3) ?? DASH;

/** The transactions of one folio line up to a day. */
export function FolioTransactions({
  transaction,
  Date: day,
}: {
  transaction?: FolioLine;
  Date?: string | Date;
}) {
  const { t } = useTranslation();
  const { Colors, Layout } = useTheme();
  const { FolioNo, MfSchemeId, Rta } = transaction ?? {};
  const { data, error, refetch } = useQuery(MYMFFOLIOTXNS, {
    variables: { Input: { Date: day, FolioNo, MfSchemeId, Rta } },
    fetchPolicy: 'network-only',
    skip: !transaction,
  });
  const { refreshing, refresh } = useRefresh(refetch);

  if (!transaction) return <EmptyState message={t('No transaction data available.')} />;
  if (error) return <LoadError block message="Server Error" onRetry={refresh} busy={refreshing} />;
  return (
    <View style={Layout.fill}>
      {data ? (
        <List
          data={data.MyMfFolioTxns?.MyMfTxnsOutput?.MfTransactions ?? []}
          keyExtractor={({ TxnId }, at) => TxnId ?? String(at)}
          contentContainerStyle={cards.list}
          renderItem={({ item }) => (
            <View style={[cards.card, cards.padded, cards.item, styles.card]}>
              <FactRow
                label="Txn. Type"
                value={t(term(item.TxnType?.TxnDesc)) || DASH}
                valueColor={Colors.textLink}
              />
              <FactRow label="Date" value={fundDate(item.TradDt) || DASH} />
              <View style={cards.line} />
              <FactRow label="Amount" value={figure(item.TxnAmount)} />
              <FactRow label="Pur. Nav" value={figure(item.PurNav)} />
              <FactRow label="Units" value={figure(item.TxnUnits)} />
              <FactRow label="Cur. Value" value={figure(item.CurValue)} />
            </View>
          )}
        />
      ) : (
        <ActivityInd />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ card: { gap: 5 } });
