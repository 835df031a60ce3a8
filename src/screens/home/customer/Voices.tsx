import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';

import { Imageurl } from '@/components/ui/Imageurl';
import { Slider } from '@/components/ui/Slider';
import { Stars } from '@/components/ui/Stars';
import { SvgImageBackground } from '@/components/ui/SvgImageBackground';
import { useTheme } from '@/theme';
import { palette, shadows } from '@/theme/palette';
import { ME } from '@/utils/me';
import { isRoleGreaterOrEqual } from '@/utils/roles';

import { customerVoices, partnerStories, type Voice } from './quotes';

const drawVoice = ({ item }: { item: Voice }) => <VoiceCard voice={item} />;

/** What partners or customers say of the app, one after the other. */
export function Voices() {
  const { t } = useTranslation();
  const { Fonts, Images } = useTheme();
  const { width } = useWindowDimensions();
  const isPartner = isRoleGreaterOrEqual(ME()?.Role, 'POS');
  return (
    <SvgImageBackground
      source={Images.screens.commonDashboard.succesbg}
      // Without it the browser draws the picture at its own size.
      imageStyle={styles.fill}
      style={styles.ground}
    >
      <Text role="heading" style={[Fonts.lsmall, Fonts.semibold, Fonts.textblue, Fonts.center]}>
        {t(isPartner ? 'Our Partners Stories' : 'What Our Users Say')}
      </Text>
      <Slider
        data={isPartner ? partnerStories : customerVoices}
        renderItem={drawVoice}
        width={width}
        height={0.65 * width}
      />
    </SvgImageBackground>
  );
}

function VoiceCard({ voice }: { voice: Voice }) {
  const { Colors, Fonts } = useTheme();
  const { name, position, complement, feedBack, image, rating } = voice;
  return (
    <View style={styles.card}>
      <Imageurl path="dashboard/common" name={image} style={styles.face} />
      <Text style={[Fonts.ssmall, Fonts.semibold, Fonts.textblue]}>{name}</Text>
      <Text style={[Fonts.tiny, { color: Colors.textGray400 }]}>{position}</Text>
      <View style={styles.quote}>
        <Text style={[Fonts.ltiny, Fonts.textblue, Fonts.center]}>{complement}</Text>
        <Text style={[Fonts.ltiny, Fonts.textblue, Fonts.center]}>{feedBack}</Text>
      </View>
      <Stars rating={rating} />
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { width: '100%', height: '100%' },
  ground: { paddingTop: 28, paddingBottom: 16 },
  card: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    marginHorizontal: 24,
    marginVertical: 12,
    borderRadius: 22,
    backgroundColor: palette.white,
    boxShadow: shadows.card,
  },
  face: { width: 64, height: 64, borderRadius: 32, marginBottom: 6 },
  quote: { marginVertical: 8, paddingHorizontal: 12 },
});
