import { ScrollView, StyleSheet, View } from 'react-native';

import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { ToolTile } from '@/components/ui/ToolTile';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';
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
  const { Colors, Gutters, Layout } = useTheme();
  const nav = useNav();
  return (
    <View style={[Layout.fill, { backgroundColor: Colors.lightblue }]}>
      <ScreenHeader headerName="Ledger & Taxes" home={false} />
      <ScrollView contentContainerStyle={[styles.grid, Gutters.defHPadding]}>
        {tiles.map(({ route, ...tile }) => (
          <ToolTile key={route} {...tile} onPress={() => nav.navigate(route)} />
        ))}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  grid: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    rowGap: 12,
    paddingVertical: 20,
  },
});
