import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';

type Props = { header: string; title: string; uppercase?: boolean; children: ReactNode };

/** A page of plain reading on the firm. */
export function FirmPage({ header, title, uppercase, children }: Props) {
  const { Fonts, Colors } = useTheme();
  return (
    <View style={styles.page}>
      <ScreenHeader headerName={header} />
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
        <Text
          role="heading"
          style={[
            Fonts.lsmall,
            Fonts.bold,
            Fonts.center,
            uppercase && Fonts.uppercase,
            { color: Colors.primary },
          ]}
        >
          {title}
        </Text>
        {children}
      </ScrollView>
    </View>
  );
}

export function Section({ title, children }: { title: string; children: ReactNode }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  return (
    <View style={styles.section}>
      <Text role="heading" style={[Fonts.small, Fonts.bold, Fonts.textblue]}>
        {t(title)}
      </Text>
      {children}
    </View>
  );
}

export function Line({ children }: { children: ReactNode }) {
  const { Fonts, Colors } = useTheme();
  return <Text style={[Fonts.ssmall, styles.line, { color: Colors.textGray400 }]}>{children}</Text>;
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: palette.white },
  content: { padding: 24, paddingBottom: 48, gap: 16 },
  section: { gap: 8, marginTop: 8 },
  line: { lineHeight: 23 },
});
