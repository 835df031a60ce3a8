import Ionicons from '@expo/vector-icons/Ionicons';
import { useMemo, useState, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { PieChart } from '@/components/charts/PieChart';
import { Card } from '@/components/ui/Card';
import { Chips } from '@/components/ui/Chips';
import { Pill } from '@/components/ui/Pill';
import { Press } from '@/components/ui/Press';
import { Sheet } from '@/components/ui/Sheet';
import { useTheme } from '@/theme';
import { term } from '@/translations';
import { amountOf, writeAmount } from '@/utils/amounts';
import { capitalizeFirstLetter } from '@/utils/string';

import { DASH, percentText, schemeName } from '../../shared/figures';
import { layout } from '../../shared/layout';
import { FactRow } from '../../shared/Metrics';
import { calculateCAGR, NOT_AVAILABLE, type NavPoint } from '../../shared/returns';
import { SchemeLine } from '../../shared/SchemeLine';
import type { FundInfo } from '../../shared/schemes/documents';
import { useWorded } from '../../shared/useWorded';
import { fundAge, shortExitLoad } from './overview';

type Scheme = NonNullable<FundInfo['MfuScheme']>;
type Detail = NonNullable<Scheme['FundDetail']>;

export function FundSummaryCard({ scheme }: { scheme: Scheme }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const category = capitalizeFirstLetter(t(term(scheme.FundDetail?.Category)));
  return (
    <Card>
      <SchemeLine FundCode={scheme.FundCode} name={schemeName(scheme)} />
      <View style={layout.row}>
        {category ? <Pill text={category} ink={Colors.altprimary} /> : null}
        {scheme.Rating ? (
          <View accessible accessibilityLabel={`${t('Rating')} ${scheme.Rating}`} style={styles.rating}>
            <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.textblue]}>{scheme.Rating}</Text>
            <Ionicons name="star" size={15} color={Colors.rating} />
          </View>
        ) : null}
      </View>
    </Card>
  );
}

type FigureProps = { label: string; value?: string | null; color?: string; children?: ReactNode };

function Figure({ label, value, color, children }: FigureProps) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  return (
    <View style={styles.figure}>
      <View style={styles.words}>
        <Text style={[Fonts.ssmall, Fonts.fw600, { color: color ?? Colors.textGray800 }]}>
          {value || '-'}
        </Text>
        <Text style={[Fonts.tiny, Fonts.textnumber]}>{t(label)}</Text>
      </View>
      {children}
    </View>
  );
}

export function FundOverview({
  detail,
  plan,
  points,
}: {
  detail: Detail;
  plan: string | null;
  points: NavPoint[];
}) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const [showsTerms, setShowsTerms] = useState(false);
  const growth = useMemo(() => calculateCAGR(points, 1), [points]);
  const newest = points.at(-1)?.Navs;
  const terms = detail.ExitLoad ?? '';
  const exitLoad = shortExitLoad(terms);
  const decimals = Math.round(amountOf(newest) * 1000) % 10 ? 3 : 2;
  return (
    <Card icon="stats-chart-outline" title={t('Fund Overview')}>
      <View style={styles.figures}>
        <Figure
          label="CAGR (1Y)"
          value={growth ? `${growth}%` : DASH}
          color={amountOf(growth) < 0 ? Colors.red : undefined}
        />
        <Figure label="Current Nav" value={writeAmount(newest, { fixed: decimals, missing: DASH })} />
        <Figure label="Fund Age" value={`${fundAge(detail.AllotmentDate) ?? '-'} ${t('Yrs')}`} />
        <Figure label="Expense Ratio" value={detail.AnnualExpense} />
        <Figure label="Sch. Type" value={plan} />
        <Figure label="Sch. Category" value={t(term(detail.Category))} />
        <Figure label="Exit Load" value={exitLoad}>
          {exitLoad !== terms && (
            <Press label={t('Exit Load')} onPress={() => setShowsTerms(true)} style={styles.info}>
              <Ionicons name="information-circle-outline" size={22} color={Colors.primary} />
            </Press>
          )}
        </Figure>
      </View>
      <FactRow label="Risk" value={t(term(capitalizeFirstLetter(detail.RiskometerOnDate))) || '-'} />
      <Sheet open={showsTerms} setOpen={setShowsTerms} label={t('Exit Load')} height="30%">
        <ScrollView contentContainerStyle={styles.terms}>
          <Text role="heading" style={[Fonts.small, Fonts.fw600, Fonts.textblue]}>
            {t('Exit Load')}
          </Text>
          <Text style={[Fonts.ssmall, Fonts.textnumber]}>{terms}</Text>
        </ScrollView>
      </Sheet>
    </Card>
  );
}

export function FundManagement({ detail: { FundManagers, Category, FundName } }: { detail: Detail }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  if (!FundManagers?.length) return null;
  return (
    <Card icon="people-outline" title={t('Fund Management')}>
      {FundManagers.map(({ Name }, at) => (
        <View key={at} style={layout.row}>
          <Ionicons name="person-circle" size={44} color={Colors.shadowlightblue} aria-hidden />
          <View style={styles.manager}>
            <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>{Name}</Text>
            <Text style={[Fonts.tiny, Fonts.textnumber]}>{t(term(Category || 'General'))}</Text>
            {FundName ? <Pill text={FundName} ink={Colors.altprimary} /> : null}
          </View>
        </View>
      ))}
    </Card>
  );
}

const sliceColors = '#4caf50 #2196f3 #ff9800 #9c27b0 #f44336 #00bcd4 #8bc34a #ff5722 #607d8b #cddc39'.split(
  ' ',
);
const tabs = [{ value: 'Top 10 Sector' }, { value: 'Top Holdings' }];

type ShareProps = { name?: string | null; value: number | null; color?: string; sum?: boolean };

function Share({ name, value, color, sum }: ShareProps) {
  const { Fonts } = useTheme();
  return (
    <View accessible style={[layout.row, color ? [styles.marked, { borderColor: color }] : null]}>
      <Text style={[Fonts.ltiny, sum && Fonts.fw600, Fonts.textblue, layout.fill]}>{name}</Text>
      <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.textblue]}>{percentText(value)}</Text>
    </View>
  );
}

function FundSectors({ fund: { MfSectors, Top10AssetsPerc } }: { fund: FundInfo }) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  if (!MfSectors?.length) return null;
  const slices = MfSectors.map(({ IsinDetail, AssetsPerc }, at) => ({
    name: IsinDetail?.Industry || NOT_AVAILABLE,
    value: amountOf(AssetsPerc),
    color: sliceColors[at % sliceColors.length] ?? Colors.primary,
  }));
  return (
    <>
      <PieChart name={t('Top 10 Sector')} data={slices} />
      {slices.map((slice, at) => (
        <Share key={at} {...slice} />
      ))}
      {Top10AssetsPerc !== null && (
        <Share sum name={t('Assets in top 10 Sectors')} value={Top10AssetsPerc} color={Colors.primary} />
      )}
    </>
  );
}

function FundHoldings({ fund: { MfHoldings, TotalAssetsPerc } }: { fund: FundInfo }) {
  const { t } = useTranslation();
  if (!MfHoldings?.length) return null;
  return (
    <>
      {MfHoldings.map(({ IsinDetail, AssetsPerc }, at) => (
        <Share key={at} name={IsinDetail?.InstrumentName} value={AssetsPerc} />
      ))}
      {TotalAssetsPerc !== null && <Share sum name={t('Assets in top 10 Holding')} value={TotalAssetsPerc} />}
    </>
  );
}

export function HoldandSector({ fund }: { fund: FundInfo }) {
  const worded = useWorded();
  const [tab, setTab] = useState('Top 10 Sector');
  if (!fund.MfHoldings?.length && !fund.MfSectors?.length) return null;
  return (
    <Card>
      <Chips role="tab" options={worded(tabs)} value={tab} onChange={setTab} />
      {tab === 'Top Holdings' ? <FundHoldings fund={fund} /> : <FundSectors fund={fund} />}
    </Card>
  );
}

const styles = StyleSheet.create({
  rating: { flexDirection: 'row', alignItems: 'center', gap: 3 },
  figures: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 12 },
  figure: { flexDirection: 'row', width: '50%', paddingRight: 8 },
  words: { flexShrink: 1 },
  info: { alignItems: 'center' },
  terms: { gap: 8, paddingHorizontal: 20 },
  manager: { flex: 1, alignItems: 'flex-start', gap: 2 },
  marked: { paddingRight: 8, borderRightWidth: 5 },
});
