import { useTranslation } from 'react-i18next';
import { StyleSheet, Text } from 'react-native';

import { useTheme } from '@/theme';

/** Stands on a dark ground in place of what cannot be shown. */
export function NotShown({ text }: { text: string }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  return (
    <Text role="alert" style={[Fonts.ssmall, Fonts.white, Fonts.center, styles.message]}>
      {t(text)}
    </Text>
  );
}

const styles = StyleSheet.create({ message: { margin: 'auto', padding: 24 } });
