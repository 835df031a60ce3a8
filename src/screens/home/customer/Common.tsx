import { LinearGradient } from 'expo-linear-gradient';
import { useMemo, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Footer } from '@/components/shell/Footer';
import { Header } from '@/components/shell/Header';
import { BelowFold } from '@/components/ui/BelowFold';
import { useFeatureFlags } from '@/graphql/featureFlags';
import { useNav } from '@/hooks/useNav';
import { EmiModal } from '@/screens/calculators/shared/EmiModal';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import { useMe } from '@/utils/me';

import { Blog } from '../shared/Blog';
import { CardOffer } from '../shared/CardOffer';
import { ClosingNote } from '../shared/ClosingNote';
import { OffersSlider } from '../shared/OffersSlider';
import { SectionTitle } from '../shared/SectionTitle';
import { Banner } from './Banner';
import { Hero } from './Hero';
import { homeItems } from './items';
import { Links } from './Links';
import { Menu } from './Menu';
import { Voices } from './Voices';

/** The home of customers: the ways into every product. */
export default function Common() {
  const nav = useNav();
  const me = useMe();
  const { hideLoan } = useFeatureFlags(me);
  const { bottom } = useSafeAreaInsets();
  const { Colors, Fonts } = useTheme();
  const hasReport = !!me?.CrReport;
  const [emiShown, setEmiShown] = useState(false);
  const items = useMemo(
    () => homeItems({ nav, hideLoan, hasReport, showEmi: () => setEmiShown(true) }),
    [nav, hideLoan, hasReport],
  );
  return (
    <View style={styles.page}>
      <Header props={{ bgColor: Colors.primary, txtColor: Colors.white, iconColor: Colors.white }} />
      <ScrollView showsVerticalScrollIndicator={false}>
        <Hero />
        <LinearGradient colors={['#E9F7EE', palette.white]} style={styles.products}>
          <SectionTitle text="OUR PRODUCTS" stars />
          <Menu items={items.menu} />
          <Banner navigation={nav} />
          <SectionTitle text="FEATURED FOR YOU" />
          <OffersSlider sliderData={items.offers} />
        </LinearGradient>
        <BelowFold>
          <View style={styles.white}>
            <Links category={items.links} />
            <CardOffer />
            <Blog style={Fonts.center} bgColor={palette.white} />
          </View>
          <View style={[styles.light, { paddingBottom: bottom + 110 }]}>
            <Voices />
            <ClosingNote />
          </View>
        </BelowFold>
      </ScrollView>
      <Footer navigation={nav} activeRoute="CommonDashboard" menuItems={items.footer} />
      {emiShown && <EmiModal close={() => setEmiShown(false)} />}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: palette.white },
  products: { paddingTop: 6, paddingBottom: 20 },
  white: { paddingTop: 12, gap: 20, backgroundColor: palette.white },
  light: { backgroundColor: '#F1F7FC' },
});
