import { StyleSheet, View } from 'react-native';

import { Page } from '@/components/ui/Page';
import { useNav } from '@/hooks/useNav';
import { palette } from '@/theme/palette';

import { Hero } from '../shared/Hero';
import { MenuCard, type MenuEntry } from '../shared/MenuCard';

const tools = [
  {
    route: 'MfCompareFunds',
    label: 'Compare Funds',
    description: 'Backtest a single amount across multiple schemes.',
    icon: 'compare',
    color: palette.red500,
  },
  {
    route: 'ModelPortfolio',
    label: 'Model Portfolio',
    description: 'Build a SIP + lumpsum allocation deck.',
    icon: 'chart-areaspline',
    color: palette.secondary,
  },
  {
    route: 'FundFact',
    label: 'Download Factsheet',
    description: 'Pick a scheme and download its factsheet PDF.',
    icon: 'file-multiple',
    color: palette.primary,
  },
  {
    route: 'MfNavTrend',
    label: 'NAV Trend',
    description: 'Chart historical NAV with period returns for any scheme.',
    icon: 'trending-up',
    color: palette.amber500,
  },
] as const satisfies (MenuEntry & { route: string })[];

export default function MfResearch() {
  const nav = useNav();
  return (
    <Page title="Research">
      <Hero
        title="Know the fund first"
        text="Figures and reports to take to your client"
        picture="research-hero"
      />
      <View style={styles.grid}>
        {tools.map(({ route, ...tool }) => (
          <MenuCard key={route} {...tool} onPress={() => nav.navigate(route)} />
        ))}
      </View>
    </Page>
  );
}

const styles = StyleSheet.create({ grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 } });
