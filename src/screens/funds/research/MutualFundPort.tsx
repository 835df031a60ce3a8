import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Card, cardStyle } from '@/components/ui/Card';
import { Page } from '@/components/ui/Page';
import { useTheme } from '@/theme';

import { layout } from '../shared/layout';

const names = [
  'Himagiri bluechip fund-growth-demat-physical',
  'Tamarai flexi cap fund-growth-demat-physical',
  'Kaveri small cap fund-growth-demat-physical',
  'Banyan tax saver fund-growth-demat-physical',
];
const figures = { 'Total Units': '192.02', '1 Mon (Abs.Rtn)': '27.58%', 'Cur.Value': '34,243.00' };

/** A sample of how a portfolio reads, for banners to link to. Its figures are nobody's. */
export default function MutualFundPort() {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  return (
    <Page title="Live MF Portfolio">
      {names.map((name) => (
        <Card key={name} style={styles.card}>
          <View style={layout.row}>
            <Text style={[Fonts.ssmall, Fonts.bold, Fonts.textblue, Layout.fill]}>{name}</Text>
            <Ionicons name="ellipsis-vertical" size={18} color={Colors.shadow} aria-hidden />
          </View>
          <View style={[styles.band, { backgroundColor: Colors.skyblue }]}>
            <Text style={[Fonts.tiny, Fonts.textnumber]}>{`${t('Folio No')} : 104857362`}</Text>
            <Text style={[Fonts.tiny, Fonts.textnumber]}>{`${t('Lat.Nav')} : 150.68`}</Text>
          </View>
          <View style={Layout.row}>
            {Object.entries(figures).map(([caption, figure], at) => (
              <View
                key={caption}
                style={[Layout.fill, at > 0 && styles.divided, { borderColor: Colors.dot }]}
              >
                <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue, Fonts.center]}>{figure}</Text>
                <Text style={[Fonts.microB, Fonts.textnumber, Fonts.center]}>{t(caption)}</Text>
              </View>
            ))}
          </View>
          <View aria-hidden style={[cardStyle, styles.chevron]}>
            <Ionicons name="chevron-down" size={16} color={Colors.primary} />
          </View>
        </Card>
      ))}
    </Page>
  );
}

const styles = StyleSheet.create({
  card: { marginBottom: 12, paddingBottom: 22 },
  band: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    padding: 8,
    borderRadius: 10,
  },
  divided: { borderLeftWidth: 1, borderStyle: 'dashed' },
  chevron: { position: 'absolute', bottom: -14, alignSelf: 'center', padding: 6 },
});
