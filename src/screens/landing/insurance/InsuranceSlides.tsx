import { useCallback, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';

import { Dots } from '@/components/ui/Dots';
import { Image } from '@/components/ui/Image';
import { Imageurl } from '@/components/ui/Imageurl';
import { Press } from '@/components/ui/Press';
import { Slider } from '@/components/ui/Slider';
import { SectionTitle } from '@/screens/home/shared/SectionTitle';
import { names } from '@/settings';
import { useTheme } from '@/theme';
import { getImage } from '@/utils/images';

import { pictures, type InsuranceType } from './products';
import { useGate } from './useGate';

type Banner = {
  chip: string;
  lead: string;
  line: string;
  img: string;
  type: InsuranceType;
  ink: string;
  right?: boolean;
};

const banners: Banner[] = [
  {
    chip: 'CAR INSURANCE',
    lead: 'Secure Your Ride,',
    line: 'Enjoy the Drive',
    img: 'car-banner.png',
    type: 'Pvt Car',
    ink: '#1D4FA3',
  },
  {
    chip: 'BIKE INSURANCE',
    lead: 'Ride Safe, Stay Secure',
    line: 'Every Mile Matters',
    img: 'bike-banner.png',
    type: 'Two Wheeler',
    ink: '#A34A17',
    right: true,
  },
  {
    chip: 'COMMERCIAL INSURANCE',
    lead: 'Shield your home',
    line: 'from uncertainties',
    img: 'home-banner.png',
    type: 'Commercial',
    ink: '#1B6B3F',
  },
  {
    chip: 'LIFE INSURANCE',
    lead: 'Health comes first,',
    line: 'stay insured',
    img: 'health-banner.png',
    type: 'Life Insurance',
    ink: '#5536B0',
    right: true,
  },
];

const reasons = [
  { title: 'Easiest way\nto get insured', text: 'The process is completely online', img: 'easy.png' },
  { title: 'Quick, Hassle\nFree Buying', text: 'Top insurer quotes, instantly', img: 'datastore.png' },
  { title: 'Data Security\nGuaranteed', text: 'ISO-certified data safety', img: 'secure.png' },
];

function useSlideSize() {
  const { width } = useWindowDimensions();
  return { width: width - 40, height: width * 0.4 };
}

/** The banners of four products, and the reasons to buy here. */
export function InsuranceSlides() {
  const { t } = useTranslation();
  const { open, dialog } = useGate();
  const drawBanner = useCallback(
    ({ item }: { item: Banner }) => <BannerSlide {...item} onPress={() => open(item.type)} />,
    [open],
  );
  return (
    <View style={styles.block}>
      <Slider data={banners} renderItem={drawBanner} {...useSlideSize()} />
      <SectionTitle text={t('WHY CHOOSE {{brand}}?', { brand: names.brand.toUpperCase() })} />
      <Reasons />
      {dialog}
    </View>
  );
}

function BannerSlide({ chip, lead, line, img, ink, right, onPress }: Banner & { onPress: () => void }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const side = right ? Fonts.right : Fonts.left;
  return (
    <Press label={`${t(chip)}, ${t(lead)} ${t(line)}`} onPress={onPress} style={styles.card}>
      <Image
        source={getImage(pictures, img)}
        style={[StyleSheet.absoluteFill, { backgroundColor: ink }]}
        accessible={false}
      />
      <View style={[styles.words, right && styles.right]}>
        <View style={[styles.chip, { backgroundColor: Colors.white }]}>
          <Text style={[Fonts.micro, Fonts.bold, { color: ink }]}>{t(chip)}</Text>
        </View>
        <Text style={[Fonts.ssmall, Fonts.bold, Fonts.white, side]}>{t(lead)}</Text>
        <Text style={[Fonts.ltiny, Fonts.white, side]}>{t(line)}</Text>
      </View>
    </Press>
  );
}

const drawReason = ({ item }: { item: (typeof reasons)[number] }) => <Reason {...item} />;

/** On its own, so that each step of its timer draws nothing else again. */
function Reasons() {
  const [shown, setShown] = useState(0);
  return (
    <View style={styles.reasons}>
      <Slider data={reasons} renderItem={drawReason} onSnap={setShown} {...useSlideSize()} />
      <Dots sliderData={reasons} activeIndex={shown} />
    </View>
  );
}

function Reason({ title, text, img }: (typeof reasons)[number]) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  return (
    <View style={[styles.card, styles.reason, { backgroundColor: Colors.shadowmediumblue }]}>
      <View style={styles.reasonWords}>
        <Text style={[Fonts.small, Fonts.fw600, Fonts.textblue]}>{t(title)}</Text>
        <Text style={[Fonts.tiny, Fonts.textnumber]}>{t(text)}</Text>
      </View>
      <Imageurl path={pictures} name={img} style={styles.reasonPicture} />
    </View>
  );
}

const styles = StyleSheet.create({
  block: { alignItems: 'center' },
  card: { flex: 1, marginHorizontal: 2, borderRadius: 18, overflow: 'hidden' },
  words: { width: '58%', alignItems: 'flex-start', paddingHorizontal: 14 },
  right: { alignSelf: 'flex-end', alignItems: 'flex-end' },
  chip: { marginBottom: 8, paddingHorizontal: 8, paddingVertical: 3, borderRadius: 10 },
  reasons: { gap: 10 },
  reason: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 18 },
  reasonWords: { flex: 1, gap: 6 },
  reasonPicture: { width: 108, height: 108 },
});
