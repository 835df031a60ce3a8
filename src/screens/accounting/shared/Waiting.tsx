import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Spinner } from '@/components/ui/Spinner';
import { useTheme } from '@/theme';

/** Says what is on its way, where a form waits for its record. */
export function Waiting({ text }: { text: string }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  return (
    <View style={styles.waiting}>
      <Spinner small />
      <Text style={[Fonts.ltiny, Fonts.textnumber]}>{t(text)}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  waiting: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 12 },
});
