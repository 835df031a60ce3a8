import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Page } from '@/components/ui/Page';
import { Press } from '@/components/ui/Press';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';
import type { Place } from '@/utils/navigation';

import { Hero } from '../shared/Hero';
import { Picture, type PictureName } from '../shared/Picture';

type Tile = Place & {
  label: string;
  picture: PictureName;
  text?: string;
  roomy?: boolean;
};

const rows: Tile[][] = [
  [
    { label: 'Dashboard', picture: 'dashboard', screen: 'MfDashboard', roomy: true },
    {
      label: 'AUM',
      picture: 'aum',
      screen: 'MfModal',
      params: { optionId: 'aum', inp: { Hierarchy: 'Users' } },
    },
    { label: 'P&L', picture: 'profit', screen: 'MfModal', params: { optionId: 'pl', inp: {} } },
    { label: 'Capital Gains', picture: 'gains', screen: 'MfCapitalGains' },
  ],
  [
    {
      label: 'Research',
      text: 'Compare funds and follow their NAV',
      picture: 'research',
      screen: 'MfResearch',
    },
    {
      label: 'CAN',
      text: 'Register, check or import',
      picture: 'can',
      screen: 'MfContent',
      params: { activeButton: 'Can' },
    },
  ],
];

/** The way into the fund business. */
export default function MutualFundsScreen() {
  return (
    <Page title="MutualFunds">
      <Hero title="Your fund desk" text="Every investor, folio and SIP in one place" picture="desk-hero" />
      <MfHeader />
    </Page>
  );
}

function MfHeader() {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const nav = useNav();
  const card = { borderColor: Colors.shadowmediumblue, backgroundColor: Colors.mediumshadow };
  return rows.map((tiles) => (
    <View key={tiles[0]?.label} style={styles.row}>
      {tiles.map(({ label, text, picture, roomy, ...place }) => (
        <Press
          key={label}
          label={t(label)}
          onPress={() => nav.open(place)}
          style={[styles.tile, card, Boolean(text) && styles.wide, roomy && styles.roomy]}
        >
          <Picture name={picture} style={text ? styles.large : styles.small} />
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
  /** For a word that a quarter of a small phone cannot hold. */
  roomy: { flex: 1.25 },
  wide: { paddingHorizontal: 12, paddingVertical: 18 },
  small: { width: 48, height: 48 },
  large: { width: 72, height: 72 },
});
