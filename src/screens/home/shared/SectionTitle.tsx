import { useTranslation } from 'react-i18next';
import { Image, StyleSheet, Text, View } from 'react-native';

import { useTheme } from '@/theme';

/** The heading of a part of a product home, with or without a row of stars on both sides. */
export function SectionTitle({ text, stars }: { text: string; stars?: boolean }) {
  const { t } = useTranslation();
  const { Fonts, Images } = useTheme();
  const { startstar, endstar } = Images.screens.user;
  return (
    <View style={styles.heading}>
      {stars && <Image source={startstar} style={styles.star} accessible={false} />}
      <Text role="heading" style={[Fonts.ssmall, Fonts.semibold, Fonts.textblue, Fonts.center, styles.text]}>
        {t(text)}
      </Text>
      {stars && <Image source={endstar} style={styles.star} accessible={false} />}
    </View>
  );
}

const styles = StyleSheet.create({
  heading: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 10,
    marginVertical: 18,
    paddingHorizontal: 16,
  },
  star: { width: 60, height: 24 },
  text: { flexShrink: 1, letterSpacing: 1 },
});
