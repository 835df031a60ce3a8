import Ionicons from '@expo/vector-icons/Ionicons';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Backdrop } from '@/components/ui/Backdrop';
import { Modal } from '@/components/ui/Modal';
import { Press } from '@/components/ui/Press';
import { hexToRgbA, useTheme } from '@/theme';

type Props = { title: string; close: () => void; height?: number; children: ReactNode };

/** A card over the dimmed screen, open as long as it is drawn. A tap beside it or the back button closes it too. */
export function Dialog({ title, close, height, children }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  return (
    <Modal transparent statusBarTranslucent animationType="fade" onRequestClose={close}>
      <View style={[Layout.fill, Layout.center, { backgroundColor: hexToRgbA(Colors.textGray800, 0.45) }]}>
        <Backdrop onPress={close} />
        <View
          role="dialog"
          aria-modal
          accessibilityLabel={title}
          style={[styles.card, { height, backgroundColor: Colors.white }]}
        >
          <View style={Layout.rowHCenter}>
            <Text role="heading" style={[Layout.fill, Fonts.small, Fonts.fw600, Fonts.textblue]}>
              {title}
            </Text>
            <Press label={t('Close')} onPress={close} style={styles.close}>
              <Ionicons name="close" size={22} color={Colors.darkshadow} />
            </Press>
          </View>
          {children}
        </View>
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  card: { width: '90%', maxHeight: '85%', gap: 8, padding: 20, borderRadius: 20 },
  close: { alignItems: 'center', marginVertical: -10, marginRight: -10 },
});
