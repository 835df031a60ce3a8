import Ionicons from '@expo/vector-icons/Ionicons';
import { Fragment, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { ReportViewer } from '@/components/forms/viewers/ReportViewer';
import { Card } from '@/components/ui/Card';
import { Pill } from '@/components/ui/Pill';
import { Press } from '@/components/ui/Press';
import { SmallButton } from '@/components/ui/SmallButton';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import { amountOf } from '@/utils/amounts';
import { formatCurrency } from '@/utils/format';

import { AvatarCircle } from '../../shared/AvatarCircle';
import { fundDate, percentText } from '../../shared/figures';
import { layout } from '../../shared/layout';
import { FactRow } from '../../shared/Metrics';
import { useGainColor } from '../../shared/useGainColor';
import type { GainsReport, GainsSummary, Redemption } from '../documents';
import { Title } from '../Title';
import { categoriesOf, type Category } from './categories';

const notes = [
  "Tax rates per India's post-Budget 2024 capital gains rules",
  'FIFO matching used for redemptions → purchases',
  'Equity LTCG ₹1.25L exemption pro-rated across rows so per-row Tax sums to summary',
  'Informational only — consult a CA for tax filing',
];

type Props = GainsReport & {
  Summary: GainsSummary;
  slab: number;
  expanded: boolean;
  setExpanded: (expanded: boolean) => void;
  onRefresh: () => Promise<void>;
};

/** A report down to the heading of its redemptions. Their rows and the `Notes` are the list's to draw. */
export function Report({
  Summary,
  MfUser,
  PdfUrl,
  Transactions,
  slab,
  expanded,
  setExpanded,
  onRefresh,
}: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const gainColor = useGainColor();
  const [viewing, setViewing] = useState(false);
  const heading = t('Transaction Details ({{rows}} Redemptions)', { rows: Transactions?.length });

  return (
    <>
      <View style={styles.pair}>
        <SummaryTile
          caption="Total Capital Gains"
          amount={Summary.TotalGains}
          color={gainColor(Summary.TotalGains)}
        />
        <SummaryTile
          caption="Total Tax Liability"
          amount={Summary.TotalTax}
          color={Colors.red}
          line="As per applicable tax rates"
        />
      </View>
      {MfUser && (
        <Card style={layout.row}>
          <AvatarCircle name={MfUser.FullName} size={40} />
          <View style={Layout.fill}>
            <Title text={MfUser.FullName ?? ''} />
            <Text style={[Fonts.tiny, Fonts.textnumber]}>{`PAN: ${MfUser.Pan ?? ''}`}</Text>
          </View>
        </Card>
      )}
      <View style={styles.pair}>
        {PdfUrl ? (
          <SmallButton
            beside
            text="View / Download PDF"
            color={Colors.primary}
            onPress={() => setViewing(true)}
          />
        ) : null}
        <SmallButton beside text="Refresh" color={Colors.secondary} onPress={onRefresh} />
      </View>
      {categoriesOf(Summary, slab).map((category) => (
        <CategoryCard key={category.title} {...category} />
      ))}
      {Transactions?.length ? (
        <Card>
          <Press
            label={heading}
            expanded={expanded}
            onPress={() => setExpanded(!expanded)}
            style={[layout.row, styles.spread]}
          >
            <Title text={heading} />
            <Ionicons name={expanded ? 'chevron-up' : 'chevron-down'} size={20} color={Colors.darkshadow} />
          </Press>
        </Card>
      ) : null}
      <ReportViewer
        open={viewing}
        close={() => setViewing(false)}
        title="Capital Gains Report"
        address={PdfUrl ?? ''}
      />
    </>
  );
}

export function Notes() {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  return (
    <View style={styles.notes}>
      <View style={layout.row}>
        <Ionicons name="warning-outline" size={18} color={Colors.darkOrange} />
        <Title text={t('Notes')} />
      </View>
      {notes.map((note) => (
        <Text key={note} style={[Fonts.tiny, Fonts.textnumber]}>{`• ${t(note)}`}</Text>
      ))}
    </View>
  );
}

function SummaryTile({
  caption,
  amount,
  color,
  line,
}: {
  caption: string;
  amount: number | null;
  color: string;
  line?: string;
}) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  return (
    <Card accessible edge={color} style={styles.tile}>
      <Text style={[Fonts.tiny, Fonts.textnumber]}>{t(caption)}</Text>
      <Text numberOfLines={1} adjustsFontSizeToFit style={[Fonts.small, Fonts.bold, { color }]}>
        {formatCurrency(amount)}
      </Text>
      {line ? <Text style={[Fonts.microB, Fonts.shadowblue]}>{t(line)}</Text> : null}
    </Card>
  );
}

function CategoryCard({ title, accent, groups, footnote }: Category) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const inks = { tax: Colors.red, relief: Colors.gain, gain: Colors.textLink };
  return (
    <Card style={styles.category}>
      <View style={[styles.band, { backgroundColor: accent }]}>
        <Text role="heading" style={[Fonts.ssmall, Fonts.fw600, Fonts.white]}>
          {t(title)}
        </Text>
      </View>
      <View style={styles.lines}>
        {groups.map((lines, at) => (
          <Fragment key={at}>
            {at > 0 && <View style={layout.line} />}
            {lines.map(({ label, rate, amount, kind }) => (
              <FactRow
                key={label}
                label={t(label, { rate })}
                value={formatCurrency(amount)}
                valueColor={inks[kind ?? 'gain']}
              />
            ))}
          </Fragment>
        ))}
        {footnote ? <Text style={[Fonts.tiny, Fonts.shadowblue]}>{t(footnote)}</Text> : null}
      </View>
    </Card>
  );
}

export function TxnRow({
  MfScheme,
  IsLongTerm,
  FolioNo,
  TradDt,
  HoldingPeriod,
  CapitalGain,
  TaxableGain,
  TaxRate,
  TaxAmount,
}: Redemption) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const gainColor = useGainColor();
  const facts = [
    `${t('Folio')} ${FolioNo ?? ''}`,
    fundDate(TradDt, 'DD-MMM-YY'),
    `${HoldingPeriod ?? 0} ${t('days')}`,
  ];
  return (
    <Card style={styles.txn}>
      <View style={layout.row}>
        <Text numberOfLines={2} style={[Fonts.ltiny, Fonts.fw600, Fonts.textblue, Layout.fill]}>
          {MfScheme?.SchemeName || MfScheme?.MfuScheme?.PrefName || t('Scheme')}
        </Text>
        <Pill text={IsLongTerm ? 'LTCG' : 'STCG'} ink={IsLongTerm ? Colors.gain : Colors.darkOrange} />
      </View>
      <Text style={[Fonts.tiny, Fonts.shadowblue]}>{facts.join(' · ')}</Text>
      <FactRow
        colon
        label="Capital Gain"
        value={formatCurrency(CapitalGain)}
        valueColor={gainColor(CapitalGain)}
      />
      <FactRow colon label="Taxable Gain" value={formatCurrency(TaxableGain)} />
      <FactRow
        colon
        label={t('Tax @ {{rate}}', { rate: percentText(amountOf(TaxRate)) })}
        value={formatCurrency(TaxAmount)}
        valueColor={Colors.red}
      />
    </Card>
  );
}

const styles = StyleSheet.create({
  pair: { flexDirection: 'row', gap: 10 },
  spread: { justifyContent: 'space-between', marginVertical: -8 },
  tile: { flex: 1, gap: 2, paddingHorizontal: 10, paddingVertical: 12 },
  category: { gap: 0, padding: 0, overflow: 'hidden' },
  band: { paddingHorizontal: 14, paddingVertical: 10 },
  lines: { gap: 12, padding: 14 },
  txn: { gap: 4, marginBottom: 12 },
  notes: {
    gap: 6,
    padding: 14,
    borderWidth: 1,
    borderRadius: 18,
    borderColor: '#fde68a',
    backgroundColor: palette.amber50,
  },
});
