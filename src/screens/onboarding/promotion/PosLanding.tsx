import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { Imageurl } from '@/components/ui/Imageurl';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';
import { DefaultVariables } from '@/theme/variables';

const folder = 'pos/dashboard';
const { c1, c6, c9 } = DefaultVariables.TouchableColors;

const steps = [
  'Fill your personal\ndetails & Upload KYC',
  'Start learning with\nour short course',
  'Clear and pass\nthe Certification test',
];
const stressed = /(Upload KYC|Start learning|Certification test)/;

const reasons = [
  'Industry-best commission',
  '100% digital onboarding',
  'Access to financial products',
  'Full transparency on earnings',
  'You grow as we grow',
];

const benefits = [
  { label: 'Timely\nPayouts', picture: 'payout.png', tint: c1.c },
  { label: 'No\nPaperwork', picture: 'paper.png', tint: c6.c },
  { label: 'Dedicated\nSupport', picture: 'support.png', tint: c9.c },
];

/** The partner programme in steps and benefits. */
export default function PosLanding() {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const nav = useNav();
  const heading = [Fonts.small, Fonts.fw600, Fonts.textblue];
  return (
    <View style={[Layout.fill, { backgroundColor: Colors.white }]}>
      <ScreenHeader onPale home={false} />
      <ScrollView contentContainerStyle={styles.page}>
        <View style={styles.row}>
          <View style={styles.words}>
            <Text role="heading" style={[Fonts.regular, Fonts.bold, Fonts.textblue]}>
              {t('Unlock\nYour Earning\nPotential')}
            </Text>
            <Text style={[Fonts.ssmall, Fonts.fw500, Fonts.link]}>{t('Become a\n{{brand}} Partner')}</Text>
          </View>
          <Imageurl path={folder} name="pos-tp.png" style={styles.hero} />
        </View>

        <View style={[styles.row, styles.band, { backgroundColor: Colors.lightOrange }]}>
          <Imageurl path={folder} name="banner-icon.png" style={styles.bandIcon} />
          <View style={Layout.fill}>
            <Text style={heading}>{t('Who Can Become a Partner?')}</Text>
            <Text style={[Fonts.tiny, Fonts.textnumber]}>
              {t('Anyone with a passion for finance and\nhelping others!')}
            </Text>
          </View>
        </View>

        <Text role="heading" style={[heading, styles.inset]}>
          {t('Get Started in 3 Easy Steps')}
        </Text>
        <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.row}>
          {steps.map((label, at) => (
            <StepCard key={label} number={at + 1} label={t(label)} />
          ))}
        </ScrollView>

        <View style={styles.row}>
          <Imageurl path={folder} name="pos-landing2.png" style={styles.adviser} />
          <View style={styles.words}>
            <Text role="heading" style={heading}>
              {t('Why Join\n{{brand}} as a Partner?')}
            </Text>
            {reasons.map((reason) => (
              <View key={reason} style={styles.reason}>
                <Ionicons name="checkmark-circle" size={16} color={Colors.success} />
                <Text style={[Layout.fill, Fonts.tiny, Fonts.textnumber]}>{t(reason)}</Text>
              </View>
            ))}
          </View>
        </View>

        <Text role="heading" style={[heading, Fonts.center, styles.inset]}>
          {t('POSP Agent – Key Benefits')}
        </Text>
        <View style={[Layout.row, styles.inset, styles.benefits]}>
          {benefits.map(({ label, picture, tint }) => (
            <View key={label} style={[styles.benefit, { backgroundColor: tint }]}>
              <Imageurl path={folder} name={picture} />
              <Text style={[Fonts.tiny, Fonts.fw600, Fonts.textblue, Fonts.center]}>{t(label)}</Text>
            </View>
          ))}
        </View>
      </ScrollView>
      <ScreenFoot>
        <WideButton
          text="Start Earning Now"
          color={Colors.primary}
          onClick={() => nav.navigate('StartKyc')}
        />
        <Text style={[Fonts.tiny, Fonts.textnumber, Fonts.center]}>
          {`${t('Continue agreement')} `}
          <Text style={{ color: Colors.gain }}>{`${t('Terms and Conditions')}.`}</Text>
        </Text>
      </ScreenFoot>
    </View>
  );
}

function StepCard({ number, label }: { number: number; label: string }) {
  const { Colors, Fonts, Layout } = useTheme();
  const [before, phrase, ...after] = label.split(stressed);
  return (
    <View style={[styles.step, { backgroundColor: Colors.shadowmediumblue }]}>
      <View style={[Layout.center, styles.number, { backgroundColor: Colors.altprimary }]}>
        <Text style={[Fonts.ssmall, Fonts.bold, Fonts.white]}>{number}</Text>
      </View>
      <Text style={[Fonts.ltiny, Fonts.textblue]}>
        {before}
        <Text style={Fonts.fw600}>{phrase}</Text>
        {after.join('')}
      </Text>
      <Ionicons name="arrow-forward" size={16} color={Colors.primary} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { gap: 16, paddingBottom: 16 },
  inset: { paddingHorizontal: 16 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingHorizontal: 16 },
  words: { flex: 1, gap: 6 },
  hero: { width: 170, height: 180 },
  band: { paddingVertical: 14 },
  bandIcon: { width: 50, height: 50 },
  step: { flexDirection: 'row', alignItems: 'center', gap: 10, padding: 14, borderRadius: 16 },
  number: { width: 32, height: 32, borderRadius: 16 },
  adviser: { width: 130, height: 190 },
  reason: { flexDirection: 'row', gap: 6 },
  benefits: { justifyContent: 'space-between' },
  benefit: {
    width: '31%',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 4,
    paddingVertical: 14,
    borderRadius: 16,
  },
});
