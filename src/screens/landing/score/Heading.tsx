import { useTranslation } from 'react-i18next';
import { Image, StyleSheet, Text, View } from 'react-native';

import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { useTheme } from '@/theme';

/** The top of the credit-score page. */
export function Heading() {
  const { t } = useTranslation();
  const { Fonts, Images } = useTheme();
  const { circlebg, creditCoin, creditperson } = Images.screens.user;
  return (
    <View>
      <Image source={circlebg} style={styles.ground} accessible={false} />
      <ScreenHeader Color="transparent" />
      <View style={styles.row}>
        <View style={styles.words}>
          <Text role="heading" style={[Fonts.regular, Fonts.bold, { color: '#FFF27A' }]}>
            {t('Free credit score')}
          </Text>
          <Text style={[Fonts.ssmall, Fonts.fw500, Fonts.white]}>{t('unlocks exclusive offers!')}</Text>
          <Image source={creditCoin} style={styles.coins} resizeMode="contain" accessible={false} />
        </View>
        <Image source={creditperson} style={styles.person} resizeMode="contain" accessible={false} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  ground: { position: 'absolute', width: '100%', height: '100%' },
  row: { flexDirection: 'row', alignItems: 'flex-end', paddingLeft: 20, marginTop: -8 },
  words: { flex: 1, paddingBottom: 8 },
  coins: { width: 96, height: 70, marginTop: 6 },
  person: { width: '46%', height: 156 },
});
