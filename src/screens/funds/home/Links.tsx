import Ionicons from '@expo/vector-icons/Ionicons';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { Card } from '@/components/ui/Card';
import { Imageurl } from '@/components/ui/Imageurl';
import { Press } from '@/components/ui/Press';
import { Sheet } from '@/components/ui/Sheet';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';
import type { IconName } from '@/theme/icons';
import { palette } from '@/theme/palette';
import { useMe } from '@/utils/me';
import type { Place } from '@/utils/navigation';
import { isRoleGreaterOrEqual } from '@/utils/roles';

import { layout } from '../shared/layout';
import { PICTURES } from './promotions';

type Entry = Place & { title: string; sub?: string; icon: IconName; color: string };
type Menu = { title: string; sub?: string; entries: Entry[] };

const reports: Menu = {
  title: 'Folios P&L',
  entries: [
    {
      title: 'AUM',
      icon: 'pie-chart',
      color: palette.blue600,
      screen: 'MfModal',
      params: { optionId: 'aum', inp: { Hierarchy: 'Users' } },
    },
    {
      title: 'P&L',
      icon: 'trending-up',
      color: palette.gain,
      screen: 'MfModal',
      params: { optionId: 'pl', inp: {} },
    },
    { title: 'Capital Gains', icon: 'receipt', color: palette.amber700, screen: 'MfCapitalGains' },
  ],
};

const research: Menu = {
  title: 'Fund Research',
  entries: [
    { title: 'Compare Funds', icon: 'git-compare', color: palette.blue600, screen: 'MfCompareFunds' },
    { title: 'Lumora Grow', icon: 'sparkles', color: palette.violet600, screen: 'MfGoalPlanner' },
    { title: 'Ze Devevur', icon: 'bookmarks', color: palette.pink700, screen: 'MyLumoras' },
    { title: 'Model Portfolio', icon: 'briefcase', color: palette.amber700, screen: 'ModelPortfolio' },
    { title: 'Download Factsheet', icon: 'download', color: palette.teal700, screen: 'FundFact' },
    { title: 'NAV Trend', icon: 'analytics', color: palette.gain, screen: 'MfNavTrend' },
    { title: 'Calculators', icon: 'calculator', color: '#4338ca', screen: 'Calc' },
  ],
};

const leadKinds = (screen: 'MutualFund' | 'UserMutualFund'): Menu => ({
  title: 'What kind of lead?',
  sub: "Pick one — we'll guide you through the rest.",
  entries: [
    {
      title: 'SIP',
      sub: 'Recurring monthly investment',
      icon: 'repeat',
      color: palette.blue600,
      screen,
      params: { type: 'SIP' },
    },
    {
      title: 'Lumpsum',
      sub: 'One-time investment',
      icon: 'wallet',
      color: palette.gain,
      screen,
      params: { type: 'Lumpsum' },
    },
  ],
});

export function Links({ hasPortfolio }: { hasPortfolio: boolean }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const nav = useNav();
  const isPartner = isRoleGreaterOrEqual(useMe()?.Role, 'POS');
  const [menu, setMenu] = useState<Menu>();
  const title = t(menu?.title ?? '');
  const close = () => setMenu(undefined);
  const choose = (entry: Entry) => {
    close();
    nav.open(entry);
  };
  const tiles = [
    { label: 'Search\nFunds', picture: 'lumpsum-icon.png', onPress: () => nav.navigate('Folios') },
    { label: 'Mf\nTransact', picture: 'sip-icon.png', onPress: () => nav.navigate('MfTransactions') },
    { label: 'Folios\nP&L', picture: 'folio.png', onPress: () => setMenu(reports) },
    { label: 'Fund\nResearch', picture: 'research.png', onPress: () => setMenu(research) },
  ];

  return (
    <View style={styles.grid}>
      {tiles.slice(0, hasPortfolio ? 4 : 2).map(({ label, picture, onPress }) => (
        <Press
          key={label}
          label={t(label).replace('\n', ' ')}
          onPress={onPress}
          style={[layout.row, styles.tile, { backgroundColor: Colors.shadowmediumblue }]}
        >
          <Imageurl path={PICTURES} name={picture} />
          <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.textblue, layout.fill]}>{t(label)}</Text>
        </Press>
      ))}
      <Card
        label={t('Add a Lead')}
        onPress={() => setMenu(leadKinds(isPartner ? 'MutualFund' : 'UserMutualFund'))}
        style={[layout.row, styles.wide]}
      >
        <RoundIcon icon="person-add" color={Colors.altprimary} />
        <View style={layout.fill}>
          <Text style={[Fonts.ssmall, Fonts.bold, Fonts.textblue]}>{t('Add a Lead')}</Text>
          <Text style={[Fonts.tiny, Fonts.textnumber]}>
            {t("Drop the details — we'll process it for you.")}
          </Text>
        </View>
        <Ionicons name="chevron-forward" size={20} color={Colors.shadowlightblue} />
      </Card>
      <Sheet open={Boolean(menu)} setOpen={close} label={title}>
        <Text role="heading" style={[Fonts.small, Fonts.bold, Fonts.textblue, Fonts.center]}>
          {title}
        </Text>
        {menu?.sub ? <Text style={[Fonts.tiny, Fonts.textnumber, Fonts.center]}>{t(menu.sub)}</Text> : null}
        <ScrollView contentContainerStyle={[styles.grid, styles.entries]}>
          {menu?.entries.map((entry) => (
            <LeadTypeCard key={entry.title} {...entry} onPress={() => choose(entry)} />
          ))}
        </ScrollView>
      </Sheet>
    </View>
  );
}

const RoundIcon = ({ icon, color }: Pick<Entry, 'icon' | 'color'>) => (
  <View style={[styles.round, { backgroundColor: `${color}1F` }]}>
    <Ionicons name={icon} size={22} color={color} />
  </View>
);

function LeadTypeCard({ icon, title, sub, color, onPress }: Entry & { onPress: () => void }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  return (
    <Card label={t(title)} onPress={onPress} style={styles.entry}>
      <RoundIcon icon={icon} color={color} />
      <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.center, { color }]}>{t(title)}</Text>
      {sub ? <Text style={[Fonts.tiny, Fonts.textnumber, Fonts.center]}>{t(sub)}</Text> : null}
    </Card>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 10, paddingHorizontal: 14 },
  tile: { flexGrow: 1, width: '45%', padding: 10, borderRadius: 16 },
  wide: { width: '100%' },
  entries: { paddingVertical: 14 },
  entry: { width: '48%', alignItems: 'center', justifyContent: 'flex-start', gap: 6, padding: 12 },
  round: { width: 46, height: 46, borderRadius: 23, alignItems: 'center', justifyContent: 'center' },
});
