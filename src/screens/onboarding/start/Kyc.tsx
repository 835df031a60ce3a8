import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';

import { Image } from '@/components/ui/Image';
import { Loaded } from '@/components/ui/Loaded';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';

import { useFreshMe } from '../useFreshMe';
import { BecomePartner } from './BecomePartner';
import { KycCard } from './KycCard';
import { standingOf, type Standing } from './standing';

/** Where the user stands on the way to being a certified partner. */
export default function Kyc() {
  const { t } = useTranslation();
  const { Colors, Fonts, Images, Layout } = useTheme();
  const nav = useNav();
  const { me, read } = useFreshMe();
  const toHome = () => nav.popTo('CommonDashboard');

  const standing = me && standingOf(me);
  return (
    <View style={[Layout.fill, { backgroundColor: Colors.white }]}>
      <Image source={Images.pos.lighteffectbg} contentFit="cover" style={StyleSheet.absoluteFill} />
      <ScreenHeader onPale home={false} onPress={toHome} />
      <ScrollView contentContainerStyle={styles.page}>
        <Loaded block read={read}>
          {standing && (
            <>
              <Headline standing={standing} />
              <KycCard status={standing.status} />
              {standing.isCustomer && <BecomePartner isOpen={standing.mayConvert} refetch={read.reload} />}
            </>
          )}
        </Loaded>
      </ScrollView>
      <ScreenFoot>
        <View style={[Layout.rowHCenter, styles.pill]}>
          <MaterialCommunityIcons name="shield-lock" size={20} color={Colors.secondary} />
          <Text style={[Fonts.tiny, styles.promise, { color: Colors.gain }]}>{t('Data_Security_Desc')}</Text>
        </View>
        <WideButton text="Back to Home" onClick={toHome} color={Colors.primary} textStyle={Fonts.bold} />
      </ScreenFoot>
    </View>
  );
}

function Headline({ standing: { texts, picture, isCustomer } }: { standing: Standing }) {
  const { t } = useTranslation();
  const { Colors, Fonts, Images } = useTheme();
  const side = useWindowDimensions().width * (picture === 'posCertificate' ? 0.43 : 0.3);
  const { title, title2, subtitle, titleColor = Colors.secondary } = texts;
  // The theme's lime can't be read on this pale ground.
  const color = titleColor === Colors.secondary ? Colors.gain : titleColor;
  return (
    <View style={styles.headline}>
      {title ? (
        <Text
          role="heading"
          style={[isCustomer ? Fonts.lsmall : Fonts.regular, Fonts.fw600, Fonts.center, { color }]}
        >
          {t(title)}
        </Text>
      ) : null}
      {title2 ? <Text style={[Fonts.small, Fonts.fw500, Fonts.link, Fonts.center]}>{t(title2)}</Text> : null}
      {subtitle ? <Text style={[Fonts.ssmall, Fonts.textblue, Fonts.center]}>{t(subtitle)}</Text> : null}
      {picture && (
        <Image
          source={Images.pos[picture]}
          contentFit="contain"
          style={[styles.picture, { width: side, height: side }]}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, justifyContent: 'center', gap: 16, paddingHorizontal: 16, paddingBottom: 16 },
  headline: { alignItems: 'center', gap: 4 },
  picture: { marginTop: 10 },
  pill: {
    alignSelf: 'center',
    gap: 6,
    paddingHorizontal: 12,
    paddingVertical: 6,
    borderRadius: 18,
    backgroundColor: '#E7FFF3',
  },
  promise: { flexShrink: 1 },
});
