import { ImageBackground } from 'expo-image';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Image } from '@/components/ui/Image';
import { useTheme } from '@/theme';
import { getImage } from '@/utils/images';

const picture = (name: string) => getImage('dashboard/common', name);

/** The promise on top of the customers' home. */
export function Hero() {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  return (
    <ImageBackground source={picture('userbg.png')} contentFit="cover" style={styles.band}>
      <View style={styles.words}>
        <Image source={picture('usercoin.png')} style={styles.coin} accessible={false} />
        <View style={styles.frame}>
          <Text style={[Fonts.small, Fonts.fw500, Fonts.white]}>{t('Your Smart &')}</Text>
          <Text style={[Fonts.lsmall, Fonts.bold, { color: Colors.secondary }]}>
            {t('Secure Finance Hub')}
          </Text>
        </View>
        <View style={styles.trust}>
          <Image source={picture('userhand.png')} style={styles.hand} accessible={false} />
          <View>
            <Text style={[Fonts.tiny, Fonts.white]}>{t('Trusted by')}</Text>
            <Text style={[Fonts.ltiny, Fonts.semibold, Fonts.white]}>{t('10 million+ users')}</Text>
          </View>
        </View>
      </View>
      <View style={styles.people}>
        <Image
          source={picture('usermodel.png')}
          style={styles.model}
          contentFit="contain"
          accessible={false}
        />
        <Image source={picture('shield.png')} style={styles.shield} accessible={false} />
      </View>
    </ImageBackground>
  );
}

const styles = StyleSheet.create({
  band: { flexDirection: 'row', alignItems: 'flex-end', minHeight: 200, backgroundColor: '#1F86B8' },
  words: { flex: 1, gap: 10, paddingLeft: 16, paddingVertical: 16 },
  coin: { width: 48, height: 48 },
  frame: {
    alignSelf: 'flex-start',
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderWidth: 1,
    borderColor: 'rgba(255, 255, 255, 0.55)',
    borderRadius: 14,
  },
  trust: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  hand: { width: 36, height: 36 },
  people: { width: 136, height: 190, marginRight: 8 },
  model: { flex: 1 },
  shield: { position: 'absolute', left: -14, top: 8, width: 44, height: 44 },
});
