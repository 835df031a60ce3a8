import { LinearGradient } from 'expo-linear-gradient';
import { useTranslation } from 'react-i18next';
import { Image, StyleSheet, Text, View } from 'react-native';

import { Button } from '@/components/ui/Button';
import { SvgImage } from '@/components/ui/SvgImage';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';

/** The way to the credit cards. */
export function CardOffer() {
  const { t } = useTranslation();
  const nav = useNav();
  const { Colors, Fonts, Images } = useTheme();
  const { card, creditcard } = Images.screens.commonDashboard;
  return (
    <LinearGradient colors={['#FDE7F0', '#FBD0E2']} style={styles.card}>
      <Text style={[Fonts.ssmall, Fonts.textblue]}>{t('Compare and Apply')}</Text>
      <View style={styles.best}>
        <Text style={[Fonts.regular, Fonts.semibold, Fonts.textblue]}>{t('for the Best')}</Text>
        <SvgImage source={creditcard} style={styles.drawing} />
      </View>
      <Button
        text="Explore_More"
        onClick={() => nav.navigate('CreditCardDashboard')}
        containerStyle={[styles.check, { backgroundColor: Colors.altprimary }]}
        style={styles.checkArea}
        textStyle={[Fonts.ssmall, Fonts.fw600]}
      />
      <Image source={card} style={styles.cards} resizeMode="cover" accessible={false} />
    </LinearGradient>
  );
}

const styles = StyleSheet.create({
  card: { marginHorizontal: 16, paddingTop: 18, borderRadius: 22, alignItems: 'center', overflow: 'hidden' },
  best: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  drawing: { width: 46, height: 30 },
  check: { marginTop: 10, borderRadius: 22 },
  checkArea: { paddingVertical: 8, paddingHorizontal: 22 },
  cards: { width: '100%', height: 130, marginTop: 14 },
});
