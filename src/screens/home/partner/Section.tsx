import Ionicons from '@expo/vector-icons/Ionicons';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';
import { short } from '@/translations';

type Props = { title: string; onViewAll?: () => void; children: ReactNode };

/** A heading with its content, and the way to all of it. */
export function Section({ title, onViewAll, children }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  return (
    <View style={styles.section}>
      <View style={styles.head}>
        <Text
          role="heading"
          aria-level={2}
          style={[Fonts.lsmall, Fonts.semibold, Fonts.textblue, styles.title]}
        >
          {t(title)}
        </Text>
        {onViewAll && (
          <Press label={`${t('View All')}, ${t(title)}`} role="link" onPress={onViewAll} style={styles.all}>
            <Text style={[Fonts.ltiny, Fonts.fw500, { color: Colors.textLink }]}>{t(short('View All'))}</Text>
            <Ionicons name="chevron-forward" size={14} color={Colors.textLink} />
          </Press>
        )}
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  section: { marginTop: 20 },
  head: { flexDirection: 'row', alignItems: 'center', minHeight: 44, paddingHorizontal: 16 },
  title: { flex: 1 },
  all: { flexDirection: 'row', alignItems: 'center', gap: 2 },
});
