import Ionicons from '@expo/vector-icons/Ionicons';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Footer } from '@/components/shell/Footer';
import { Header } from '@/components/shell/Header';
import { Banner } from '@/components/ui/Banner';
import { BelowFold } from '@/components/ui/BelowFold';
import { FaqUI } from '@/components/ui/FaqUI';
import { LoadError } from '@/components/ui/LoadError';
import { Press } from '@/components/ui/Press';
import { Spinner } from '@/components/ui/Spinner';
import { useFeatureFlags } from '@/graphql/featureFlags';
import { useBackButton } from '@/hooks/useBackButton';
import { useDay } from '@/hooks/useDay';
import { useNav } from '@/hooks/useNav';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { toDateStr } from '@/utils/dates';
import { useMe } from '@/utils/me';
import { capitalizeWords, trimChar } from '@/utils/string';

import { MYMFAUM } from '../shared/folios/documents';
import { entriesOf } from '../shared/orders/cart';
import { useCart } from '../shared/orders/useCart';
import { faqdata } from './faqdata';
import { footerMenuOf, footerTabsOf } from './footer';
import { Funds } from './Funds';
import { Links } from './Links';
import { LoyaltyCard } from './LoyaltyCard';
import { CardType, PortfolioCard } from './PortfolioCard';
import { GoalCards, Invitation, OfferSlider, PALE } from './promotions';

const searches = { UserOrReferrer: 'UserOrReferrer', My: 'User', Family: 'Parent', Referrals: 'Referrer' };

export default function Investment() {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const { bottom } = useSafeAreaInsets();
  const nav = useNav();
  const me = useMe();
  const { hideLoan } = useFeatureFlags(me);
  const cartCount = entriesOf(useCart()).length;
  const [selectedType, setSelectedType] = useState<keyof typeof searches>('UserOrReferrer');
  const Search = searches[selectedType];
  const today = useDay();
  const read = useRead(
    MYMFAUM,
    { Input: { LiveFoliosOnly: true, SearchType: 'dash', Search, Date: toDateStr(today), UserId: me?.Id } },
    { fetchPolicy: 'cache-and-network', skip: !me },
  );
  useBackButton(nav.goBack);

  if (!me) return null;

  const portfolio = read.answer;
  const ink = portfolio ? Colors.white : Colors.primary;
  const greeting = (
    <View style={styles.greeting}>
      <Press label={t('Go_back')} onPress={nav.goBack} hitSlop={12}>
        <View style={[styles.back, { backgroundColor: `${ink}33` }]}>
          <Ionicons name="arrow-back" size={20} color={ink} />
        </View>
      </Press>
      {me.FullName ? (
        <Text numberOfLines={1} style={[Fonts.small, Fonts.fw600, styles.fill, { color: ink }]}>
          {t('Hi, {{name}}', { name: capitalizeWords(trimChar(me.FullName, 16)) })}
        </Text>
      ) : null}
    </View>
  );

  const ground = portfolio ? Colors.primary : PALE;
  const header = <Header props={{ bgColor: ground, iconColor: ink, icon: greeting }} />;

  if (read.state === 'loading')
    return (
      <View style={[styles.fill, { backgroundColor: ground }]}>
        {header}
        <Spinner />
      </View>
    );
  return (
    <View style={[styles.fill, { backgroundColor: ground }]}>
      {header}
      <ScrollView showsVerticalScrollIndicator={false}>
        {portfolio ? (
          <PortfolioCard MyMfAum={portfolio} />
        ) : read.state === 'failed' ? (
          <LoadError block onRetry={read.reload} />
        ) : (
          <Invitation />
        )}
        <View style={[styles.blocks, { backgroundColor: Colors.white, paddingBottom: bottom + 100 }]}>
          {portfolio?.Inp && <CardType inp={portfolio.Inp} setSelectedType={setSelectedType} />}
          <Links hasPortfolio={!!portfolio} />
          <BelowFold>
            <Funds />
            <LoyaltyCard />
            <OfferSlider />
            <Banner
              title={t('Wealth\nCalculators')}
              sub={t('Smart Investment Planning.')}
              conclude={t('Accurate Returns.')}
              onPress={() => nav.navigate('Calc')}
            />
            <GoalCards />
            <FaqUI
              data={faqdata.map(({ title, content }) => ({
                title: t(title),
                content: [content].flat().map((line) => t(line)),
              }))}
            />
          </BelowFold>
        </View>
      </ScrollView>
      <Footer
        navigation={nav}
        activeRoute="Investment"
        tabs={footerTabsOf(me, cartCount)}
        menuItems={footerMenuOf(hideLoan)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  greeting: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  back: { width: 36, height: 36, borderRadius: 18, alignItems: 'center', justifyContent: 'center' },
  blocks: { gap: 22, paddingTop: 18 },
});
