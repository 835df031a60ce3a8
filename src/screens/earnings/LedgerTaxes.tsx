import { StyleSheet } from 'react-native';

import { Page } from '@/components/ui/Page';
import { ToolTile } from '@/components/ui/ToolTile';
import { useNav } from '@/hooks/useNav';
import { palette } from '@/theme/palette';

const tiles = [
  {
    label: 'Mutual Funds',
    text: 'Loyalty points & MF commission ledger',
    iconName: 'trending-up',
    colors: [palette.primary, '#3F40BA'],
    route: 'MfLoyaltyPoints',
  },
  {
    label: 'Life Insurance',
    text: 'Loyalty points & life commission ledger',
    iconName: 'heart',
    colors: ['#E5567A', '#F0819B'],
    route: 'LifeLoyaltyPoints',
  },
  {
    label: 'TDS Forms',
    text: 'View & download your Form 16A certificates',
    iconName: 'document-text',
    colors: ['#0d8a4f', palette.leaf],
    route: 'PosTdsForms',
  },
] as const;

export default function LedgerTaxes() {
  const nav = useNav();
  return (
    <Page title="Ledger & Taxes" header={{ home: false }} style={styles.grid}>
      {tiles.map(({ route, ...tile }) => (
        <ToolTile key={route} {...tile} onPress={() => nav.navigate(route)} />
      ))}
    </Page>
  );
}

const styles = StyleSheet.create({
  grid: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    columnGap: 0,
  },
});
