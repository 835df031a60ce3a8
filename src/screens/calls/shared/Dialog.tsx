import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { Backdrop } from '@/components/ui/Backdrop';
import { Modal } from '@/components/ui/Modal';
import { hexToRgbA, useTheme } from '@/theme';

type Props = { title: string; close: () => void; height?: number; children: ReactNode };

/** A card over the dimmed screen, open as long as it is drawn. A tap beside it or the back button closes it. */
export function Dialog({ title, close, height, children }: Props) {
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
          <Text role="heading" style={[Fonts.small, Fonts.fw600, Fonts.textblue]}>
            {title}
          </Text>
          {children}
        </View>
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  card: { width: '90%', maxHeight: '85%', gap: 8, padding: 20, borderRadius: 20 },
});
