import { LinearGradient } from 'expo-linear-gradient';
import { useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { look } from '@/components/forms/fields/fieldStyles';
import { FormScroll } from '@/components/forms/FormScroll';
import { Card } from '@/components/ui/Card';
import { Chips } from '@/components/ui/Chips';
import { Loaded } from '@/components/ui/Loaded';
import { Page } from '@/components/ui/Page';
import { useKept, whereabouts } from '@/entries/useKept';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';

import { layout } from '../../shared/layout';
import { MetricCell } from '../../shared/Metrics';
import { NavLineChart } from '../../shared/NavLineChart';
import { Picture } from '../../shared/Picture';
import { calculatePeriodReturns, NOT_AVAILABLE, PERIODS, pointsOf, type Period } from '../../shared/returns';
import { GETFUNDINFO } from '../../shared/schemes/documents';
import { SchemeSearch, type PickedScheme } from '../../shared/SchemeSearch';
import { useGainColor } from '../../shared/useGainColor';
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
  const [{ place }, setPlace] = useKept(() => ({ place: 0 }), whereabouts);
  const tab = tabs[place] ?? tabs[0];
  const [scheme, setScheme] = useState<PickedScheme>();
  const read = useRead(GETFUNDINFO, { Input: { MfuSchemes: [{ Id: scheme?.Id }] } }, { skip: !scheme });
  const fund = read.answer?.[0];
  const points = useMemo(() => pointsOf(fund?.MfNav), [fund?.MfNav]);

  return (
    <Page fixed title="NAV Trend">
      <FormScroll contentContainerStyle={[layout.page, styles.end]}>
        <Card>
          <Text style={[Fonts.tiny, Fonts.fw600, look.caption]}>{t('Select Scheme')}</Text>
          <SchemeSearch placeholder="Search scheme…" onSelectScheme={setScheme} />
        </Card>
        <Chips
          even
          options={tabs.map(({ label }, at) => ({ value: at, label: t(label) }))}
          value={place}
          onChange={(at) => setPlace({ place: at })}
        />
        {scheme ? <Loaded block read={read} /> : <Hint text={t(tab.hint)} />}
        {/* Drawn without a fund too, so that a tab keeps its choices while the next scheme loads. */}
        <tab.Content scheme={scheme} fund={fund} points={points} />
      </FormScroll>
    </Page>
  );
}

function Hint({ text }: { text: string }) {
  const { Fonts } = useTheme();
  return (
    <View style={styles.hint}>
      <Picture name="research-hero" style={styles.picture} />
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
        <Card title={t('Period Returns')}>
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
  end: { paddingBottom: 56 },
  hint: { alignItems: 'center', gap: 8, padding: 28 },
  picture: { width: 180, height: 135 },
  panel: { borderRadius: 18 },
  cells: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 12 },
  cell: { width: '25%' },
});
