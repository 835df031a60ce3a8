import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Spinner } from '@/components/ui/Spinner';
import { useTheme } from '@/theme';

/** The spinner, and what it waits for. */
export function Waiting({ text }: { text: string }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  return (
    <View style={styles.page}>
      <Spinner style={styles.spinner} />
      <Text style={[Fonts.ltiny, Fonts.textnumber]}>{t(text)}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  spinner: { flexGrow: 0, paddingVertical: 12 },
});
