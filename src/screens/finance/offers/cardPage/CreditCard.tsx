import { ImageBackground } from 'expo-image';
import { LinearGradient } from 'expo-linear-gradient';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';

import { FaqUI } from '@/components/ui/FaqUI';
import { GradientText } from '@/components/ui/GradientText';
import { Pill } from '@/components/ui/Pill';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import { getImage } from '@/utils/images';
import { useMe } from '@/utils/me';
import { isRoleGreaterOrEqual } from '@/utils/roles';

import { offerStyles } from '../offerStyles';
import { faq, points, promotions, rewards, waivedFees } from './content';
import { CreditCardIllustration, FOLDER, GOLD, Picture, Title, TitleHeader } from './headings';
import { FreeCards, MarketPlace, Promotions, Rewards } from './tiles';

/** The page that presents the free credit card and leads into its application. */
export default function CreditCard() {
  const { t } = useTranslation();
  const { Colors, Fonts, FontSize, Layout } = useTheme();
  const { width } = useWindowDimensions();
  const nav = useNav();
  const wizard = isRoleGreaterOrEqual(useMe()?.Role, 'POS') ? 'CreditCard' : 'UserCCard';
  const white = { backgroundColor: Colors.white };

  return (
    <View style={Layout.fill}>
      <ScrollView style={{ backgroundColor: Colors.primary }}>
        <LinearGradient colors={['#E3EBFF', palette.white]} style={{ minHeight: 1.08 * width }}>
          <ScreenHeader onPale />
          {/* The blank belongs to the stored name. */}
          <Picture name="star1.png " position="absolute" top={124} left={24} width={14} height={22} />
          <View style={styles.hero}>
            <GradientText
              text={t('Free Credit Card')}
              fontSize={FontSize.lregular}
              svgWidth={width}
              x={width / 2}
              svgHeight={34}
            />
            <Text style={[Fonts.small, Fonts.textblue, Fonts.center]}>{t('with No Hidden Charges')}</Text>
            <Pill text={t('Limited Offer')} ink={Colors.textGray800} ground={GOLD} style={styles.limited} />
          </View>
          <CreditCardIllustration width={width} />
        </LinearGradient>

        <Title>
          {`${t('A Travel Credit Card with')}\n`}
          <Text style={styles.gold}>{t('Amazing Rewards')}</Text>
        </Title>
        <View style={styles.tiles}>
          {rewards.map((tile) => (
            <Rewards key={tile.subtitle} {...tile} width={width} />
          ))}
        </View>
        <Picture name="aeroplane.png" width={width} height={0.2 * width} />

        <ImageBackground source={getImage(FOLDER, 'cloudBg.png')} accessible={false} style={styles.clouds}>
          <TitleHeader title="Lifetime" subtitle="Free Credit Cards" width={width} />
        </ImageBackground>
        <View style={[styles.tiles, white]}>
          {waivedFees.map((tile) => (
            <FreeCards key={tile.subtitle} {...tile} width={width} />
          ))}
        </View>

        <View style={[styles.payments, { backgroundColor: Colors.mediumshadow }]}>
          <Text role="heading" style={[Fonts.regular, Fonts.fw600, Fonts.textblue, Fonts.center]}>
            {t('Enjoy Simplified Payments')}
          </Text>
          <Text style={[Fonts.ltiny, Fonts.textnumber, Fonts.center]}>
            {t('Simply link your RuPay card with any UPI app and\nscan to make payments')}
          </Text>
          <Picture name="phone-view.png" width={0.7 * width} height={0.48 * width} />
        </View>

        <Title>{t('Enjoy Exclusive Rewards')}</Title>
        <View style={styles.tiles}>
          {promotions.map((tile) => (
            <Promotions key={tile.img} {...tile} width={width} />
          ))}
        </View>

        <View style={[styles.last, white]}>
          <TitleHeader title="A Credit Card" subtitle="with Amazing Rewards" width={width} />
          <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.points}>
            {points.map((tile) => (
              <MarketPlace key={tile.img} {...tile} width={width} />
            ))}
          </ScrollView>
          <FaqUI data={faq.map(({ title, content }) => ({ title: t(title), content: t(content) }))} />
        </View>
      </ScrollView>

      <ScreenFoot style={offerStyles.foot}>
        <WideButton text="Apply Now" onClick={() => nav.navigate(wizard, { type: 'CreditCard' })} />
        <Text style={[Fonts.microB, Fonts.link, Fonts.center]}>
          {t('By proceeding, you agree to our T&C and Privacy policy')}
        </Text>
      </ScreenFoot>
    </View>
  );
}

const styles = StyleSheet.create({
  hero: { flexGrow: 1, alignItems: 'center' },
  limited: { marginVertical: 8 },
  gold: { color: GOLD },
  tiles: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    rowGap: 16,
    paddingHorizontal: 16,
    paddingBottom: 20,
  },
  clouds: { aspectRatio: 375 / 130, justifyContent: 'flex-end' },
  payments: { alignItems: 'center', gap: 8, paddingHorizontal: 12, paddingVertical: 24 },
  last: { paddingVertical: 12 },
  points: { gap: 12, paddingHorizontal: 16, paddingBottom: 12 },
});
