import { useTranslation } from 'react-i18next';
import { StyleSheet, Text } from 'react-native';

import { confirm } from '@/components/ui/confirm';
import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';

/** Marks a whole inbox as read, after asking. */
export function MarkAllRead({ question, onConfirm }: { question: string; onConfirm: () => void }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const ask = () => confirm(t('Alert'), t(question), { text: 'Yes', onPress: onConfirm });
  return (
    <Press label={t('Mark as Read')} onPress={ask} style={styles.button}>
      <Text style={[Fonts.tiny, Fonts.fw500, styles.text]}>{t('Mark as Read')}</Text>
    </Press>
  );
}

const styles = StyleSheet.create({
  button: { alignSelf: 'flex-end', paddingHorizontal: 16 },
  text: { color: '#1e8449' },
});
