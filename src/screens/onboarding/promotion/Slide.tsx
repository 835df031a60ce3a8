import Ionicons from '@expo/vector-icons/Ionicons';
import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import {
  Animated,
  Platform,
  StyleSheet,
  Text,
  useWindowDimensions,
  View,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type ScrollView,
} from 'react-native';

import { Image } from '@/components/ui/Image';
import { Press } from '@/components/ui/Press';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';

const pages = [
  {
    picture: 'slide1',
    title: 'Become a certified PoSP',
    text: 'With zero investment Become a\nFinancial Advisor today',
  },
  { picture: 'slide2', title: 'Grow your career', text: 'Multiple opportunities to advance\nyour career' },
  { picture: 'slide3', title: 'Earn upto 1 Lakh', text: 'every month Get Surprise\nrewards & perks' },
] as const;

/** The partner programme in three pictures. */
export default function Slide() {
  const { t } = useTranslation();
  const { Colors, Fonts, Images, Layout } = useTheme();
  const { width, height } = useWindowDimensions();
  // On a small phone the picture gives way, not the words.
  const side = Math.min(300, 0.4 * height);
  const nav = useNav();
  const pager = useRef<ScrollView>(null);
  const [offset] = useState(() => new Animated.Value(0));
  const [current, setCurrent] = useState(0);

  const show = (page: number) => pager.current?.scrollTo({ x: page * width });
  const onScroll = Animated.event([{ nativeEvent: { contentOffset: { x: offset } } }], {
    useNativeDriver: Platform.OS !== 'web',
    listener: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
      setCurrent(Math.round(nativeEvent.contentOffset.x / width)),
  });
  const wholeAt = (page: number, aside: number) =>
    offset.interpolate({
      inputRange: [page - 1, page, page + 1].map((at) => at * width),
      outputRange: [aside, 1, aside],
      extrapolate: 'clamp',
    });

  return (
    <View style={[Layout.fill, { backgroundColor: Colors.primary }]}>
      <ScreenHeader Color="transparent" home={false} />
      <Animated.ScrollView
        ref={pager}
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={onScroll}
        contentContainerStyle={styles.pages}
      >
        {pages.map(({ picture, title, text }, at) => (
          <Animated.View
            key={title}
            style={[
              styles.page,
              { width, opacity: wholeAt(at, 0.5), transform: [{ scale: wholeAt(at, 0.8) }] },
            ]}
          >
            <Image source={Images.pos[picture]} contentFit="contain" style={{ width: side, height: side }} />
            <Text role="heading" style={[Fonts.regular, Fonts.bold, Fonts.white, Fonts.center]}>
              {t(title)}
            </Text>
            <Text style={[Fonts.small, Fonts.white, Fonts.center]}>{t(text)}</Text>
          </Animated.View>
        ))}
      </Animated.ScrollView>
      <View style={Layout.rowCenter}>
        {pages.map(({ title }, at) => (
          <Press
            key={title}
            role="tab"
            label={t(title)}
            selected={at === current}
            onPress={() => show(at)}
            style={styles.dotArea}
          >
            <View
              style={[
                styles.dot,
                at === current
                  ? { width: 18, backgroundColor: Colors.secondary }
                  : { backgroundColor: Colors.dot },
              ]}
            />
          </Press>
        ))}
      </View>
      <ScreenFoot style={styles.foot}>
        {current < pages.length - 1 ? (
          <Press
            rapid
            label={t('Next')}
            onPress={() => show(current + 1)}
            style={[styles.next, { backgroundColor: Colors.secondary, borderColor: Colors.altprimary }]}
          >
            <Ionicons name="arrow-forward" size={26} color={Colors.textGray800} />
          </Press>
        ) : (
          <WideButton text="Get Started" onClick={() => nav.navigate('PosLanding')} />
        )}
      </ScreenFoot>
    </View>
  );
}

const styles = StyleSheet.create({
  pages: { alignItems: 'center' },
  page: { alignItems: 'center', gap: 8, paddingHorizontal: 20 },
  dotArea: { minWidth: 28, alignItems: 'center' },
  dot: { width: 10, height: 6, borderRadius: 3 },
  foot: { minHeight: 100, justifyContent: 'center' },
  next: {
    alignSelf: 'center',
    alignItems: 'center',
    width: 68,
    height: 68,
    borderRadius: 34,
    borderWidth: 6,
  },
});
