import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';
import type { IconName } from '@/theme/icons';
import { palette, shadows } from '@/theme/palette';

type Props = {
  isOwn: boolean;
  onDelete?: () => void;
  onEdit?: () => void;
  onCopy: () => void;
  onClose: () => void;
};

/** What can be done with the selected message: a small panel that points to it. */
export function MessageMenu({ isOwn, onDelete, onEdit, onCopy, onClose }: Props) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const button = (label: string, name: IconName, onPress: () => void, color: string = Colors.textGray800) => (
    <Press label={t(label)} onPress={onPress} style={styles.button}>
      <Ionicons name={name} size={20} color={color} />
    </Press>
  );
  return (
    <View role="toolbar" style={[styles.panel, isOwn ? styles.own : styles.other]}>
      <View style={[styles.pointer, isOwn ? styles.right : styles.left]} />
      {onDelete && button('Delete message', 'trash-outline', onDelete, Colors.error)}
      {onEdit && button('Edit message', 'pencil-outline', onEdit)}
      {button('Copy message', 'copy-outline', onCopy)}
      {button('Close menu', 'close', onClose)}
    </View>
  );
}

const styles = StyleSheet.create({
  panel: {
    flexDirection: 'row',
    marginTop: 10,
    marginBottom: 6,
    paddingHorizontal: 4,
    borderRadius: 12,
    backgroundColor: palette.white,
    boxShadow: shadows.raised,
  },
  own: { alignSelf: 'flex-end' },
  other: { alignSelf: 'flex-start' },
  pointer: {
    position: 'absolute',
    top: -5,
    width: 12,
    height: 12,
    backgroundColor: palette.white,
    transform: [{ rotate: '45deg' }],
  },
  right: { right: 20 },
  left: { left: 20 },
  button: { alignItems: 'center' },
});
