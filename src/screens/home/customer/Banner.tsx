import { useTranslation } from 'react-i18next';
import { Image, StyleSheet, Text, View } from 'react-native';

import { GradientBox } from '@/components/ui/GradientBox';
import { Press } from '@/components/ui/Press';
import type { Nav } from '@/hooks/useNav';
import { useTheme } from '@/theme';
import { across, palette } from '@/theme/palette';
import { short } from '@/translations';

/** An invitation to begin a monthly plan. */
export function Banner({ navigation }: { navigation: Pick<Nav, 'navigate'> }) {
  const { t } = useTranslation();
  const { Colors, Fonts, Images } = useTheme();
  const { posp, pink, yellow } = Images.screens.commonDashboard;
  return (
    <GradientBox colors={[palette.altprimary, '#2E6BD6']} {...across} style={styles.bar}>
      <Image source={posp} style={styles.person} resizeMode="contain" accessible={false} />
      <View style={styles.middle}>
        <Image source={pink} style={[styles.curl, styles.high]} accessible={false} />
        <Image source={yellow} style={[styles.curl, styles.low]} accessible={false} />
        <Text allowFontScaling={false} style={[Fonts.ssmall, Fonts.fw500, Fonts.white, styles.text]}>
          {t('Start SIP with')} <Text style={Fonts.bold}>₹</Text>500
        </Text>
      </View>
      <Press
        label={t('Invest Now')}
        onPress={() => navigation.navigate('Investment')}
        style={[styles.button, { backgroundColor: Colors.secondary }]}
      >
        <Text style={[Fonts.tiny, Fonts.semibold, Fonts.textblue]}>{t(short('Invest Now'))}</Text>
      </Press>
    </GradientBox>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 68,
    marginHorizontal: 16,
    marginTop: 18,
    paddingRight: 12,
    borderRadius: 18,
  },
  // The person stands up out of the bar.
  person: { width: 78, height: 86, marginTop: -18, alignSelf: 'flex-end' },
  middle: { flex: 1, justifyContent: 'center' },
  curl: { position: 'absolute', width: 22, height: 22, opacity: 0.9 },
  high: { right: 0, top: -22 },
  low: { left: -4, bottom: -22 },
  text: { lineHeight: 20 },
  button: { paddingHorizontal: 14, borderRadius: 22 },
});
