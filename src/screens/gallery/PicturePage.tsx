import { StyleSheet, Text, View } from 'react-native';

import { Banner } from '@/components/ui/Banner';
import { CommonLottie } from '@/components/ui/CommonLottie';
import { GradientText } from '@/components/ui/GradientText';
import { Imageurl } from '@/components/ui/Imageurl';
import { SvgImage } from '@/components/ui/SvgImage';
import { SvgImageBackground } from '@/components/ui/SvgImageBackground';
import { LottieView } from '@/platform/lottie';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';

import { Sample } from './Sample';

export function PicturePage() {
  const { Fonts, Images } = useTheme();
  const { screens, pos } = Images;
  return (
    <>
      <Sample name="Banner">
        <Banner title={'EMI\nCalculator'} sub="Plan your loan" conclude="Try it now" />
        <Banner
          title="Refer a friend"
          sub="Earn with every lead"
          conclude="Invite"
          lottie
          iconColor={palette.primary}
        />
      </Sample>
      <Sample name="SvgImage, Imageurl">
        <View style={styles.row}>
          <SvgImage source={Images.logo} style={styles.picture} resizeMode="contain" />
          <SvgImage source={Images.excellent} style={styles.picture} />
          <SvgImage source={screens.user.business} style={styles.picture} />
          <Imageurl path="noresult" name="empty.png" style={styles.picture} />
        </View>
      </Sample>
      <Sample name="SvgImageBackground">
        <SvgImageBackground source={screens.user.dashboard.creditDashMod.greenbg} style={styles.ground}>
          <Text style={[Fonts.small, Fonts.semibold, Fonts.textblue]}>Over a drawing</Text>
        </SvgImageBackground>
        <SvgImageBackground source={pos.combg} style={styles.ground}>
          <Text style={[Fonts.small, Fonts.semibold, Fonts.textblue]}>Over a picture</Text>
        </SvgImageBackground>
      </Sample>
      <Sample name="CommonLottie, LottieView">
        <View style={styles.row}>
          <CommonLottie path="dashboard/common" name="Notification.json" style={styles.picture} />
          <LottieView source={screens.user.tick} autoPlay loop style={styles.picture} />
          <LottieView source={screens.user.cart} autoPlay loop style={styles.picture} />
          <LottieView source={screens.orbisk.coinfall} autoPlay loop style={styles.picture} />
        </View>
      </Sample>
      <Sample name="GradientText">
        <GradientText text="₹ 2,500" gradientId="amount" />
        <GradientText
          text="Varomax"
          gradientColors={[palette.leaf, palette.primary]}
          gradientDirection="diagonalTLBR"
          gradientId="name"
          textAnchor="start"
          x={0}
        />
      </Sample>
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  picture: { width: 72, height: 72 },
  ground: { height: 110, padding: 16, borderRadius: 16, overflow: 'hidden' },
});
