import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View, type ViewStyle } from 'react-native';

import { GradientText } from '@/components/ui/GradientText';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';

import type { points, promotions, rewards, waivedFees } from './content';
import { GOLD, Picture, type Sized } from './headings';

const shine = [palette.white, GOLD] as const;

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
