import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Button } from '@/components/ui/Button';
import { logout } from '@/session/session';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';

/** What a user sees whose role has no place in this app. */
export function NotRegisteredScreen() {
  const { t } = useTranslation();
  const { Fonts, Colors } = useTheme();
  return (
    <View style={styles.page}>
      <Text style={[Fonts.small, Fonts.center, { color: Colors.red }]}>{t('ERR_NOT_REGISTERED')}</Text>
      <Button
        text="Logout"
        onClick={logout}
        containerStyle={[styles.button, { backgroundColor: Colors.altprimary }]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: {
    flex: 1,
    backgroundColor: palette.white,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 32,
    gap: 24,
  },
  button: { minWidth: 160, borderRadius: 12 },
});
