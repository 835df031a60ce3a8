import Ionicons from '@expo/vector-icons/Ionicons';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { LayoutAnimation, StyleSheet, Text, View } from 'react-native';

import { useTheme } from '@/theme';
import { palette, shadows } from '@/theme/palette';

import { Press } from './Press';

type Faq = { id?: unknown; title: string; content: string | readonly string[] };

/** Questions that open one at a time. The texts are drawn as they are. */
export function FaqUI({ data }: { data: readonly Faq[] }) {
  const { t } = useTranslation();
  const { Colors, Fonts, Gutters, Layout } = useTheme();
  const [open, setOpen] = useState<number>();

  const toggle = (at: number) => {
    LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
    setOpen(at === open ? undefined : at);
  };

  return (
    <View>
      <Text role="heading" allowFontScaling={false} style={[Fonts.center, Gutters.tinyBMargin]}>
        <Text style={[Fonts.semibold, styles.heading, Fonts.textblue]}>{t("FAQ'S")}</Text>
        <Text style={[Fonts.fw300, Fonts.textblue]}>{`\n${t('we’d love to answer!')}`}</Text>
      </Text>
      {data.map(({ title, content }, at) => {
        const isOpen = at === open;
        const paragraphs = typeof content === 'string' ? [content] : content;
        return (
          // oxlint-disable-next-line react/no-array-index-key -- an item is known by its place only
          <View key={at} style={styles.card}>
            <Press
              label={title}
              expanded={isOpen}
              onPress={() => toggle(at)}
              style={[Layout.rowHCenter, styles.row]}
            >
              <View style={[styles.accent, { backgroundColor: Colors.secondary }]} />
              <Text style={[Fonts.ltiny, Fonts.left, Fonts.textblue, Fonts.semibold, Layout.fill]}>
                {title}
              </Text>
              <Ionicons name={isOpen ? 'chevron-up' : 'chevron-down'} size={22} color={Colors.primary} />
            </Press>
            {isOpen && (
              <View style={styles.answer}>
                {paragraphs.map((paragraph) => (
                  <Text key={paragraph} style={[Fonts.tiny, Fonts.textblue, styles.paragraph]}>
                    {paragraph}
                  </Text>
                ))}
              </View>
            )}
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  heading: { fontSize: 19, lineHeight: 25 },
  card: {
    marginHorizontal: 16,
    marginBottom: 10,
    overflow: 'hidden',
    borderRadius: 14,
    backgroundColor: palette.white,
    boxShadow: shadows.card,
  },
  row: { paddingVertical: 14, paddingRight: 12, gap: 10 },
  accent: { alignSelf: 'stretch', width: 2, marginVertical: -4 },
  answer: { margin: 8, marginTop: 0, padding: 12, gap: 8, borderRadius: 10, backgroundColor: '#FAF9FF' },
  paragraph: { lineHeight: 20 },
});
