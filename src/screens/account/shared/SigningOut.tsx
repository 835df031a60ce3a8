import { useTranslation } from 'react-i18next';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';

import { Modal } from '@/components/ui/Modal';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';

/** Covers the app while the session ends. The back button does not close it. */
export function SigningOut({ visible }: { visible: boolean }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  return (
    <Modal visible={visible} transparent animationType="fade" onRequestClose={() => {}}>
      <View style={styles.veil}>
        <View style={styles.box}>
          <ActivityIndicator size="large" color={Colors.primary} />
          <Text style={[Fonts.ssmall, Fonts.fw500, Fonts.textblue]}>{t('Logging out...')}</Text>
        </View>
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  veil: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: palette.scrimDark },
  box: {
    minWidth: 180,
    alignItems: 'center',
    gap: 12,
    padding: 28,
    borderRadius: 20,
    backgroundColor: palette.white,
  },
});
