import Ionicons from '@expo/vector-icons/Ionicons';
import { LinearGradient } from 'expo-linear-gradient';
import { useDeferredValue, useMemo, type ReactNode } from 'react';
import { Image, ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Footer } from '@/components/shell/Footer';
import { Button } from '@/components/ui/Button';
import { SvgImage } from '@/components/ui/SvgImage';
import { useFeatureFlags } from '@/graphql/featureFlags';
import { useNav, type Nav } from '@/hooks/useNav';
import { siteConfig } from '@/settings';
import { useTheme } from '@/theme';
import { useMe } from '@/utils/me';

import { Blog } from '../shared/Blog';
import { Header } from '../shared/Header';
import { OffersSlider } from '../shared/OffersSlider';
import { Hero } from './Hero';
import { Banner } from './Banner';
import { homeItems } from './items';
import { Links } from './Links';
import { Menu } from './Menu';
import { Succes } from './Succes';

/** The home of customers: the ways into every product. */
export default function Common() {
  const nav = useNav();
  const me = useMe();
  const { hideLoan } = useFeatureFlags(me);
  const { bottom } = useSafeAreaInsets();
  const { Colors, Fonts } = useTheme();
  const hasReport = !!me?.CrReport;
  const items = useMemo(() => homeItems({ nav, hideLoan, hasReport }), [nav, hideLoan, hasReport]);
  // What lies below the fold is drawn once the rest stands.
  const settled = useDeferredValue(true, false);
  return (
    <View style={styles.page}>
      <Header props={{ bgColor: Colors.primary, txtColor: Colors.white, iconColor: Colors.white }} />
      <ScrollView showsVerticalScrollIndicator={false}>
        <Hero />
        <LinearGradient colors={['#E9F7EE', '#FFFFFF']} style={styles.products}>
          <Heading stars>OUR PRODUCTS</Heading>
          <Menu items={items.menu} />
          <Banner navigation={nav} />
          <Heading>FEATURED FOR YOU</Heading>
          <OffersSlider sliderData={items.offers} />
        </LinearGradient>
        {settled && (
          <>
            <View style={styles.white}>
              <Links category={items.links} />
              <CardOffer nav={nav} />
              <Blog style={Fonts.center} bgColor="White" />
            </View>
            <View style={[styles.light, { paddingBottom: bottom + 110 }]}>
              <Succes />
              <Text style={[Fonts.medium, Fonts.bold, styles.slogan]}>{'Money matters,\nmade simple.'}</Text>
              <Text style={[Fonts.tiny, Fonts.center, { color: Colors.textGray400 }]}>
                Made with <Ionicons name="heart" size={12} color={Colors.red} /> by the {siteConfig.siteName}{' '}
                Team
              </Text>
            </View>
          </>
        )}
      </ScrollView>
      <Footer navigation={nav} activeRoute="CommonDashboard" bottomInset={bottom} menuItems={items.footer} />
    </View>
  );
}

function Heading({ stars, children }: { stars?: boolean; children: ReactNode }) {
  const { Fonts, Images } = useTheme();
  const { startstar, endstar } = Images.screens.user;
  return (
    <View style={styles.heading}>
      {stars && <Image source={startstar} style={styles.star} alt="" />}
      <Text role="heading" style={[Fonts.ssmall, Fonts.semibold, Fonts.textblue, styles.caps]}>
        {children}
      </Text>
      {stars && <Image source={endstar} style={styles.star} alt="" />}
    </View>
  );
}

function CardOffer({ nav }: { nav: Nav }) {
  const { Colors, Fonts, Images } = useTheme();
  const { card, creditcard } = Images.screens.commonDashboard;
  return (
    <LinearGradient colors={['#FDE7F0', '#FBD0E2']} style={styles.card}>
      <Text style={[Fonts.ssmall, Fonts.textblue]}>Compare and Apply</Text>
      <View style={styles.best}>
        <Text style={[Fonts.regular, Fonts.semibold, Fonts.textblue]}>for the Best</Text>
        <SvgImage source={creditcard} style={styles.drawing} />
      </View>
      <Button
        text="Check Offers"
        onClick={() => nav.navigate('CreditCardDashboard')}
        containerStyle={[styles.check, { backgroundColor: Colors.altprimary }]}
        style={styles.checkArea}
        textStyle={[Fonts.ssmall, Fonts.fw600]}
      />
      <Image source={card} style={styles.cards} resizeMode="cover" alt="" />
    </LinearGradient>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#fff' },
  products: { paddingTop: 6, paddingBottom: 20 },
  heading: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 10,
    marginVertical: 18,
  },
  star: { width: 60, height: 24 },
  caps: { letterSpacing: 1 },
  white: { paddingTop: 12, gap: 20, backgroundColor: '#fff' },
  card: { marginHorizontal: 16, paddingTop: 18, borderRadius: 22, alignItems: 'center', overflow: 'hidden' },
  best: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  drawing: { width: 46, height: 30 },
  check: { marginTop: 10, borderRadius: 22 },
  checkArea: { paddingVertical: 8, paddingHorizontal: 22 },
  cards: { width: '100%', height: 130, marginTop: 14 },
  light: { backgroundColor: '#F1F7FC' },
  slogan: { color: '#CFE0EE', paddingHorizontal: 24, paddingVertical: 20, lineHeight: 38 },
});
