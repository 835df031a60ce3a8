import Feather from '@expo/vector-icons/Feather';
import Ionicons from '@expo/vector-icons/Ionicons';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Press } from '@/components/ui/Press';
import { Spinner } from '@/components/ui/Spinner';
import { useTheme } from '@/theme';
import { shadows } from '@/theme/palette';
import { short } from '@/translations';

type Props = {
  onFollowup: () => void;
  onStatus: () => void;
  /** Only who may delete gets the button. */
  onDelete?: () => void;
  deleting: boolean;
};

/** The next steps, within reach of the thumb. */
export function ActionBar({ onFollowup, onStatus, onDelete, deleting }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const { bottom } = useSafeAreaInsets();
  const action = (
    text: string,
    icon: ReactNode,
    colours: [string, string],
    onPress: () => void,
    busy = false,
  ) => (
    <Press
      label={t(text)}
      onPress={onPress}
      disabled={busy}
      busy={busy}
      style={[styles.action, onDelete && styles.narrow, { backgroundColor: colours[0] }]}
    >
      <View style={[styles.content, onDelete && styles.stacked]}>
        {busy ? <Spinner small color={colours[1]} /> : icon}
        <Text
          style={[
            onDelete ? Fonts.tiny : Fonts.ltiny,
            Fonts.fw600,
            Fonts.center,
            styles.text,
            { color: colours[1] },
          ]}
        >
          {t(short(text))}
        </Text>
      </View>
    </Press>
  );
  return (
    <View style={[styles.bar, { backgroundColor: Colors.white, paddingBottom: Math.max(bottom, 10) }]}>
      {action(
        'Add Followup',
        <Ionicons name="calendar-outline" size={18} color="#1B5FA8" />,
        ['#E3F1FC', '#1B5FA8'],
        onFollowup,
      )}
      {action(
        'Update Status',
        <Feather name="edit" size={17} color="#8A4B00" />,
        ['#FFE9C2', '#8A4B00'],
        onStatus,
      )}
      {onDelete &&
        action(
          'Delete Lead',
          <Ionicons name="trash-outline" size={18} color="#B42318" />,
          ['#FDE7E5', '#B42318'],
          onDelete,
          deleting,
        )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    gap: 10,
    paddingTop: 10,
    paddingHorizontal: 16,
    boxShadow: shadows.foot,
  },
  action: { flex: 1, minHeight: 52, borderRadius: 14, paddingHorizontal: 8 },
  content: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8 },
  // Three of them have less room.
  narrow: { paddingHorizontal: 4, paddingVertical: 6 },
  stacked: { flexDirection: 'column', gap: 2 },
  text: { flexShrink: 1 },
});
