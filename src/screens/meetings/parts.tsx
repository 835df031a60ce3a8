import Ionicons from '@expo/vector-icons/Ionicons';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';
import type { IconName } from '@/theme/icons';
import { DefaultVariables } from '@/theme/variables';
import { shadows } from '@/theme/palette';

type BarProps = { title?: string; subtitle?: string; ground?: string; color?: string; children?: ReactNode };

/** The bar of the meeting screens: a title of one line, at the left. Children stand at the right. */
export function MeetingBar({ title, subtitle, ground, color, children }: BarProps) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const nav = useNav();
  return (
    <View style={[styles.bar, { backgroundColor: ground ?? Colors.primary }]}>
      <Press label={t('Go_back')} onPress={nav.goBack} style={Layout.center}>
        <Ionicons name="arrow-back-sharp" size={22} color={color ?? Colors.white} />
      </Press>
      <View style={Layout.fill}>
        <Text role="heading" numberOfLines={1} style={[Fonts.small, Fonts.fw600, Fonts.white]}>
          {title}
        </Text>
        {subtitle ? <Text style={[Fonts.tiny, Fonts.white]}>{subtitle}</Text> : null}
      </View>
      {children}
    </View>
  );
}

/** A value behind its icon; nothing for an empty one. */
export function Detail({ icon, text }: { icon: IconName; text: string | null }) {
  const { Colors, Fonts } = useTheme();
  if (!text) return null;
  return (
    <View style={styles.detail}>
      <Ionicons name={icon} size={13} color={Colors.shadow} />
      <Text numberOfLines={1} style={[Fonts.tiny, Fonts.textnumber, styles.shrinks]}>
        {text}
      </Text>
    </View>
  );
}

type NoticeProps = { icon: IconName; title: string; text?: string; children?: ReactNode };

/** A large icon over a few words. */
export function Notice({ icon, title, text, children }: NoticeProps) {
  const { Colors, Fonts } = useTheme();
  return (
    <View style={styles.notice}>
      <Ionicons name={icon} size={72} color={Colors.shadowlightblue} />
      <Text style={[Fonts.small, Fonts.bold, Fonts.textblue, Fonts.center]}>{title}</Text>
      {text ? <Text style={[Fonts.ssmall, Fonts.textnumber, Fonts.center]}>{text}</Text> : null}
      {children}
    </View>
  );
}

const { shadowmediumblue, white } = DefaultVariables.Colors;

export const look = StyleSheet.create({
  screen: { flex: 1, backgroundColor: shadowmediumblue },
  list: { padding: 16 },
  card: {
    padding: 14,
    borderRadius: 18,
    backgroundColor: white,
    boxShadow: shadows.card,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, marginBottom: 10 },
  bubble: {
    alignItems: 'center',
    paddingHorizontal: 8,
    paddingVertical: 6,
    borderRadius: 14,
    backgroundColor: shadowmediumblue,
  },
  action: { minWidth: 220, marginTop: 12 },
});

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: 56,
    paddingHorizontal: 8,
    paddingVertical: 4,
  },
  detail: { flexDirection: 'row', alignItems: 'center', gap: 4, maxWidth: '100%' },
  shrinks: { flexShrink: 1 },
  notice: { alignItems: 'center', gap: 8, paddingHorizontal: 24, paddingVertical: 72 },
});
