import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Card } from '@/components/ui/Card';
import { Notice } from '@/components/ui/Notice';
import { Pill } from '@/components/ui/Pill';
import { Press } from '@/components/ui/Press';
import { Spinner } from '@/components/ui/Spinner';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import { term } from '@/translations';

import { percentText, schemeName } from '../../shared/figures';
import { layout } from '../../shared/layout';
import { MetricGrid } from '../../shared/Metrics';
import { useGainColor } from '../../shared/useGainColor';
import type { Allocation, Basket, Replay } from '../documents';
import { RISK_COLORS, rupees, wholePercent } from '../figures';
import { goalStyles } from '../goalStyles';

const [green, , amber, red] = RISK_COLORS;
const tierColors: Record<string, string> = { Low: green, High: red };
const categoryColors: Record<string, string> = {
  Cash: '#3730a3',
  Debt: '#155e75',
  Hybrid: palette.amber800,
  Equity: '#7f1d1d',
};

/** The period of past returns on which the plan rests. */
type Column = { column?: string | null };

export function BasketCard({
  basket,
  isPick,
  column,
  children,
}: Column & { basket: Basket; isPick: boolean; children: ReactNode }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const funds = basket.Allocations ?? [];
  const tier = basket.RiskTier ?? '';
  return (
    <Card
      role="group"
      accessibilityLabel={basket.Name}
      style={[
        styles.card,
        { borderColor: isPick ? Colors.primary : Colors.white },
        !basket.Enabled && styles.faded,
      ]}
    >
      <View style={goalStyles.spread}>
        <View style={[layout.fill, styles.wrapping]}>
          <Pill text={t(term(tier))} ink={tierColors[tier] ?? amber} />
          <Text role="heading" style={[Fonts.small, Fonts.bold, Fonts.textblue]}>
            {t(term(basket.Name))}
          </Text>
          {isPick && <Pill text={t('🧬 DNA Pick')} ink={Colors.altprimary} />}
        </View>
        <Text
          style={[Fonts.tiny, Fonts.fw600, Fonts.textnumber]}
        >{`${t('Match')}: ${wholePercent(basket.ConfidencePct)}`}</Text>
      </View>
      <View style={goalStyles.spread}>
        <Text style={[Fonts.ltiny, Fonts.textnumber, layout.fill]}>
          {`${t('Historical return')}: `}
          <Text style={[Fonts.bold, Fonts.textblue]}>{percentText(basket.ExpectedReturnPct)}</Text>
        </Text>
        <Text style={[Fonts.ltiny, Fonts.textnumber]}>{`${t('Funds')}: ${funds.length}`}</Text>
      </View>
      {funds.map((fund, at) => (
        <FundRow key={fund.MfuScheme?.Id ?? at} fund={fund} column={column} />
      ))}
      {children}
    </Card>
  );
}

function FundRow({ fund, column }: Column & { fund: Allocation }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const nav = useNav();
  const gainColor = useGainColor();
  const { MfuScheme: scheme, CategorySlug: category } = fund;
  return (
    <Press
      label={`${schemeName(scheme)}, ${wholePercent(fund.WeightPct)}, ${rupees(fund.Amount)}`}
      onPress={() => scheme && nav.push('Fund', { fundId: scheme.Id })}
      style={[goalStyles.inset, styles.tight, { backgroundColor: Colors.shadowmediumblue }]}
    >
      <Text numberOfLines={1} style={[Fonts.ltiny, Fonts.fw600, Fonts.textblue]}>
        {scheme?.PrefName} <Text style={[Fonts.fw300, Fonts.textshadow]}>{scheme?.SufName}</Text>
      </Text>
      <View style={goalStyles.spread}>
        {category ? (
          <Pill text={t(term(category))} ink={categoryColors[category] ?? palette.slate500} />
        ) : null}
        <Text
          style={[Fonts.ltiny, Fonts.fw600, Fonts.textblue, layout.fill]}
        >{`${wholePercent(fund.WeightPct)} · ${rupees(fund.Amount)}`}</Text>
        <Text style={[Fonts.ltiny, Fonts.bold, { color: gainColor(fund.HistoricalReturn) }]}>
          {percentText(fund.HistoricalReturn)}
        </Text>
      </View>
      <View style={goalStyles.spread}>
        {(['1Y', '3Y', '5Y'] as const).map((period) => (
          <Text
            key={period}
            style={[Fonts.tiny, column?.startsWith(period) ? [Fonts.bold, Fonts.link] : Fonts.textnumber]}
          >
            {`${period}: ${percentText(fund[`Return${period}`] ?? 0)}`}
          </Text>
        ))}
      </View>
      <Text style={[Fonts.microB, Fonts.textshadow]}>{t('Tap for fund details')}</Text>
    </Press>
  );
}

const rateText = (fraction: number | null) => percentText((fraction ?? 0) * 100);

/** How the basket would have fared, had the plan begun one horizon ago. */
export function ReplayPanel({ replay, asking }: { replay?: Replay; asking: boolean }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const gainColor = useGainColor();
  const small = [Fonts.tiny, Fonts.textnumber];
  if (!replay) {
    return asking ? (
      <View style={layout.row}>
        <Spinner small />
        <Text style={small}>{t('Replaying through NAV history…')}</Text>
      </View>
    ) : null;
  }
  const figures = [
    { label: 'Invested', value: rupees(replay.TotalInvested) },
    { label: 'Corpus today', value: rupees(replay.FinalCorpus), valueColor: Colors.textLink },
    { label: 'XIRR', value: rateText(replay.Xirr) },
    {
      label: 'Abs. return',
      value: percentText(replay.AbsoluteReturnPct),
      valueColor: gainColor(replay.AbsoluteReturnPct),
    },
  ];
  return (
    <View style={[goalStyles.inset, { backgroundColor: Colors.secLight }]}>
      <MetricGrid metrics={figures} />
      {replay.Warnings?.map((warning) => (
        <Notice key={warning} tone="warning">
          {warning}
        </Notice>
      ))}
      {replay.Legs?.map((leg) => (
        <View key={leg.PlanName} style={styles.tight}>
          <View style={layout.line} />
          <Text numberOfLines={2} style={[Fonts.tiny, Fonts.fw600, Fonts.textblue]}>
            {leg.PlanName}
          </Text>
          {leg.Note ? <Text style={small}>{`* ${leg.Note}`}</Text> : null}
          <View style={goalStyles.spread}>
            <Text style={small}>{`${t('Inv')} ${rupees(leg.TotalInvested)}`}</Text>
            <Text style={[Fonts.tiny, Fonts.fw600, Fonts.textblue]}>{rupees(leg.FinalCorpus)}</Text>
            <Text style={[Fonts.tiny, Fonts.fw600, { color: gainColor(leg.Xirr) }]}>
              {rateText(leg.Xirr)}
            </Text>
          </View>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { borderWidth: 2 },
  faded: { opacity: 0.5 },
  wrapping: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 6 },
  tight: { gap: 3 },
});
