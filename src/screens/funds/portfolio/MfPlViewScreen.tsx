import { Fragment, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { FullScreen } from '@/components/forms/viewers/FullScreen';
import { AmcLogo } from '@/components/ui/AmcLogo';
import { Card } from '@/components/ui/Card';
import { EmptyState } from '@/components/ui/EmptyState';
import { Page } from '@/components/ui/Page';
import { Pill } from '@/components/ui/Pill';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { useNav } from '@/hooks/useNav';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { term } from '@/translations';
import type { ScreenProps } from '@/utils/navigation';

import { MYMFUSER } from '../shared/accounts/documents';
import { DASH, schemeName } from '../shared/figures';
import type { FolioLine } from '../shared/folios/documents';
import { layout } from '../shared/layout';
import { FactRow } from '../shared/Metrics';
import { BuySheet } from '../shared/orders/BuySheet';
import { useGainColor } from '../shared/useGainColor';
import { FolioTransactions } from './FolioTransactions';
import { figuresOf, orderFor } from './lines';

/** One folio line as its list had it, with the ways to its transactions and to buying more. */
export default function MfPlViewScreen({ route: { params } }: ScreenProps<'MfPlView'>) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const nav = useNav();
  const { transaction: line, type, mfUserId } = params;
  const investor = useRead(
    MYMFUSER,
    { Filters: { Conditions: [`Id,=,${mfUserId}`] } },
    { fetchPolicy: 'cache-first', skip: !mfUserId },
  );
  const [transacts, setTransacts] = useState(false);
  const [showsTransactions, setShowsTransactions] = useState(false);

  return (
    <Page
      title="Folio Details"
      foot={
        <ScreenFoot bar pair>
          {/* The order is for this investor, whose CAN has to be known first. */}
          <WideButton
            paired
            text="Transact"
            onClick={() => setTransacts(true)}
            disabled={investor.state === 'loading'}
          />
          <WideButton
            paired
            text="View Folio Transaction"
            color={Colors.primary}
            containerStyle={styles.wide}
            onClick={() => setShowsTransactions(true)}
          />
        </ScreenFoot>
      }
    >
      {line ? <Details line={line} type={type} /> : <EmptyState message={t('No result found.')} />}
      <BuySheet
        open={transacts}
        setOpen={setTransacts}
        title={line?.MfuScheme?.PrefName ?? DASH}
        text={`${t('Folio')}: ${line?.FolioNo || DASH}`}
        kinds={['Purchase', 'Sip']}
        onChoose={(kind) => nav.navigate('MfPosTransact', orderFor(kind, line, investor.answer))}
      />
      <FullScreen
        open={showsTransactions}
        close={() => setShowsTransactions(false)}
        title="Transactions"
        color={Colors.shadowmediumblue}
      >
        <FolioTransactions transaction={line} Date={params.Date} />
      </FullScreen>
    </Page>
  );
}

function Details({ line, type }: { line: FolioLine; type?: string }) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const colorOf = useGainColor();
  return (
    <>
      <Card>
        <View style={layout.row}>
          <AmcLogo FundCode={line.MfuScheme?.FundCode} size={45} />
          <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue, Layout.fill]}>
            {schemeName(line.MfuScheme) || DASH}
          </Text>
        </View>
        <View style={[layout.row, styles.tags]}>
          <Pill text={`${t('Folio No')}: ${line.FolioNo || DASH}`} ink={Colors.textLink} />
          {line.MfuCat?.Slug ? <Pill text={t(term(line.MfuCat.Slug))} ink={Colors.darkPink} /> : null}
        </View>
      </Card>
      <Card style={styles.figures}>
        {figuresOf(line, type).map(({ label, value, sign }, at) => (
          <Fragment key={label}>
            {at > 0 && <View style={layout.line} />}
            <FactRow
              colon
              label={label}
              value={value}
              valueColor={sign === undefined ? undefined : colorOf(sign)}
            />
          </Fragment>
        ))}
      </Card>
    </>
  );
}

const styles = StyleSheet.create({
  wide: { flex: 5 },
  tags: { flexWrap: 'wrap' },
  figures: { gap: 8 },
});
