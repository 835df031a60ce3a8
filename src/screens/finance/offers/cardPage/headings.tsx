import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View, type ImageStyle } from 'react-native';

import { Imageurl } from '@/components/ui/Imageurl';
import { useTheme } from '@/theme';

export const FOLDER = 'dashboard/credicard';
export const GOLD = '#FFD162';

/** The page is measured in widths of the screen. */
export type Sized = { width: number };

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

const styles = StyleSheet.create({
  centred: { alignItems: 'center' },
  cards: { zIndex: 1 },
  title: { minHeight: 100, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 10 },
  header: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 16, paddingVertical: 12 },
});
