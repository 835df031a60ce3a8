import { useFocusEffect } from '@react-navigation/native';
import { LinearGradient } from 'expo-linear-gradient';
import { StatusBar } from 'expo-status-bar';
import { useCallback, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Footer } from '@/components/shell/Footer';
import { Header } from '@/components/shell/Header';
import { Banner } from '@/components/ui/Banner';
import { BelowFold } from '@/components/ui/BelowFold';
import { useNav } from '@/hooks/useNav';
import { EmiModal } from '@/screens/calculators/shared/EmiModal';
import { CreditDashMod } from '@/screens/credit/shared/CreditDashMod';
import { Blog } from '@/screens/home/shared/Blog';
import { CardOffer } from '@/screens/home/shared/CardOffer';
import { ClosingNote } from '@/screens/home/shared/ClosingNote';
import { footerMenu } from '@/screens/home/shared/footerMenu';
import { OffersSlider } from '@/screens/home/shared/OffersSlider';
import { SectionTitle } from '@/screens/home/shared/SectionTitle';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import { useMe } from '@/utils/me';
import type { ScreenProps } from '@/utils/navigation';

import { loanOffers } from './loans';
import { UserForm } from './UserForm';

/** The home of loans: the user's credit score, and the ways to a loan. */
export default function LoansHome({ route }: ScreenProps<'Pos' | 'User'>) {
  const { t } = useTranslation();
  const nav = useNav();
  const me = useMe();
  const { bottom } = useSafeAreaInsets();
  const { Colors, Fonts } = useTheme();
  const role = me?.Role;
  const [emiShown, setEmiShown] = useState(false);
  const offers = useMemo(() => loanOffers(nav, role), [nav, role]);
  // Some screens darken the phone's own bar.
  useFocusEffect(useCallback(() => StatusBar.setStyle('light'), []));
  return (
    <View style={[styles.page, { backgroundColor: Colors.primary }]}>
      <Header props={{ bgColor: Colors.primary, txtColor: Colors.white, iconColor: Colors.white }} />
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
        <CreditDashMod />
        <LinearGradient colors={['#E9F7EE', palette.white]} style={styles.loans}>
          <SectionTitle text="Loans" stars />
          <UserForm />
          <BelowFold>
            <SectionTitle text={t('Featured_For_You')} />
            <OffersSlider sliderData={offers} />
          </BelowFold>
        </LinearGradient>
        <BelowFold>
          <View style={styles.white}>
            <Banner
              title={t('EMI\nCalculator')}
              sub={t('Smart Borrowing.')}
              conclude={t('Clear Repayment Insights.')}
              onPress={() => setEmiShown(true)}
            />
            <CardOffer />
            <Blog style={Fonts.center} bgColor={palette.white} />
          </View>
          <View style={[styles.light, { paddingBottom: bottom + 110 }]}>
            <ClosingNote />
          </View>
        </BelowFold>
      </ScrollView>
      <Footer navigation={nav} activeRoute={route.name} menuItems={footerMenu(!!me?.CrReport)} />
      {emiShown && <EmiModal close={() => setEmiShown(false)} />}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { flexGrow: 1 },
  // Its round corners lie on the foot of the card above.
  loans: {
    marginTop: -20,
    paddingTop: 10,
    paddingBottom: 20,
    borderTopLeftRadius: 28,
    borderTopRightRadius: 28,
  },
  white: { paddingTop: 12, gap: 20, backgroundColor: palette.white },
  light: { flexGrow: 1, backgroundColor: '#F1F7FC' },
});
