import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';

import { Button } from './Button';
import { Press } from './Press';

type Props = {
  onRetry: () => unknown;
  busy?: boolean;
  /** For one block of a screen whose rest stays: low, without a ground and without the way back. */
  block?: boolean;
  /** In place of the usual words; looked up in the translations. */
  message?: string;
};

/** Stands in place of what could not be read. */
export function LoadError({ onRetry, busy, block, message }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const nav = useNav();
  if (block) {
    return (
      <View style={styles.block}>
        <Ionicons name="cloud-offline-outline" size={28} color={Colors.shadow} aria-hidden />
        <Text role="alert" style={[Fonts.ltiny, Fonts.center, Fonts.textnumber]}>
          {t(message ?? 'This could not be loaded')}
        </Text>
        <Press label={t('Try again')} onPress={() => void onRetry()} disabled={busy} style={styles.back}>
          <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.link]}>{t('Try again')}</Text>
        </Press>
      </View>
    );
  }
  return (
    <View style={[styles.screen, { backgroundColor: Colors.white }]}>
      <Ionicons name="cloud-offline-outline" size={56} color={Colors.shadowlightblue} aria-hidden />
      <Text role="alert" style={[Fonts.lsmall, Fonts.fw600, Fonts.error, Fonts.center]}>
        {t(message ?? 'Error')}
      </Text>
      {!message && (
        <Text style={[Fonts.ssmall, Fonts.center, Fonts.textnumber]}>{t('This could not be loaded')}</Text>
      )}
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
  // High enough that the flash message about the failure leaves the buttons free, on a short phone too.
  screen: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 12,
    padding: 24,
    paddingBottom: 140,
  },
  block: { alignItems: 'center', gap: 4, paddingHorizontal: 16, paddingTop: 20, paddingBottom: 8 },
  button: { minWidth: 160, borderRadius: 14 },
  back: { alignItems: 'center', paddingHorizontal: 16 },
});
