import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { Card } from '@/components/ui/Card';
import { List } from '@/components/ui/List';
import { Loaded } from '@/components/ui/Loaded';
import { readingOf, useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { term } from '@/translations';

import { DASH, fundDate, leadingNumber } from '../shared/figures';
import { MYMFFOLIOTXNS, type FolioLine } from '../shared/folios/documents';
import { layout } from '../shared/layout';
import { FactRow } from '../shared/Metrics';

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
  const { Colors } = useTheme();
  const { FolioNo, MfSchemeId, Rta } = transaction ?? {};
  const read = useRead(
    MYMFFOLIOTXNS,
    { Input: { Date: day, FolioNo, MfSchemeId, Rta } },
    { fetchPolicy: 'network-only', skip: !transaction },
  );
  // Named, since the answer's NAVs may be a list too.
  const rows = read.answer?.MyMfTxnsOutput?.MfTransactions ?? [];

  return (
    <View style={layout.fill}>
      <Loaded
        read={readingOf({ ...read, rows, loading: read.asking })}
        failed="Server Error"
        empty="No transaction data available."
      >
        <List
          data={rows}
          keyExtractor={({ TxnId }, at) => TxnId ?? String(at)}
          contentContainerStyle={layout.list}
          renderItem={({ item }) => (
            <Card style={[layout.item, styles.card]}>
              <FactRow
                label="Txn. Type"
                value={t(term(item.TxnType?.TxnDesc)) || DASH}
                valueColor={Colors.textLink}
              />
              <FactRow label="Date" value={fundDate(item.TradDt) || DASH} />
              <View style={layout.line} />
              <FactRow label="Amount" value={figure(item.TxnAmount)} />
              <FactRow label="Pur. Nav" value={figure(item.PurNav)} />
              <FactRow label="Units" value={figure(item.TxnUnits)} />
              <FactRow label="Cur. Value" value={figure(item.CurValue)} />
            </Card>
          )}
        />
      </Loaded>
    </View>
  );
}

const styles = StyleSheet.create({ card: { gap: 5 } });
