import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { BankLogo } from '@/components/ui/BankLogo';
import { Button } from '@/components/ui/Button';
import { Pill } from '@/components/ui/Pill';
import { SvgImage } from '@/components/ui/SvgImage';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';
import { writeAmount } from '@/utils/amounts';

import { feeText, type Offer } from './offers';
import { offerStyles } from './offerStyles';

const gauges = ['excellent', 'good', 'fair'] as const;

type Props = {
  offer: Offer;
  /** The lead that it is for. */
  Id: string;
  /** The kind of loan. */
  type?: string | null;
  /** A lender has agreed already: there is nothing more to apply for. */
  settled?: boolean;
};

/** One lender's offer. */
export function LoanCard({ offer, Id, type, settled }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts, Images, Layout } = useTheme();
  const nav = useNav();
  const { Slug, IntRateMin, ProcFee, Emi, SuccRate } = offer;
  const institution = offer.Product?.Institution ?? undefined;
  const gauge = gauges.find((name) => name === SuccRate?.toLowerCase());
  const value = (text: string) => <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>{text}</Text>;

  return (
    <View style={offerStyles.card}>
      <View style={offerStyles.row}>
        <BankLogo key={institution} name={institution} />
        <View style={Layout.fill}>
          <Text role="heading" style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>
            {Slug}
          </Text>
          <Text style={[Fonts.tiny, Fonts.textnumber]}>{t(type ? `${type} Loan` : 'Loan')}</Text>
        </View>
        <Pill
          text={`${t('Int. Rate')} : ${IntRateMin ?? '—'}%`}
          ink={Colors.altprimary}
          ground={Colors.skyblue}
        />
      </View>
      <View style={[styles.figures, { backgroundColor: Colors.lightblue }]}>
        <Figure caption={t('Proc.fee upto*')}>{value(feeText(ProcFee))}</Figure>
        <View style={[styles.line, { backgroundColor: Colors.primLightDarker }]} />
        <Figure caption={t('Monthly EMI*')}>{value(writeAmount(Emi, { symbol: '₹ ', missing: '—' }))}</Figure>
        <View style={[styles.line, { backgroundColor: Colors.primLightDarker }]} />
        <Figure caption={t(SuccRate ? `${SuccRate} Score` : 'Success Rate')}>
          {gauge ? <SvgImage source={Images[gauge]} style={styles.gauge} /> : !SuccRate && value('—')}
        </Figure>
      </View>
      {!settled && (
        <Button
          text="Apply_for_loan"
          label={`${t('Apply_for_loan')}, ${Slug ?? ''}`}
          onClick={() => nav.navigate('UpdatePersonalDetails', { Id, type: 'Loan', institution })}
          containerStyle={offerStyles.button}
          style={offerStyles.lowButton}
        />
      )}
    </View>
  );
}

function Figure({ caption, children }: { caption: string; children: ReactNode }) {
  const { Fonts } = useTheme();
  return (
    <View style={styles.figure}>
      <View style={styles.value}>{children}</View>
      <Text style={[Fonts.tiny, Fonts.center, Fonts.textnumber]}>{caption}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  figures: { flexDirection: 'row', paddingVertical: 10, borderRadius: 12 },
  figure: { flex: 1, alignItems: 'center', gap: 2, paddingHorizontal: 2 },
  value: { minHeight: 24, justifyContent: 'center' },
  line: { width: 1 },
  gauge: { width: 40, height: 20 },
});
