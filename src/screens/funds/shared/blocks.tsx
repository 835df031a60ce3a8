import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { ActivityIndicator, StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';

import { useTheme } from '@/theme';
import type { MaterialIconName } from '@/theme/icons';

import { cards, FootBar } from './cards';
import { layout } from './layout';

/** What the order screens are made of. Titles and labels are looked up in the translations. */

export function SectionTitle({
  icon,
  text,
  style,
}: {
  icon: MaterialIconName;
  text: string;
  style?: StyleProp<ViewStyle>;
}) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  return (
    <View style={[styles.title, style]}>
      <MaterialCommunityIcons name={icon} size={20} color={Colors.primary} aria-hidden />
      <Text role="heading" style={[Fonts.ltiny, Fonts.fw600, Fonts.textblue, Fonts.uppercase, styles.fill]}>
        {t(text)}
      </Text>
    </View>
  );
}

/** A white card, with a title if it is given one. */
export function Card({
  icon,
  title,
  children,
}: {
  icon?: MaterialIconName;
  title?: string;
  children: ReactNode;
}) {
  return (
    <View style={[cards.card, cards.padded]}>
      {icon && title ? <SectionTitle icon={icon} text={title} /> : null}
      {children}
    </View>
  );
}

export function KvPill({ k, v }: { k: string; v: string }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  return (
    <View accessible style={[cards.row, styles.pill, { borderColor: Colors.primLightDarker }]}>
      <Text style={[Fonts.tiny, Fonts.fw500, Fonts.textnumber, Fonts.uppercase]}>{t(k)}</Text>
      <Text numberOfLines={1} style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue, Fonts.right, styles.fill]}>
        {v}
      </Text>
    </View>
  );
}

type NoticeProps = { tone?: 'warning' | 'info' | 'error'; title?: string; children: ReactNode };

export function Notice({ tone = 'warning', title, children }: NoticeProps) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const [icon, color, backgroundColor] = (
    {
      warning: ['alert-outline', Colors.darkOrange, Colors.mediumorange],
      info: ['information-outline', Colors.textLink, Colors.skyblue],
      error: ['alert-circle-outline', Colors.shadowred, Colors.lightOrange],
    } as const
  )[tone];
  return (
    <View role={tone === 'error' ? 'alert' : undefined} style={[styles.notice, { backgroundColor }]}>
      <MaterialCommunityIcons name={icon} size={20} color={color} aria-hidden />
      <View style={styles.fill}>
        {title ? <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.textblue]}>{t(title)}</Text> : null}
        <Text style={[Fonts.ltiny, tone === 'error' ? { color } : Fonts.textblue]}>{children}</Text>
      </View>
    </View>
  );
}

export { SchemeLine } from './SchemeLine';
export { layout };

export function Spinner() {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  return <ActivityIndicator color={Colors.primary} accessibilityLabel={t('Loading')} />;
}

/** The buttons at the foot of a screen, side by side. */
export function ActionBar({ children }: { children: ReactNode }) {
  return (
    <FootBar>
      <View style={styles.bar}>{children}</View>
    </FootBar>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  title: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  pill: { paddingHorizontal: 12, paddingVertical: 10, borderWidth: 1, borderRadius: 12 },
  notice: { flexDirection: 'row', gap: 10, padding: 12, borderRadius: 14 },
  bar: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
});
