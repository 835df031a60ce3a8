import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { LinearGradient } from 'expo-linear-gradient';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Image } from '@/components/ui/Image';
import { useTheme } from '@/theme';
import { diagonal } from '@/theme/palette';

import { layout } from '../layout';
import { pictures } from '../pictures';
import { compact, type Totals } from './commissions';

const GOLD = '#FFD76A';
const VEIL = 'rgba(255, 255, 255, 0.16)';

/** Without `totals` the figures are still on their way. */
export function Summary({ totals }: { totals?: Totals }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const figures = [
    ['Gross', totals && compact(totals.gross), Colors.white],
    ['TDS', totals && `- ${compact(Math.abs(totals.tds))}`, GOLD],
    ['Plots', totals?.counts.All, Colors.white],
  ] as const;
  return (
    <LinearGradient colors={[Colors.altprimary, '#1B5FC1', '#2493D1']} {...diagonal} style={styles.card}>
      <View style={layout.row}>
        <View aria-hidden style={styles.symbol}>
          <MaterialCommunityIcons name="file-percent-outline" size={22} color={Colors.white} />
          <View style={styles.coin}>
            <Text style={[Fonts.microB, Fonts.bold, Fonts.textblue]}>₹</Text>
          </View>
        </View>
        <View style={layout.fill}>
          <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.white]}>{t('Real Estate Commissions')}</Text>
          <Text style={[Fonts.lmicro, Fonts.fw300, Fonts.white]}>
            {t('Your total plot commission summary')}
          </Text>
        </View>
      </View>
      <View style={layout.row}>
        <View style={layout.fill}>
          <Text style={[Fonts.tiny, Fonts.white]}>{t('Total Net Commission')}</Text>
          <Text style={[Fonts.slarge, Fonts.bold, Fonts.white]}>{totals ? compact(totals.net) : '…'}</Text>
        </View>
        <Image source={pictures.house} contentFit="contain" style={styles.house} accessible={false} />
      </View>
      <View style={styles.figures}>
        {figures.map(([label, value, color], at) => (
          <View key={label} style={[styles.figure, at > 0 && styles.divided]}>
            <Text style={[Fonts.lmicro, Fonts.fw300, Fonts.white]}>{t(label)}</Text>
            <Text style={[Fonts.ssmall, Fonts.fw600, { color }]}>{value ?? '…'}</Text>
          </View>
        ))}
      </View>
    </LinearGradient>
  );
}

const styles = StyleSheet.create({
  card: { marginHorizontal: 16, marginTop: 16, padding: 14, gap: 4, borderRadius: 22 },
  symbol: {
    width: 38,
    height: 38,
    borderRadius: 12,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: VEIL,
  },
  coin: {
    position: 'absolute',
    right: -4,
    bottom: -4,
    width: 16,
    height: 16,
    borderRadius: 8,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: GOLD,
  },
  house: { width: 116, height: 88 },
  figures: {
    flexDirection: 'row',
    paddingVertical: 8,
    borderRadius: 14,
    backgroundColor: 'rgba(8, 31, 69, 0.28)',
  },
  figure: { flex: 1, alignItems: 'center' },
  divided: { borderLeftWidth: 1, borderColor: VEIL },
});
