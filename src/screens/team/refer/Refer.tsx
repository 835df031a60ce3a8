import Ionicons from '@expo/vector-icons/Ionicons';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';

import { CommonLottie } from '@/components/ui/CommonLottie';
import { FaqUI } from '@/components/ui/FaqUI';
import { GradientText } from '@/components/ui/GradientText';
import { Image } from '@/components/ui/Image';
import { Press } from '@/components/ui/Press';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import { getImage } from '@/utils/images';
import { useMe } from '@/utils/me';

import { data } from './faq';
import { getShareUrls, recruits, shareLink } from './invitation';
import { Qrmodel } from './Qrmodel';

const forPartners = {
  title: 'Refer & Earn',
  subtitle: 'upto ₹25,000/Month',
  lines: ['Refer friends & family, earn reward', 'on every approved policy'],
};
const forFriends = {
  title: 'Share {{brand}}',
  subtitle: 'Invite friends & stay connected',
  lines: ['Let friends & family discover {{brand}}', 'with your share'],
};

const ways = [
  { label: 'Share App Link', icon: 'logo-google-playstore', to: 'APP' },
  { label: 'Share Web Link', icon: 'globe-outline', to: 'WEB' },
] as const;

export default function Refer() {
  const { t } = useTranslation();
  const { Colors, Fonts, Images, Layout } = useTheme();
  const me = useMe();
  const [link, setLink] = useState('');
  const [visible, setVisible] = useState(false);
  const [scrolled, setScrolled] = useState(false);

  const offer = (to: 'APP' | 'WEB') => {
    setLink(getShareUrls(me?.UserName)[to]);
    setVisible(true);
  };

  return (
    <View style={[Layout.fill, { backgroundColor: Colors.white }]}>
      <View style={styles.header}>
        {/* Its white icons would be lost over the page. */}
        <ScreenHeader Color={scrolled ? Colors.primary : 'transparent'} />
      </View>
      <ScrollView
        onScroll={({ nativeEvent }) => setScrolled(nativeEvent.contentOffset.y > 24)}
        scrollEventThrottle={32}
        contentContainerStyle={styles.page}
      >
        <Hero {...(recruits(me?.Role) ? forPartners : forFriends)} />
        <View style={styles.row}>
          <Image
            source={Images.screens.user.startstar}
            contentFit="contain"
            accessible={false}
            style={styles.star}
          />
          <Text
            role="heading"
            style={[Fonts.ssmall, Fonts.bold, Fonts.textblue, Fonts.center, styles.caption]}
          >
            {t('SHARE THE LINK')}
          </Text>
          <Image
            source={Images.screens.user.endstar}
            contentFit="contain"
            accessible={false}
            style={styles.star}
          />
        </View>
        <View style={[styles.row, styles.ways]}>
          {ways.map(({ label, icon, to }) => (
            <Press
              key={to}
              label={t(label)}
              onPress={() => offer(to)}
              style={[styles.way, { backgroundColor: Colors.altprimary }]}
            >
              <Ionicons name={icon} size={18} color={Colors.white} />
              <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.white, styles.caption]}>{t(label)}</Text>
            </Press>
          ))}
        </View>
        <FaqUI data={data.map(({ title, content }) => ({ title: t(title), content: t(content) }))} />
      </ScrollView>
      <Qrmodel
        visible={visible}
        onClose={() => setVisible(false)}
        link={link}
        onShare={(channel) => void shareLink(link, channel)}
      />
    </View>
  );
}

function Hero({ title, subtitle, lines }: typeof forPartners) {
  const { t } = useTranslation();
  const { Colors, Fonts, FontSize } = useTheme();
  const { width, height } = useWindowDimensions();
  // The title is one drawn line, which cannot wrap.
  const fontSize = Math.min(FontSize.medium, (1.4 * width) / t(title).length);
  return (
    <View>
      <Svg width={width} height={58} style={styles.band}>
        <Path d={`M24 0H${width - 24}V28L${width / 2} 58L24 28Z`} fill={Colors.altprimary} />
      </Svg>
      <View style={[styles.panel, { backgroundColor: Colors.primary }]}>
        <Image
          source={getImage('pos/refer', 'splash.png')}
          contentFit="fill"
          accessible={false}
          style={StyleSheet.absoluteFill}
        />
        <View style={styles.block}>
          <GradientText
            text={t(title)}
            fontSize={fontSize}
            gradientColors={[Colors.white, Colors.rating]}
            svgWidth={width}
            x={width / 2}
          />
          <Text
            style={[
              Fonts.ssmall,
              Fonts.fw600,
              Fonts.black,
              Fonts.center,
              styles.subtitle,
              { backgroundColor: Colors.secondary },
            ]}
          >
            {` ${t(subtitle)} `}
          </Text>
          <CommonLottie path="pos/refer" name="gift.json" style={{ width: width / 2, height: height / 5 }} />
        </View>
        <Text style={[Fonts.ssmall, Fonts.fw500, Fonts.white, Fonts.center, styles.main]}>
          {lines.map((line) => t(line)).join('\n')}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  header: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 1 },
  page: { gap: 14, paddingBottom: 24 },
  band: { position: 'absolute', bottom: 0 },
  panel: { marginBottom: 22, overflow: 'hidden', borderBottomLeftRadius: 32, borderBottomRightRadius: 32 },
  block: { height: 300, alignItems: 'center', justifyContent: 'flex-end', gap: 8, paddingBottom: 10 },
  subtitle: {
    marginHorizontal: 16,
    paddingHorizontal: 10,
    paddingVertical: 4,
    borderRadius: 16,
    overflow: 'hidden',
  },
  main: {
    alignSelf: 'center',
    marginHorizontal: 16,
    marginBottom: 16,
    paddingHorizontal: 14,
    paddingVertical: 8,
    borderRadius: 14,
    overflow: 'hidden',
    backgroundColor: palette.scrimDark,
  },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 10,
    paddingHorizontal: 16,
  },
  star: { width: 56, height: 20 },
  ways: { alignItems: 'stretch', marginBottom: 12 },
  way: {
    flex: 1,
    minHeight: 50,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    padding: 10,
    borderRadius: 14,
  },
  caption: { flexShrink: 1 },
});
