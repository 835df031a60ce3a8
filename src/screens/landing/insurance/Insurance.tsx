import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Footer } from '@/components/shell/Footer';
import type { FooterItem } from '@/components/shell/footerTabs';
import { Header } from '@/components/shell/Header';
import { BelowFold } from '@/components/ui/BelowFold';
import { FaqUI } from '@/components/ui/FaqUI';
import { Image } from '@/components/ui/Image';
import { Imageurl } from '@/components/ui/Imageurl';
import { useFeatureFlags } from '@/graphql/featureFlags';
import { useNav } from '@/hooks/useNav';
import { scoreRoute } from '@/screens/home/shared/footerMenu';
import { buildConfig } from '@/settings';
import { useTheme } from '@/theme';
import { getImage } from '@/utils/images';
import { useMe } from '@/utils/me';

import { data } from './faq';
import { InsuranceSlides } from './InsuranceSlides';
import { Insure } from './Insure';
import { pictures } from './products';
import { Step } from './Step';

const steps = ['Compare\nPlans', 'Choose\nPolicy', 'Buy\nOnline'];

/** The home of insurance: the ways to each product's wizard, and why to buy here. */
export default function Insurance() {
  const { t, i18n } = useTranslation();
  const nav = useNav();
  const me = useMe();
  const { hideLoan } = useFeatureFlags(me);
  const { bottom } = useSafeAreaInsets();
  const { Colors, Fonts } = useTheme();
  if (!me) return null;

  const menu: FooterItem[] = [
    hideLoan
      ? { label: 'Cards', icon: 'card-outline', screen: 'CreditCardDashboard' }
      : { label: 'Loan', icon: 'cash-outline', screen: 'User' },
    { label: 'Credit Score', icon: 'speedometer-outline', screen: scoreRoute(!!me.CrReport) },
    { label: 'Invest', icon: 'bar-chart-outline', screen: 'Investment' },
  ];

  return (
    <View style={[styles.page, { backgroundColor: Colors.primary }]}>
      <Header props={{ bgColor: Colors.primary, txtColor: Colors.white, iconColor: Colors.white }} />
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
        <View style={styles.greeting}>
          <Image
            source={getImage(pictures, 'insurance-banner.png')}
            style={StyleSheet.absoluteFill}
            accessible={false}
          />
          <Text
            role="heading"
            style={[
              i18n.language === 'ta' ? Fonts.ltiny : Fonts.lsmall,
              Fonts.fw600,
              Fonts.white,
              styles.slogan,
            ]}
          >
            {t('Insurance Header').replace('\n', '')}
          </Text>
        </View>
        <View style={[styles.sheet, { backgroundColor: Colors.white, paddingBottom: bottom + 110 }]}>
          <View style={[styles.line, styles.promise]}>
            <Imageurl path={pictures} name="Vector.png" style={styles.spark} />
            <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue, styles.words]}>
              {t('Quick, easy & Hassle free')}
            </Text>
          </View>
          <Insure />
          <View style={[styles.line, styles.licence, { backgroundColor: Colors.shadowmediumblue }]}>
            <Imageurl path={pictures} name="irdai.png" style={styles.seal} />
            <Text style={[Fonts.tiny, Fonts.fw500, Fonts.textnumber, styles.words]}>
              {t('Licensed by {{licence}}', { licence: buildConfig.insuranceLicence })}
            </Text>
          </View>
          <BelowFold>
            <InsuranceSlides />
            <View style={[styles.steps, { backgroundColor: Colors.primary }]}>
              <Image
                source={getImage(pictures, 'stepBg.png')}
                style={StyleSheet.absoluteFill}
                accessible={false}
              />
              <Text
                role="heading"
                style={[Fonts.regular, Fonts.fw600, Fonts.white, Fonts.center, styles.stepsTitle]}
              >
                {t('Buy Your \nPolicy in ')}
                <Text style={Fonts.textgreen}>{t('3 Simple Steps')}</Text>
              </Text>
              <Step steps={steps} />
            </View>
            <FaqUI data={data.map(({ title, content }) => ({ title: t(title), content: t(content) }))} />
          </BelowFold>
        </View>
      </ScrollView>
      <Footer navigation={nav} activeRoute="Insurance" menuItems={menu} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { flexGrow: 1 },
  greeting: { minHeight: 180, justifyContent: 'center', paddingTop: 8, paddingBottom: 36 },
  slogan: { width: '53%', paddingLeft: 20 },
  // Its round corners lie on the foot of the picture above.
  sheet: { flexGrow: 1, marginTop: -24, borderTopLeftRadius: 28, borderTopRightRadius: 28 },
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    marginHorizontal: 20,
  },
  words: { flexShrink: 1 },
  promise: { marginVertical: 16 },
  spark: { width: 20, height: 20 },
  licence: { marginTop: 4, marginBottom: 20, padding: 10, borderRadius: 14 },
  seal: { width: 32, height: 32 },
  steps: { marginVertical: 24, paddingVertical: 28, gap: 24 },
  stepsTitle: { paddingHorizontal: 16 },
});
