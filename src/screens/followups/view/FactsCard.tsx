import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { cardStyle } from '@/components/ui/Card';
import { useTheme } from '@/theme';

type Props = { title: string; subtitle: string; action?: ReactNode; children: ReactNode };

/** A titled group of facts. */
export function FactsCard({ title, subtitle, action, children }: Props) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  return (
    <View style={[cardStyle, styles.card]}>
      <View style={styles.head}>
        <View style={styles.fill}>
          <Text role="heading" style={[Fonts.small, Fonts.fw600, Fonts.textblue]}>
            {t(title)}
          </Text>
          <Text style={[Fonts.tiny, Fonts.textnumber]}>{t(subtitle)}</Text>
        </View>
        {action}
      </View>
      {children}
    </View>
  );
}

/** One fact on one line, with room for what can be done with it. */
export function Fact({
  label,
  text,
  children,
}: {
  label: string;
  text?: string | null;
  children?: ReactNode;
}) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  return (
    <View style={[styles.row, { borderColor: Colors.skyblue }]}>
      <View style={styles.fill}>
        <Text style={[Fonts.tiny, Fonts.textnumber]}>{t(label)}</Text>
        <Text numberOfLines={1} style={[Fonts.ssmall, Fonts.fw500, Fonts.textblue]}>
          {text || '-'}
        </Text>
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 0 },
  head: { flexDirection: 'row', alignItems: 'flex-start', marginBottom: 8 },
  fill: { flex: 1 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 56,
    borderTopWidth: 1,
    paddingVertical: 6,
  },
});
