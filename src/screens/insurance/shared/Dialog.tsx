import Ionicons from '@expo/vector-icons/Ionicons';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { KeyboardAvoidingView, ScrollView, StyleSheet, Text, View } from 'react-native';

import { Modal } from '@/components/ui/Modal';
import { Press } from '@/components/ui/Press';
import { hexToRgbA, useTheme } from '@/theme';

type Props = { title: string; onClose: () => void; children: ReactNode };

/** A box over the screen, open while it is drawn. The cross and the phone's back button close it. */
export function Dialog({ title, onClose, children }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  return (
    <Modal transparent statusBarTranslucent animationType="fade" onRequestClose={onClose}>
      <KeyboardAvoidingView
        behavior="padding"
        style={[styles.backdrop, { backgroundColor: hexToRgbA(Colors.textGray800, 0.5) }]}
      >
        <View
          role="dialog"
          aria-modal
          accessibilityLabel={title}
          style={[styles.box, { backgroundColor: Colors.white }]}
        >
          <View style={styles.head}>
            <Text role="heading" style={[Fonts.small, Fonts.fw600, Fonts.textblue, styles.title]}>
              {title}
            </Text>
            <Press label={t('Close')} onPress={onClose} style={styles.close}>
              <Ionicons name="close" size={22} color={Colors.darkshadow} />
            </Press>
          </View>
          <ScrollView contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
            {children}
          </ScrollView>
        </View>
      </KeyboardAvoidingView>
    </Modal>
  );
}

const styles = StyleSheet.create({
  backdrop: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  box: { width: '90%', maxWidth: 420, maxHeight: '86%', borderRadius: 20, overflow: 'hidden' },
  head: { flexDirection: 'row', alignItems: 'flex-start', padding: 6, paddingLeft: 20, paddingBottom: 0 },
  title: { flex: 1, paddingVertical: 10 },
  close: { alignItems: 'center' },
  content: { gap: 14, padding: 20, paddingTop: 4 },
});
