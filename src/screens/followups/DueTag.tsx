import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { useTheme } from '@/theme';

import { dueOf } from './due';

/** A quiet word on a follow-up that is due soon or should have been done. */
export function DueTag({ followup }: { followup: Parameters<typeof dueOf>[0] }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const due = dueOf(followup);
  if (!due) return null;
  const [ground, color] =
    due === 'Overdue'
      ? [Colors.lightOrange, Colors.shadowred]
      : due === 'Tomorrow'
        ? [Colors.shadowmediumblue, Colors.darkshadow]
        : [Colors.secLight, Colors.darkGreen];
  return (
    <View style={[styles.tag, { backgroundColor: ground }]}>
      <Text style={[Fonts.tiny, Fonts.fw600, { color }]}>{t(due)}</Text>
    </View>
  );
}

const styles = StyleSheet.create({ tag: { paddingHorizontal: 10, paddingVertical: 4, borderRadius: 12 } });
