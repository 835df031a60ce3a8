import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';

import { hexToRgbA, useTheme } from '@/theme';

import { Backdrop } from './Backdrop';
import { CloseButton } from './CloseButton';
import { Modal } from './Modal';

type Props = {
  title: string;
  onClose: () => void;
  /** A tap beside the box closes it too. */
  cancelable?: boolean;
  /** Off for content that brings its own list. */
  scrolls?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** A box over the screen, open while it is drawn. The cross and the phone's back button close it. */
export function Dialog({ title, onClose, cancelable, scrolls = true, style, children }: Props) {
  const { Colors, Fonts } = useTheme();
  return (
    <Modal transparent statusBarTranslucent animationType="fade" onRequestClose={onClose}>
      <View style={[styles.backdrop, { backgroundColor: hexToRgbA(Colors.textGray800, 0.5) }]}>
        {cancelable && <Backdrop onPress={onClose} />}
        <View
          role="dialog"
          aria-modal
          accessibilityLabel={title}
          style={[styles.box, { backgroundColor: Colors.white }, style]}
        >
          <View style={styles.head}>
            <Text role="heading" style={[Fonts.small, Fonts.fw600, Fonts.textblue, styles.title]}>
              {title}
            </Text>
            <CloseButton onPress={onClose} />
          </View>
          {scrolls ? (
            <ScrollView contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
              {children}
            </ScrollView>
          ) : (
            <View style={styles.fixed}>{children}</View>
          )}
        </View>
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  backdrop: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  box: { width: '90%', maxWidth: 420, maxHeight: '86%', borderRadius: 20, overflow: 'hidden' },
  head: { flexDirection: 'row', alignItems: 'flex-start', padding: 6, paddingLeft: 20, paddingBottom: 0 },
  title: { flex: 1, paddingVertical: 10 },
  fixed: { flexGrow: 1, flexShrink: 1, gap: 8, padding: 20, paddingTop: 0 },
  content: { gap: 14, padding: 20, paddingTop: 4 },
});
