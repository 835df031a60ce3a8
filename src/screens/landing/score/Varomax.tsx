import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { LinearGradient } from 'expo-linear-gradient';
import { useTranslation } from 'react-i18next';
import { Image, ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Button } from '@/components/ui/Button';
import { Imageurl } from '@/components/ui/Imageurl';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';
import { shadows } from '@/theme/palette';

import { Banner } from './Banner';
import { Heading } from './Heading';

const benefits = [
  ['server-security', 'Get customized \nloan offers'],
  ['headphones', '100% Reliable\nand Safe'],
  ['table-edit', 'Get detailed\nCredit Report'],
] as const;

const factors = [
  ['Paymen\nHistory', 'pay-history.png'],
  ['Age of\nthe credit', 'creditage.png'],
  ['Credit\nUtilization', 'card-utilse.png'],
  ['Total\nAccounts', 'bank-acc.png'],
  ['Credit\nEnquiries', 'enquiry.png'],
] as const;

/** Invites a user without a credit report to ask for one. */
export default function Varomax() {
  const { t } = useTranslation();
  const nav = useNav();
  const { bottom } = useSafeAreaInsets();
  const { Colors, Fonts, Images } = useTheme();
  const { scoreExperian, scoreEquifax, scoreUnion } = Images.screens.user;
  const bureaus = Object.entries({ Experian: scoreExperian, Equifax: scoreEquifax, Union: scoreUnion });
  const title = [Fonts.lsmall, Fonts.fw600, Fonts.textblue, Fonts.center, styles.inset];

  return (
    <View style={[styles.page, { backgroundColor: Colors.primary }]}>
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
        <Heading />
        <View style={[styles.sheet, { backgroundColor: Colors.lightshadow }]}>
          <Text role="heading" style={title}>
            {t('Get your\nCredit Score for')}{' '}
            {/* The theme's lime cannot be read on white, so it is the ground. */}
            <Text style={{ backgroundColor: Colors.secondary }}>{`\u00A0${t('FREE!')}\u00A0`}</Text>
          </Text>
          <View style={styles.benefits}>
            {benefits.map(([icon, text], index) => (
              <View
                key={icon}
                style={[styles.benefit, index > 0 && styles.ruled, { borderColor: Colors.mediumblue }]}
              >
                <MaterialCommunityIcons name={icon} size={28} color={Colors.primary} />
                <Text style={[Fonts.tiny, Fonts.fw500, Fonts.textblue, Fonts.center]}>{t(text)}</Text>
              </View>
            ))}
          </View>
          <View style={[styles.powered, { backgroundColor: Colors.white }]}>
            <Text style={[Fonts.tiny, Fonts.textnumber, Fonts.center]}>{t('Powered By')}</Text>
            <View style={styles.bureaus}>
              {bureaus.map(([name, logo]) => (
                <Image key={name} source={logo} style={styles.logo} resizeMode="contain" alt={name} />
              ))}
            </View>
          </View>
          <Text role="heading" style={title}>
            {t('Key Factors Affecting \nYour Credit Score')}
          </Text>
          <ScrollView
            horizontal
            showsHorizontalScrollIndicator={false}
            style={styles.scroller}
            contentContainerStyle={styles.factors}
          >
            {factors.map(([label, img]) => (
              <LinearGradient key={img} colors={[Colors.white, Colors.skyblue]} style={styles.factor}>
                <Imageurl path="credit-score" name={img} style={styles.picture} />
                <Text style={[Fonts.tiny, Fonts.fw500, Fonts.textblue, Fonts.center]}>{t(label)}</Text>
              </LinearGradient>
            ))}
          </ScrollView>
          <Banner />
        </View>
      </ScrollView>
      <View style={[styles.bar, { backgroundColor: Colors.white, paddingBottom: bottom || 16 }]}>
        <Button
          text="View My Credit Score"
          onClick={() => nav.navigate('ApplyForCreditScore', { success: 'true' })}
          containerStyle={styles.button}
        />
        <Text style={[Fonts.tiny, Fonts.textnumber, Fonts.center]}>
          {t('*No impact on your actual score!')}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { flexGrow: 1 },
  sheet: { flexGrow: 1, gap: 20, paddingVertical: 22, borderTopLeftRadius: 28, borderTopRightRadius: 28 },
  inset: { paddingHorizontal: 16 },
  benefits: { flexDirection: 'row', paddingHorizontal: 8 },
  benefit: { flex: 1, alignItems: 'center', gap: 6, paddingHorizontal: 4 },
  ruled: { borderLeftWidth: 1 },
  powered: { gap: 4, marginHorizontal: 16, padding: 10, borderRadius: 16 },
  bureaus: { flexDirection: 'row', justifyContent: 'space-evenly' },
  logo: { width: 96, height: 36 },
  scroller: { flexGrow: 0 },
  factors: { gap: 10, paddingHorizontal: 16 },
  factor: { minWidth: 96, alignItems: 'center', gap: 6, padding: 12, borderRadius: 16 },
  picture: { width: 50, height: 50 },
  bar: { gap: 6, paddingTop: 12, paddingHorizontal: 16, boxShadow: shadows.foot },
  button: { borderRadius: 14 },
});
