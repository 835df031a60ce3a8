import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';
import Animated, { useAnimatedStyle, withSpring, type SharedValue } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useDrawer } from '@/components/ui/DrawerContext';
import { HeaderButton } from '@/components/ui/HeaderButton';
import { Image } from '@/components/ui/Image';
import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';

import { BackArrow } from './BackArrow';
import { chasedPose, followingPose, titleOpacity } from './headerMotion';

const SPRING = { mass: 0.5 };

type Props = {
  title: string;
  /** Springs chase the scrolling, in place of following it. */
  springy?: boolean;
  sv: SharedValue<number>;
  headerHeight: number;
  dates: string;
  onDates: () => void;
};

/** The head of a dashboard. It shrinks with the list below it without being drawn again. */
export function CollapsingHeader({ title, springy = false, sv, headerHeight, dates, onDates }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts, Images, Layout } = useTheme();
  const { openDrawer } = useDrawer();
  const inset = useSafeAreaInsets().top;
  const poseAt = springy ? chasedPose : followingPose;

  const block = useAnimatedStyle(() => {
    const { height } = poseAt(sv.get(), headerHeight);
    return { height: springy ? withSpring(height, SPRING) : height };
  });
  const layer = useAnimatedStyle(() => {
    const { left, top, scale } = poseAt(sv.get(), headerHeight);
    return {
      transform: [
        { translateX: springy ? withSpring(left, SPRING) : left },
        { translateY: springy ? withSpring(top, SPRING) : top },
        { scale: springy ? withSpring(scale, SPRING) : scale },
      ],
    };
  });
  const fading = useAnimatedStyle(() => ({ opacity: titleOpacity(sv.get(), headerHeight, inset) }));

  return (
    <Animated.View style={[styles.block, { backgroundColor: Colors.primary }, block]}>
      <Animated.View style={[StyleSheet.absoluteFill, layer]}>
        <Image
          source={Images.screens.ruzuraro.campaignCall.dashboard.ruzuraroer}
          style={styles.picture}
          contentFit="contain"
          accessible={false}
        />
      </Animated.View>
      <View style={[Layout.rowHCenter, styles.bar]}>
        <BackArrow />
        <Animated.View style={[Layout.fill, Layout.rowHCenter, fading]}>
          <Text role="heading" numberOfLines={1} style={[Layout.fill, Fonts.lsmall, Fonts.bold, Fonts.white]}>
            {t(title)}
          </Text>
          <Press label={t('Menu')} onPress={openDrawer} style={Layout.alignItemsCenter}>
            <Image
              source={Images.screens.menubar}
              style={styles.menu}
              tintColor={Colors.white}
              accessible={false}
            />
          </Press>
        </Animated.View>
      </View>
      <Animated.Text style={[Fonts.tiny, Fonts.fw500, Fonts.white, styles.subtitle, fading]}>
        {t('View, dial and update your calls')}
      </Animated.Text>
      <View style={styles.dates}>
        <Text style={[Fonts.tiny, Fonts.white]}>{t('select date range')}</Text>
        <HeaderButton
          text={`${dates}  ∨`}
          clickEvt={onDates}
          style={styles.pill}
          tStyle={[Fonts.tiny, Fonts.fw600]}
        />
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  block: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    zIndex: 10,
    overflow: 'hidden',
    borderBottomLeftRadius: 24,
    borderBottomRightRadius: 24,
  },
  picture: { position: 'absolute', right: 10, bottom: 0, width: 180, height: 130 },
  bar: { paddingTop: 6, paddingHorizontal: 8 },
  menu: { width: 23, height: 18 },
  subtitle: { marginLeft: 20, maxWidth: '58%' },
  dates: { position: 'absolute', left: 20, bottom: 16, gap: 4, alignItems: 'flex-start' },
  pill: { minWidth: 170, paddingHorizontal: 4 },
});
