import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Card } from '@/components/ui/Card';
import { Page } from '@/components/ui/Page';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';
import type { MaterialIconName } from '@/theme/icons';
import { useMe } from '@/utils/me';
import type { Place } from '@/utils/navigation';
import { isRoleGreaterOrEqual } from '@/utils/roles';

type Tile = Place & { label: string; icon: MaterialIconName; from?: string };

function tilesFor(role: string | undefined): Tile[] {
  const buying = isRoleGreaterOrEqual(role, 'POS') ? 'MfPosTransact' : 'Folios';
  const tiles: Tile[] = [
    { label: 'SIP', icon: 'calendar-month', screen: buying, params: { txnType: 'Sip' } },
    { label: 'One-Time Purchase', icon: 'cash', screen: buying, params: { txnType: 'Purchase' } },
    { label: 'Switch', icon: 'swap-horizontal', screen: 'MfSwitchStp', params: { type: 'Switch' } },
    { label: 'STP', icon: 'calendar-sync', screen: 'MfSwitchStp', params: { type: 'Stp' } },
    { label: 'SWP', icon: 'cash-sync', screen: 'MfRedeemSwp', params: { type: 'Swp' } },
    {
      label: 'Redemption',
      icon: 'cash-minus',
      screen: 'MfRedeemSwp',
      params: { type: 'Redeem' },
      from: 'MfAdmin',
    },
    { label: 'SIP Cancellation', icon: 'cancel', screen: 'MfCancellation', from: 'MfAdmin' },
    { label: 'Mandate Registration', icon: 'credit-card-check', screen: 'MfPayeezzReg' },
  ];
  return tiles.filter(({ from }) => !from || isRoleGreaterOrEqual(role, from));
}

/** A tile for each kind of order. */
export default function MfTransactions() {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const nav = useNav();
  const tints = [
    Colors.altprimary,
    Colors.gain,
    Colors.darkPink,
    Colors.textLink,
    Colors.darkOrange,
    Colors.pink,
  ];
  return (
    <Page title="MF Transact" style={styles.grid}>
      {tilesFor(useMe()?.Role).map(({ label, icon, ...place }, at) => {
        const color = tints[at % tints.length];
        return (
          <Card key={label} label={t(label)} onPress={() => nav.open(place)} style={styles.tile}>
            <View style={[styles.square, { backgroundColor: `${color}1A` }]}>
              <MaterialCommunityIcons name={icon} size={30} color={color} />
            </View>
            <Text numberOfLines={2} style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue, Fonts.center]}>
              {t(label)}
            </Text>
          </Card>
        );
      })}
    </Page>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: 0 },
  tile: {
    width: '48.3%',
    minHeight: 128,
    alignItems: 'center',
    justifyContent: 'flex-start',
    paddingHorizontal: 10,
    paddingTop: 16,
  },
  square: { width: 56, height: 56, alignItems: 'center', justifyContent: 'center', borderRadius: 16 },
});
