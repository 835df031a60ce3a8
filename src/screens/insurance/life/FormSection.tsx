import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';

import { useTheme } from '@/theme';
import {
  alpha,
  Animated,
  cardShadow,
  Icon,
  INK,
  layoutIn,
  NAVY,
  sectionIn,
  type IconName,
} from '@/theme/workspace';

type Props = {
  title: string;
  icon?: IconName;
  tint?: string;
  /** Its place among the cards: they come in one after the other. */
  index?: number;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** A titled card around some fields of a long form. */
export function FormSection({ title, icon = 'file-text', tint = NAVY, index = 0, style, children }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  return (
    <Animated.View
      entering={sectionIn(index * 80)}
      layout={layoutIn()}
      style={[styles.card, cardShadow, { backgroundColor: Colors.white }, style]}
    >
      <View style={styles.head}>
        <View style={[styles.mark, { backgroundColor: alpha(tint, 0.09) }]}>
          <Icon name={icon} size={14} color={tint} />
        </View>
        <Text role="heading" style={[Fonts.ssmall, Fonts.bold, styles.title]}>
          {t(title)}
        </Text>
      </View>
      {children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  card: { borderRadius: 16, padding: 16, marginBottom: 14 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 10, marginBottom: 16 },
  mark: { width: 28, height: 28, borderRadius: 8, alignItems: 'center', justifyContent: 'center' },
  title: { flex: 1, color: INK },
});
