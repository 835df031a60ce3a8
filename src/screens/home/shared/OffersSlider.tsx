import { useCallback, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, Platform, StyleSheet, Text, useWindowDimensions, View } from 'react-native';

import { Button } from '@/components/ui/Button';
import { Imageurl } from '@/components/ui/Imageurl';
import { Slider } from '@/components/ui/Slider';
import { useTheme } from '@/theme';
import { palette, shadows } from '@/theme/palette';

export type Offer = {
  id: number;
  /** May hold line breaks. */
  title: string;
  desc: string;
  /** File in the folder "dashboard/common" of the object store. */
  image: string;
  onPress: () => void;
};

const drawOffer = ({ item }: { item: Offer }) => <OfferCard offer={item} />;

/** Offers that pass by, with a dot for each. */
export function OffersSlider({ sliderData }: { sliderData: Offer[] }) {
  const { width } = useWindowDimensions();
  const [place] = useState(() => new Animated.Value(0));
  const onSnap = useCallback(
    (toValue: number) =>
      Animated.timing(place, { toValue, duration: 200, useNativeDriver: Platform.OS !== 'web' }).start(),
    [place],
  );
  return (
    <View>
      <Slider data={sliderData} renderItem={drawOffer} width={width} height={0.51 * width} onSnap={onSnap} />
      <View style={styles.dots} aria-hidden>
        {sliderData.map(({ id }, index) => (
          <Dot key={id} index={index} place={place} />
        ))}
      </View>
    </View>
  );
}

function Dot({ index, place }: { index: number; place: Animated.Value }) {
  const { Colors } = useTheme();
  const inputRange = [index - 1, index, index + 1];
  const near = (far: number, here: number) =>
    place.interpolate({ inputRange, outputRange: [far, here, far], extrapolate: 'clamp' });
  return (
    <View style={styles.dot}>
      <Animated.View
        style={[
          styles.fill,
          { backgroundColor: Colors.altprimary, opacity: near(0, 1), transform: [{ scale: near(0.7, 1.4) }] },
        ]}
      />
    </View>
  );
}

function OfferCard({ offer }: { offer: Offer }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const { title, desc, image, onPress } = offer;
  return (
    <View style={styles.card}>
      <View style={styles.top}>
        <View style={styles.words}>
          <Text style={[Fonts.small, Fonts.semibold, Fonts.textblue, styles.title]}>{t(title)}</Text>
          <Text style={[Fonts.tiny, { color: Colors.textGray400 }]}>{t(desc)}</Text>
        </View>
        <Imageurl path="dashboard/common" name={image} style={styles.picture} />
      </View>
      <Button
        text="View Offers"
        label={`${t('View Offers')}: ${t(title).replace('\n', ' ').replace(/,$/, '')}`}
        onClick={onPress}
        containerStyle={[styles.button, { backgroundColor: Colors.primary }]}
        style={styles.area}
        textStyle={[Fonts.ssmall, Fonts.fw600]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  dots: { flexDirection: 'row', justifyContent: 'center', gap: 10, marginTop: 10 },
  dot: { width: 7, height: 7, borderRadius: 4, backgroundColor: '#C5CDDB' },
  fill: { flex: 1, borderRadius: 4 },
  card: {
    flex: 1,
    marginHorizontal: 16,
    marginVertical: 6,
    borderRadius: 20,
    backgroundColor: palette.white,
    boxShadow: shadows.card,
    overflow: 'hidden',
  },
  top: { flex: 1, flexDirection: 'row', alignItems: 'center', paddingLeft: 16, paddingRight: 8 },
  words: { flex: 1, gap: 4 },
  title: { lineHeight: 22 },
  picture: { width: 120, height: 104 },
  button: { borderRadius: 0 },
  area: { padding: 10 },
});
