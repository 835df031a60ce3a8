import { LinearGradient } from 'expo-linear-gradient';
import { useState, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { Image, ScrollView, StyleSheet, Text, View } from 'react-native';

import { openWebView } from '@/components/ui/openWebView';
import { Press } from '@/components/ui/Press';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { Sheet } from '@/components/ui/Sheet';
import { useNav } from '@/hooks/useNav';
import { serverConfig } from '@/settings';
import { useTheme } from '@/theme';
import type { Picture } from '@/theme/Images';
import { across, shadows } from '@/theme/palette';
import { useMe } from '@/utils/me';
import type { ScreenProps } from '@/utils/navigation';
import { isRoleGreaterOrEqual } from '@/utils/roles';
import { getItem } from '@/utils/storage';

const insurances = [
  { label: 'Car', picture: 'CarInsurance', path: '/motor/pvtcar/', title: 'Car_Insurance' },
  { label: 'Bike', picture: 'BikeInsurance', path: '/motor/twowheeler/', title: 'Two_Wheeler_Insurance' },
  { label: 'Life', picture: 'InsuranceIcons', path: '/Insurance/Life/', title: 'Life_Insurance' },
  { label: 'Health', picture: 'HealthInsurance', path: '/Insurance/Health/', title: 'Health_Insurance' },
  { label: 'Term', picture: 'TermInsurance', path: '/Insurance/Term/', title: 'Term_Insurance' },
  { label: 'Other', picture: 'OtherInsurance', path: '/Insurance/Other/', title: 'Other_Insurance' },
] as const;
const funds = [
  ['Equity', 'mfe'],
  ['Hybrid', 'mfh'],
  ['Debt', 'mfd'],
] as const;
const plans = [
  ['SIP', 'sipmf'],
  ['Lumpsum', 'lumpsummf'],
] as const;

/** All that can be started from one page. Insurance opens on the web site here, not in the app's wizards. */
export default function Products({ route }: ScreenProps<'Products'>) {
  const category = route.params?.selectedCategory;
  const { t } = useTranslation();
  const nav = useNav();
  const isPartner = isRoleGreaterOrEqual(useMe()?.Role, 'POS');
  const { Colors, Fonts, Images } = useTheme();
  const pictures = Images.screens.user.dashboard;
  const [fund, setFund] = useState('');

  const openPage = async (url: string, headerName: string) =>
    openWebView({ navigation: nav, url, headerName, token: await getItem<string>('token') });
  const apply = (
    partners: 'CreditFix' | 'MutualFund',
    customers: 'UserCreditFix' | 'UserMutualFund',
    type: string,
  ) => nav.navigate(isPartner ? partners : customers, { type });
  const shows = (name: string) => !category || category === name;

  return (
    <View style={[styles.page, { backgroundColor: Colors.white }]}>
      <ScreenHeader headerName={category || 'Products'} />
      <ScrollView contentContainerStyle={styles.content}>
        <Press
          label={t('Health_Insurance')}
          onPress={() => openPage(`${serverConfig.consumerUrl}/Insurance/Health/`, 'Health Insurance')}
          style={styles.bannerFrame}
        >
          <Image source={pictures.family} style={styles.banner} accessible={false} />
        </Press>
        <Section title="Credit Fix" color={Colors.error} centred>
          <Card
            label="Credit Fix"
            picture={pictures.sipmf}
            onPress={() => apply('CreditFix', 'UserCreditFix', 'CreditFix')}
          />
        </Section>
        {shows('Insure') && (
          <Section title="Insurance_Products" color="#1B7A45">
            {insurances.map(({ label, picture, path, title }) => (
              <Card
                key={label}
                label={label}
                picture={pictures[picture]}
                onPress={() => openPage(serverConfig.webUrl + path, t(title))}
              />
            ))}
          </Section>
        )}
        {shows('Invest') && (
          <Section title="Mutual_Fund_Products" color="#5F3DC4">
            {funds.map(([label, picture]) => (
              <Card key={label} label={label} picture={pictures[picture]} onPress={() => setFund(label)} />
            ))}
          </Section>
        )}
      </ScrollView>
      <Sheet open={Boolean(fund)} setOpen={() => setFund('')} label={t(fund)}>
        <Text role="heading" style={[Fonts.lsmall, Fonts.fw600, Fonts.textblue, Fonts.center]}>
          {t(fund)}
        </Text>
        <View style={[styles.cards, styles.centred, styles.plans]}>
          {plans.map(([type, picture]) => (
            <Card
              key={type}
              label={type}
              picture={pictures[picture]}
              large
              onPress={() => {
                setFund('');
                apply('MutualFund', 'UserMutualFund', type);
              }}
            />
          ))}
        </View>
      </Sheet>
    </View>
  );
}

type SectionProps = {
  title: string;
  /** As `#rrggbb`. */
  color: string;
  centred?: boolean;
  children: ReactNode;
};

function Section({ title, color, centred, children }: SectionProps) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  return (
    <View style={styles.section}>
      <LinearGradient colors={[`${color}22`, `${color}00`]} {...across} style={styles.band}>
        <View style={[styles.accent, { backgroundColor: color }]} />
        <Text role="heading" style={[Fonts.ssmall, Fonts.fw600, styles.title, { color }]}>
          {t(title)}
        </Text>
      </LinearGradient>
      <View style={[styles.cards, centred && styles.centred]}>{children}</View>
    </View>
  );
}

type CardProps = { label: string; picture: Picture; large?: boolean; onPress: () => unknown };

function Card({ label, picture, large, onPress }: CardProps) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  return (
    <Press
      label={t(label)}
      onPress={onPress}
      style={[styles.card, large && styles.large, { backgroundColor: Colors.white }]}
    >
      <Image source={picture} style={large ? styles.largePicture : styles.picture} accessible={false} />
      <Text style={[large ? Fonts.ssmall : Fonts.tiny, Fonts.fw500, Fonts.textblue, Fonts.center]}>
        {t(label)}
      </Text>
    </Press>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { gap: 20, padding: 16, paddingBottom: 32 },
  banner: { width: '100%', height: '100%', borderRadius: 15 },
  // The picture holds words: none of it may be cut.
  bannerFrame: { aspectRatio: 360 / 150 },
  section: { gap: 12 },
  band: { flexDirection: 'row', borderRadius: 8, overflow: 'hidden' },
  accent: { width: 4 },
  title: { flex: 1, paddingHorizontal: 12, paddingVertical: 8 },
  cards: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  centred: { justifyContent: 'center' },
  plans: { gap: 16, paddingVertical: 16 },
  card: {
    width: '22.5%',
    minHeight: 82,
    alignItems: 'center',
    gap: 4,
    paddingVertical: 6,
    paddingHorizontal: 1,
    borderRadius: 14,
    boxShadow: shadows.card,
  },
  large: { width: '37.4%', aspectRatio: 1 },
  picture: { width: 40, height: 40 },
  largePicture: { width: 52, height: 52 },
});
