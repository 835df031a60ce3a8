import Ionicons from '@expo/vector-icons/Ionicons';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { FormScroll } from '@/components/forms/FormScroll';
import { Card } from '@/components/ui/Card';
import { Image } from '@/components/ui/Image';
import { useTheme } from '@/theme';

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

/** Fields keep their own distance. */
export const Panel = ({ children }: { children: ReactNode }) => <Card style={styles.panel}>{children}</Card>;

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

const styles = StyleSheet.create({
  page: { gap: 12, paddingBottom: 16 },
  panel: { gap: 0 },
  notes: { gap: 4, padding: 12, borderRadius: 12 },
  note: { flexDirection: 'row', gap: 8 },
  star: { marginTop: 3 },
});
