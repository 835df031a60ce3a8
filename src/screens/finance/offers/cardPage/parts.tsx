import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View, type ImageStyle, type ViewStyle } from 'react-native';

import { GradientText } from '@/components/ui/GradientText';
import { Imageurl } from '@/components/ui/Imageurl';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';

import type { points, promotions, rewards, waivedFees } from './content';

export const FOLDER = 'dashboard/credicard';
export const GOLD = '#FFD162';
const shine = [palette.white, GOLD] as const;

/** The page is measured in widths of the screen. */
type Sized = { width: number };

export const Picture = ({ name, ...style }: { name: string } & ImageStyle) => (
  <Imageurl path={FOLDER} name={name} style={style} />
);

export function CreditCardIllustration({ width }: Sized) {
  const beside = { position: 'absolute', bottom: 70, width: 0.12 * width, height: 0.25 * width } as const;
  return (
    <View style={styles.centred}>
      <View style={styles.cards}>
        <Picture name="star2.png" position="absolute" top={-10} right={-24} width={14} height={22} />
        <Picture name="credit-card.png" width={0.5 * width} height={0.45 * width} />
        <Picture name="bag-card.png" {...beside} left={-50} />
        <Picture name="gift.png" {...beside} right={-60} />
        <Picture
          name="coin.png"
          position="absolute"
          top={0.28 * width}
          left={0.07 * width}
          width={0.1 * width}
          height={0.25 * width}
        />
      </View>
      <Picture name="stage.png" width={0.7 * width} height={0.17 * width} marginTop={-0.07 * width} />
    </View>
  );
}

/** A heading between stars, on the blue ground. */
export function Title({ children }: { children: ReactNode }) {
  const { Fonts, Layout } = useTheme();
  return (
    <View style={styles.title}>
      <Picture name="left-star.png" width={48} height={80} />
      <Text role="heading" style={[Layout.fill, Fonts.lsmall, Fonts.fw600, Fonts.white, Fonts.center]}>
        {children}
      </Text>
      <Picture name="right-star.png" width={48} height={80} />
    </View>
  );
}

export function TitleHeader({ title, subtitle, width }: Sized & { title: string; subtitle: string }) {
  const { t } = useTranslation();
  const { Fonts, Layout } = useTheme();
  return (
    <View style={styles.header}>
      <View style={Layout.fill}>
        <Text role="heading" style={[Fonts.lregular, Fonts.fw600, Fonts.primary]}>
          {t(title)}
        </Text>
        <Text style={[Fonts.small, Fonts.textnumber]}>{t(subtitle)}</Text>
      </View>
      <Imageurl path="pos/course" name="star.png" style={{ width: width / 10, height: width / 10 }} />
    </View>
  );
}

/** A blue tile in a thin, shining frame. */
function Framed({ size, children }: { size: ViewStyle; children: ReactNode }) {
  const { Colors } = useTheme();
  return (
    <LinearGradient colors={shine} style={[styles.frame, size]}>
      <LinearGradient colors={[Colors.textLink, Colors.altprimary]} style={styles.framed}>
        {children}
      </LinearGradient>
    </LinearGradient>
  );
}

export function Rewards({ title, subtitle, width }: Sized & (typeof rewards)[number]) {
  const { t } = useTranslation();
  const { Fonts, FontSize } = useTheme();
  return (
    <Framed size={{ width: '47.5%', minHeight: 0.35 * width }}>
      <View style={styles.centred}>
        <GradientText
          text={title}
          fontSize={FontSize.slarge}
          gradientColors={shine}
          svgWidth={110}
          svgHeight={44}
          x={55}
        />
        <Text style={[Fonts.ltiny, Fonts.white, Fonts.center]}>{t(subtitle)}</Text>
      </View>
    </Framed>
  );
}

export function FreeCards({
  title,
  subtitle,
  titleColor,
  gradientColors,
  width,
}: Sized & (typeof waivedFees)[number]) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  return (
    <LinearGradient colors={gradientColors} style={[styles.tile, styles.fee, { minHeight: 0.35 * width }]}>
      <View>
        <Text style={[Fonts.medium, Fonts.bold, { color: titleColor }]}>{`₹${title}`}</Text>
        <View style={[styles.strike, { backgroundColor: titleColor }]} />
      </View>
      <Text style={[Fonts.ltiny, Fonts.fw500, Fonts.textblue, Fonts.center]}>{t(subtitle)}</Text>
    </LinearGradient>
  );
}

export function Promotions({ img, title, title2, subtitle, width }: Sized & (typeof promotions)[number]) {
  const { t } = useTranslation();
  const { Fonts, FontSize, Layout } = useTheme();
  const line = {
    fontSize: FontSize.regular,
    gradientColors: shine,
    svgWidth: 0.54 * width,
    svgHeight: 28,
    x: 0,
  };
  return (
    <Framed size={{ width: '100%', minHeight: 0.4 * width }}>
      <View style={styles.promotion}>
        <Picture name={img} width={0.24 * width} height={0.24 * width} />
        <View style={Layout.fill}>
          <GradientText {...line} text={t(title)} textAnchor="start" />
          <GradientText {...line} text={t(title2)} textAnchor="start" />
          <Text style={[Fonts.tiny, Fonts.white]}>{t(subtitle).replace('\n', ' ')}</Text>
        </View>
      </View>
    </Framed>
  );
}

export function MarketPlace({ img, title, subtitle, textColor, width }: Sized & (typeof points)[number]) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  return (
    <LinearGradient
      colors={[Colors.skyblue, Colors.lightblue]}
      style={[styles.tile, styles.promotion, { minHeight: 0.35 * width }]}
    >
      <Picture name={img} width={70} height={70} />
      <View>
        <Text style={[Fonts.lsmall, Fonts.fw600, { color: Colors[textColor] }]}>{t(title)}</Text>
        <Text style={[Fonts.ltiny, Fonts.textblue]}>{t(subtitle)}</Text>
      </View>
    </LinearGradient>
  );
}

const styles = StyleSheet.create({
  centred: { alignItems: 'center' },
  cards: { zIndex: 1 },
  title: { minHeight: 100, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 10 },
  header: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 16, paddingVertical: 12 },
  frame: { padding: 1, borderRadius: 17 },
  framed: { flexGrow: 1, justifyContent: 'center', padding: 10, borderRadius: 16 },
  tile: { padding: 14, borderRadius: 16 },
  fee: { width: '47.5%', alignItems: 'center', justifyContent: 'center' },
  strike: {
    position: 'absolute',
    top: '46%',
    left: -4,
    right: -4,
    height: 2,
    transform: [{ rotate: '-20deg' }],
  },
  promotion: { flexDirection: 'row', alignItems: 'center', gap: 12 },
});
