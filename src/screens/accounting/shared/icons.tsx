import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';
import type { IconName } from '@/theme/icons';

import { wash } from './tones';

/** A button in a blue top bar. */
export function HeaderIcon({ label, icon, onPress }: { label: string; icon: IconName; onPress: () => void }) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  return (
    <Press label={t(label)} onPress={onPress} style={styles.header}>
      <Ionicons name={icon} size={26} color={Colors.white} />
    </Press>
  );
}

export function IconBadge({ icon, color }: { icon: IconName; color: string }) {
  return (
    <View aria-hidden style={[styles.badge, { backgroundColor: wash(color) }]}>
      <Ionicons name={icon} size={22} color={color} />
    </View>
  );
}

export function Chevron() {
  const { Colors } = useTheme();
  return <Ionicons name="chevron-forward" size={18} color={Colors.shadow} aria-hidden />;
}

const styles = StyleSheet.create({
  header: { alignItems: 'center' },
  badge: { width: 44, height: 44, borderRadius: 22, alignItems: 'center', justifyContent: 'center' },
});
