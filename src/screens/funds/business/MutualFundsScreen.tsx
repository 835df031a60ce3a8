import { LinearGradient } from 'expo-linear-gradient';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { Imageurl } from '@/components/ui/Imageurl';
import { Press } from '@/components/ui/Press';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';
import type { Params } from '@/utils/navigation';

type Tile = { label: string; picture: string; route: string; params?: Params; text?: string };

const rows: Tile[][] = [
  [
    { label: 'Dashboard', picture: 'dashboard', route: 'MfDashboard' },
    {
      label: 'AUM',
      picture: 'aum',
      route: 'MfModal',
      params: { optionId: 'aum', inp: { Hierarchy: 'Users' } },
    },
    { label: 'P&L', picture: 'profit', route: 'MfModal', params: { optionId: 'pl', inp: {} } },
    { label: 'Capital Gains', picture: 'gains', route: 'MfCapitalGains' },
  ],
  [
    {
      label: 'Research',
      text: 'Compare funds and follow their NAV',
      picture: 'research',
      route: 'MfResearch',
    },
    {
      label: 'CAN',
      text: 'Register, check or import',
      picture: 'can',
      route: 'MfContent',
      params: { activeButton: 'Can' },
    },
  ],
];

/** The way into the fund business. */
export default function MutualFundsScreen() {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  return (
    <View style={[Layout.fill, { backgroundColor: Colors.white }]}>
      <ScreenHeader headerName="MutualFunds" />
      <ScrollView contentContainerStyle={styles.page}>
        <LinearGradient
          colors={[Colors.primary, Colors.altprimary]}
          start={{ x: 0, y: 0 }}
          end={{ x: 1, y: 1 }}
          style={styles.hero}
        >
          <View style={styles.words}>
            <Text style={[Fonts.lsmall, Fonts.bold, Fonts.white]}>{t('Your fund desk')}</Text>
            <Text style={[Fonts.tiny, Fonts.white]}>{t('Every investor, folio and SIP in one place')}</Text>
          </View>
          <Imageurl path="dashboard/mutualfund" name="mf-header.png" style={styles.scene} />
        </LinearGradient>
        <MfHeader />
      </ScrollView>
    </View>
  );
}

function MfHeader() {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const nav = useNav();
  const card = { borderColor: Colors.shadowmediumblue, backgroundColor: Colors.mediumshadow };
  return rows.map((tiles) => (
    <View key={tiles[0]?.label} style={styles.row}>
      {tiles.map(({ label, text, picture, route, params }) => (
        <Press
          key={label}
          label={t(label)}
          onPress={() => nav.push(route, params)}
          style={[styles.tile, card, Boolean(text) && styles.wide]}
        >
          <Imageurl path="funds" name={`${picture}.png`} style={text ? styles.large : styles.small} />
          <Text
            style={[
              text ? Fonts.ssmall : Fonts.microB,
              Fonts.fw600,
              Fonts.textblue,
              Fonts.center,
              !text && Fonts.lmicro,
            ]}
          >
            {t(label)}
          </Text>
          {text ? <Text style={[Fonts.tiny, Fonts.textnumber, Fonts.center]}>{t(text)}</Text> : null}
        </Press>
      ))}
    </View>
  ));
}

const styles = StyleSheet.create({
  page: { gap: 12, padding: 12 },
  hero: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 140,
    paddingLeft: 18,
    paddingRight: 6,
    borderRadius: 20,
    marginBottom: 4,
  },
  words: { flex: 1, gap: 4, paddingVertical: 16 },
  scene: { width: 150, height: 112 },
  row: { flexDirection: 'row', gap: 6 },
  tile: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'flex-start',
    gap: 6,
    paddingVertical: 14,
    paddingHorizontal: 2,
    borderWidth: 1,
    borderRadius: 16,
  },
  wide: { paddingHorizontal: 12, paddingVertical: 18 },
  small: { width: 48, height: 48 },
  large: { width: 72, height: 72 },
});
