import Ionicons from '@expo/vector-icons/Ionicons';
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { useTheme } from '@/theme';
import type { MaterialIconName } from '@/theme/icons';
import { palette, shadows } from '@/theme/palette';

import { Modal } from './Modal';
import { Press } from './Press';

type Props = {
  isVisible?: boolean;
  title?: string;
  message?: string;
  /** Without it there is no confirm button. */
  onConfirm?: () => unknown;
  /** Looked up in the translations. */
  onConfirmText?: string;
  /** The "No" button and the phone's back button; without it there is no "No". */
  onCancel?: () => unknown;
  /** In place of "No"; looked up in the translations. */
  onCancelText?: string;
  customIcon?: ReactNode;
  iconName?: MaterialIconName;
  /** Any text makes the confirm button grey. */
  yesBgColor?: string;
  /** Any text makes the "No" button green. */
  noBgColor?: string;
  /** With `onCancel`: a close cross, which calls `setIsAlertVisible(false)`. */
  isDisable?: boolean;
  /** Without `onCancel`, it alone gives the cross. */
  setIsAlertVisible?: (visible: boolean) => void;
};

/** The Yes/No dialog. Title and message are drawn as they are. */
export function CustomAlert({ isVisible = true, ...card }: Props) {
  return (
    <Modal
      transparent
      animationType="fade"
      visible={isVisible}
      onRequestClose={() => (card.onCancel ? card.onCancel() : card.setIsAlertVisible?.(false))}
    >
      <View style={styles.backdrop}>
        <AlertCard {...card} />
      </View>
    </Modal>
  );
}

/** The dialog's card alone, for a layer that brings its own ground. */
export function AlertCard({
  title,
  message,
  onConfirm,
  onConfirmText = 'Yes',
  onCancel,
  onCancelText = 'No',
  customIcon,
  iconName,
  yesBgColor,
  noBgColor,
  isDisable,
  setIsAlertVisible,
}: Omit<Props, 'isVisible'>) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const heading = title || t('Confirmation');
  const answer = (key: string, onPress: () => unknown, green: boolean) => (
    <Press
      label={t(key)}
      onPress={onPress}
      style={[styles.button, { backgroundColor: green ? Colors.secondary : 'lightgrey' }]}
    >
      <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.black, Fonts.center]}>{t(key)}</Text>
    </Press>
  );

  return (
    <View style={styles.card} role="alertdialog" aria-modal accessibilityLabel={heading}>
      {customIcon ?? (iconName && <MaterialCommunityIcons name={iconName} size={35} color={Colors.red} />)}
      {(onCancel ? isDisable : setIsAlertVisible) && (
        <Press label={t('Close')} onPress={() => setIsAlertVisible?.(false)} style={styles.close}>
          <Ionicons name="close" size={20} color={palette.charcoal} />
        </Press>
      )}
      <Text role="heading" style={[Fonts.small, Fonts.bold, Fonts.textblue, Fonts.center, styles.title]}>
        {heading}
      </Text>
      {message ? (
        <Text style={[Fonts.ssmall, Fonts.center, styles.message, { color: Colors.textGray400 }]}>
          {message}
        </Text>
      ) : null}
      <View style={[Layout.row, styles.buttons]}>
        {onCancel && answer(onCancelText, onCancel, Boolean(noBgColor))}
        {onConfirm && answer(onConfirmText, onConfirm, !yesBgColor)}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  backdrop: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: palette.shade,
  },
  card: {
    width: '80%',
    maxWidth: 400,
    alignItems: 'center',
    padding: 20,
    borderRadius: 5,
    backgroundColor: palette.white,
    boxShadow: shadows.over,
  },
  // The cross itself stands 10 points from the edges.
  close: { position: 'absolute', top: 0, right: 0, zIndex: 1, alignItems: 'center' },
  title: { marginTop: 8, paddingHorizontal: 20 },
  message: { marginTop: 8, lineHeight: 21 },
  buttons: { alignSelf: 'stretch', marginTop: 20, gap: 10 },
  button: { flex: 1, minWidth: 0, paddingHorizontal: 12, paddingVertical: 8, borderRadius: 5 },
});
