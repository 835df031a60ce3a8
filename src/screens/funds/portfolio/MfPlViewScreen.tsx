import { useQuery } from '@apollo/client/react';
import { Fragment, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { FullScreen } from '@/components/forms/viewers/FullScreen';
import { AmcLogo } from '@/components/ui/AmcLogo';
import { Button } from '@/components/ui/Button';
import { EmptyState } from '@/components/ui/EmptyState';
import { Pill } from '@/components/ui/Pill';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';
import { term } from '@/translations';
import type { ScreenProps } from '@/utils/navigation';

import { MYMFUSER } from '../shared/accounts/documents';
import { cards, FactRow, FootBar, FundPage } from '../shared/cards';
import { DASH, schemeName } from '../shared/figures';
import type { FolioLine } from '../shared/folios/documents';
import { BuySheet } from '../shared/orders/BuySheet';
import { useGainColor } from '../shared/useGainColor';
import { FolioTransactions } from './FolioTransactions';
import { figuresOf, orderFor } from './lines';

/** One folio line as its list had it, with the ways to its transactions and to buying more. */
export default function MfPlViewScreen({ route: { params } }: ScreenProps<'MfPlView'>) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const nav = useNav();
  const { transaction: line, type, mfUserId } = params;
  const { data, loading } = useQuery(MYMFUSER, {
    variables: { Filters: { Conditions: [`Id,=,${mfUserId}`] } },
    fetchPolicy: 'cache-first',
    skip: !mfUserId,
  });
  const [transacts, setTransacts] = useState(false);
  const [showsTransactions, setShowsTransactions] = useState(false);

  const action = (text: string, backgroundColor: string, onClick: () => void, disabled = false) => (
    <Button
      text={text}
      onClick={onClick}
      disabled={disabled}
      containerStyle={[styles.button, { backgroundColor }]}
      style={styles.area}
      textStyle={[Fonts.ssmall, Fonts.fw600]}
    />
  );

  return (
    <FundPage title="Folio Details">
      <ScrollView contentContainerStyle={styles.page}>
        {line ? <Details line={line} type={type} /> : <EmptyState message={t('No result found.')} />}
      </ScrollView>
      <FootBar>
        <View style={styles.actions}>
          {/* The order is for this investor, whose CAN has to be known first. */}
          {action('Transact', Colors.secondary, () => setTransacts(true), loading && !data)}
          {action('View Folio Transaction', Colors.primary, () => setShowsTransactions(true))}
        </View>
      </FootBar>

      <BuySheet
        open={transacts}
        setOpen={setTransacts}
        title={line?.MfuScheme?.PrefName ?? DASH}
        text={`${t('Folio')}: ${line?.FolioNo || DASH}`}
        kinds={['Purchase', 'Sip']}
        onChoose={(kind) => nav.navigate('MfPosTransact', orderFor(kind, line, data?.MyMfUser))}
      />
      <FullScreen
        open={showsTransactions}
        close={() => setShowsTransactions(false)}
        title="Transactions"
        color={cards.page.backgroundColor}
      >
        <FolioTransactions transaction={line} Date={params.Date} />
      </FullScreen>
    </FundPage>
  );
}

function Details({ line, type }: { line: FolioLine; type?: string }) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const colorOf = useGainColor();
  return (
    <>
      <View style={[cards.card, cards.padded]}>
        <View style={cards.row}>
          <AmcLogo FundCode={line.MfuScheme?.FundCode} size={45} />
          <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue, Layout.fill]}>
            {schemeName(line.MfuScheme) || DASH}
          </Text>
        </View>
        <View style={[cards.row, styles.tags]}>
          <Pill text={`${t('Folio No')}: ${line.FolioNo || DASH}`} ink={Colors.textLink} />
          {line.MfuCat?.Slug ? <Pill text={t(term(line.MfuCat.Slug))} ink={Colors.darkPink} /> : null}
        </View>
      </View>
      <View style={[cards.card, cards.padded, styles.figures]}>
        {figuresOf(line, type).map(({ label, value, sign }, at) => (
          <Fragment key={label}>
            {at > 0 && <View style={cards.line} />}
            <FactRow
              colon
              label={label}
              value={value}
              valueColor={typeof sign === 'number' ? colorOf(sign) : undefined}
            />
          </Fragment>
        ))}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  page: { gap: 12, padding: 12 },
  tags: { flexWrap: 'wrap' },
  figures: { gap: 8 },
  actions: { flexDirection: 'row', gap: 10 },
  button: { flexGrow: 1, flexShrink: 1, minWidth: 120, borderRadius: 14 },
  area: { minHeight: 48, paddingVertical: 8, paddingHorizontal: 10 },
});
