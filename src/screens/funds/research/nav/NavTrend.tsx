import { useQuery } from '@apollo/client/react';
import { LinearGradient } from 'expo-linear-gradient';
import { useMemo, useState, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { look } from '@/components/forms/fields/look';
import { FormScroll } from '@/components/forms/FormScroll';
import { Imageurl } from '@/components/ui/Imageurl';
import { LoadError } from '@/components/ui/LoadError';
import { useTheme } from '@/theme';

import { Card } from '../../shared/blocks';
import { cards, FundPage, MetricCell } from '../../shared/cards';
import { NavLineChart } from '../../shared/NavLineChart';
import { ChoiceChip } from '../../shared/ChoiceChip';
import { calculatePeriodReturns, NOT_AVAILABLE, PERIODS, pointsOf, type Period } from '../../shared/returns';
import { GETFUNDINFO } from '../../shared/schemes/documents';
import { SchemeSearch, type PickedScheme } from '../../shared/SchemeSearch';
import { useGainColor } from '../../shared/useGainColor';
import { Title, Waiting } from '../parts';
import { NavLookup } from './NavLookup';
import { NameCard, type TabProps } from './rows';

const tabs = [
  { label: 'Trend Chart', hint: 'Pick a scheme to see its NAV trend', Content: TrendChart },
  { label: 'NAV Lookup', hint: 'Pick a scheme to look up a NAV', Content: NavLookup },
] as const;

/** One scheme's NAVs: drawn over time, or looked up by date. */
export default function NavTrend() {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const [tab, setTab] = useState<(typeof tabs)[number]>(tabs[0]);
  const [scheme, setScheme] = useState<PickedScheme>();
  const { data, error, refetch } = useQuery(GETFUNDINFO, {
    variables: { Input: { MfuSchemes: [{ Id: scheme?.Id }] } },
    skip: !scheme,
  });
  const fund = data?.FundInfo?.[0];
  const points = useMemo(() => pointsOf(fund?.MfNav), [fund?.MfNav]);

  let instead: ReactNode = null;
  if (!scheme) instead = <Hint text={t(tab.hint)} />;
  else if (error) instead = <LoadError block onRetry={() => refetch().catch(() => {})} />;
  else if (!data) instead = <Waiting />;

  return (
    <FundPage title="NAV Trend">
      <FormScroll contentContainerStyle={cards.content}>
        <View style={[cards.card, styles.picker]}>
          <Text style={[Fonts.tiny, Fonts.fw600, look.caption]}>{t('Select Scheme')}</Text>
          <SchemeSearch placeholder="Search scheme…" onSelectScheme={setScheme} />
        </View>
        <View role="radiogroup" style={styles.tabs}>
          {tabs.map((entry) => (
            <ChoiceChip
              key={entry.label}
              label={t(entry.label)}
              active={entry === tab}
              onPress={() => setTab(entry)}
            />
          ))}
        </View>
        {!fund && instead}
        {/* Drawn without a fund too, so that a tab keeps its choices while the next scheme loads. */}
        <tab.Content scheme={scheme} fund={fund} points={points} />
      </FormScroll>
    </FundPage>
  );
}

function Hint({ text }: { text: string }) {
  const { Fonts } = useTheme();
  return (
    <View style={styles.hint}>
      <Imageurl path="funds" name="research-hero.png" style={styles.picture} />
      <Text style={[Fonts.ssmall, Fonts.fw500, Fonts.textnumber, Fonts.center]}>{text}</Text>
    </View>
  );
}

function TrendChart({ fund, points }: TabProps) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const gainColor = useGainColor();
  const [period, setPeriod] = useState<Period>('1M');
  const results = useMemo(() => (points.length ? calculatePeriodReturns(points) : undefined), [points]);
  if (!fund) return null;

  return (
    <>
      <NameCard fund={fund} line={results && `${t('Latest NAV')}: ₹${results.latestNav}`} />
      <LinearGradient colors={[Colors.altprimary, Colors.textLink]} style={styles.panel}>
        <NavLineChart
          mfNav={fund.MfNav}
          mfNavArr={points}
          results={results}
          selectedPeriod={period}
          onPeriodChange={setPeriod}
        />
      </LinearGradient>
      {results && (
        <Card>
          <Title text={t('Period Returns')} />
          <View style={styles.cells}>
            {PERIODS.slice(1).map((label) => {
              const figure = results.returns[label] ?? NOT_AVAILABLE;
              const [value, color] =
                figure === NOT_AVAILABLE ? [figure, Colors.grey] : [`${figure}%`, gainColor(figure)];
              return (
                <MetricCell
                  key={label}
                  label={label}
                  value={value}
                  valueColor={color}
                  align="center"
                  style={styles.cell}
                />
              );
            })}
          </View>
        </Card>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  picker: { padding: 14 },
  tabs: { flexDirection: 'row', gap: 10 },
  hint: { alignItems: 'center', gap: 8, padding: 28 },
  picture: { width: 180, height: 135 },
  panel: { borderRadius: 18 },
  cells: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 12 },
  cell: { width: '25%' },
});
