import Ionicons from '@expo/vector-icons/Ionicons';
import { Image } from 'expo-image';
import type { ComponentProps, ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { TextBox } from '@/components/forms/fields/TextBox';
import { FormScroll } from '@/components/forms/FormScroll';
import { useTheme } from '@/theme';
import { shadows } from '@/theme/palette';

/** The deep blue of the loan wizards. */
export const night = '#151a6b';

type PageProps = {
  heading: string;
  /** A second line of the heading, in colour. */
  highlight?: string;
  picture?: 'loanBG' | 'loanImg';
  footer?: ReactNode;
  children: ReactNode;
};

/** A step that asks one question, over a picture. Its texts are looked up in the translations. */
export function StepPage({ heading, highlight, picture = 'loanImg', footer, children }: PageProps) {
  const { t } = useTranslation();
  const { Colors, Fonts, Images, Layout } = useTheme();
  return (
    <View style={Layout.fill}>
      <Image source={Images.pos[picture]} style={StyleSheet.absoluteFill} accessible={false} />
      <FormScroll
        footer={<View style={{ backgroundColor: Colors.white }}>{footer}</View>}
        contentContainerStyle={styles.page}
      >
        <Text role="heading" style={[Fonts.lsmall, Fonts.fw600, Fonts.textblue, Fonts.center]}>
          {t(heading)}
          {highlight ? <Text style={Fonts.link}>{`\n${t(highlight)}`}</Text> : null}
        </Text>
        {children}
      </FormScroll>
    </View>
  );
}

export function Panel({ children }: { children: ReactNode }) {
  const { Colors } = useTheme();
  return <View style={[styles.panel, { backgroundColor: Colors.white }]}>{children}</View>;
}

/** What lenders look at. A note may run over several translated lines. */
export function Eligibility({ notes }: { notes: readonly (readonly string[])[] }) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  return (
    <View style={[styles.notes, { backgroundColor: Colors.shadowmediumblue }]}>
      <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.textblue]}>{t('Eligibility')}</Text>
      {notes.map((lines) => (
        <View key={lines[0]} style={styles.note}>
          <Ionicons name="star" size={12} color={Colors.rating} style={styles.star} aria-hidden />
          <Text style={[Layout.fill, Fonts.tiny, Fonts.textblue]}>
            {lines.map((line) => t(line)).join(' ')}
          </Text>
        </View>
      ))}
    </View>
  );
}

/** The large field for an amount in rupees. */
export function AmountBox({ label, ...input }: ComponentProps<typeof TextBox> & { label: string }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const figures = [Fonts.regular, Fonts.fw600, Fonts.textblue];
  return (
    <View style={[styles.amount, { backgroundColor: Colors.white, borderColor: Colors.mediumblue }]}>
      <Text style={figures}>₹ </Text>
      <TextBox
        {...input}
        accessibilityLabel={t(label)}
        keyboardType="number-pad"
        inputMode="numeric"
        placeholderTextColor={Colors.textGray200}
        style={[figures, styles.figures]}
      />
    </View>
  );
}

/** Keeps its line when there is nothing to say, so that nothing below it jumps. */
export function Complaint({ message }: { message?: string | null }) {
  const { Fonts } = useTheme();
  return (
    <Text role={message ? 'alert' : undefined} style={[Fonts.tiny, Fonts.error, Fonts.center]}>
      {message || ' '}
    </Text>
  );
}

const styles = StyleSheet.create({
  page: { gap: 12, paddingBottom: 16 },
  panel: { padding: 14, borderRadius: 18, boxShadow: shadows.card },
  notes: { gap: 4, padding: 12, borderRadius: 12 },
  note: { flexDirection: 'row', gap: 8 },
  star: { marginTop: 3 },
  amount: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 18,
    borderWidth: 1,
    borderRadius: 16,
  },
  figures: { flex: 1, minWidth: 0, minHeight: 56, paddingVertical: 0, outlineWidth: 0 },
});
