import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';

import { Button } from './Button';
import { Press } from './Press';

/** Stands in place of a screen whose record could not be read. */
export function LoadError({ onRetry, busy }: { onRetry: () => unknown; busy?: boolean }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const nav = useNav();
  return (
    <View style={[styles.screen, { backgroundColor: Colors.white }]}>
      <Text role="alert" style={[Fonts.lsmall, Fonts.fw600, Fonts.error]}>
        {t('Error')}
      </Text>
      <Button
        text="Try again"
        onClick={() => void onRetry()}
        disabled={busy}
        containerStyle={[styles.button, { backgroundColor: Colors.altprimary }]}
      />
      <Press label={t('Go_back')} onPress={nav.goBack} style={styles.back}>
        <Text style={[Fonts.ssmall, Fonts.fw500, Fonts.link]}>{t('Go_back')}</Text>
      </Press>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 12, padding: 24 },
  button: { minWidth: 160, borderRadius: 14 },
  back: { alignItems: 'center', paddingHorizontal: 16 },
});
