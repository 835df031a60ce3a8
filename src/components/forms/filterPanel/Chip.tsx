import Ionicons from '@expo/vector-icons/Ionicons';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';
import type { IconName } from '@/theme/icons';
import { palette } from '@/theme/palette';

import { chosenGround } from '../fields/fieldStyles';

type ShellProps = {
  /** What the chip is about, for the name of its cross. */
  label: string;
  chosen: boolean;
  clear: () => void;
  children: ReactNode;
};

/** The border of a chip. A chosen one stands out and ends in a cross that takes the choice back. */
export function ChipShell({ label, chosen, clear, children }: ShellProps) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  return (
    <View style={styles.shell}>
      <View
        style={[
          styles.pill,
          { borderColor: Colors.mediumblue },
          chosen && { borderColor: Colors.secondary, backgroundColor: chosenGround },
        ]}
      />
      {children}
      {chosen && (
        <Press label={t('Clear {{label}}', { label })} onPress={clear} style={styles.cross}>
          <Ionicons name="close-circle" size={18} color={Colors.darkshadow} />
        </Press>
      )}
    </View>
  );
}

type FaceProps = { text: string; chosen: boolean; icon?: IconName; end?: IconName };

/** What a chip says, in one line. */
export function ChipFace({ text, chosen, icon, end }: FaceProps) {
  const { Colors, Fonts } = useTheme();
  return (
    <View style={[styles.face, chosen && styles.beforeCross]}>
      {icon && <Ionicons name={icon} size={15} color={Colors.darkshadow} />}
      <Text
        numberOfLines={1}
        style={[Fonts.ltiny, chosen ? Fonts.fw600 : Fonts.fw500, Fonts.textblue, styles.text]}
      >
        {text}
      </Text>
      {!chosen && end && <Ionicons name={end} size={14} color={Colors.darkshadow} />}
    </View>
  );
}

const styles = StyleSheet.create({
  shell: { flexDirection: 'row', alignItems: 'center' },
  // Lower than the area that takes the tap.
  pill: {
    position: 'absolute',
    top: 4,
    right: 0,
    bottom: 4,
    left: 0,
    borderWidth: 1,
    borderRadius: 18,
    backgroundColor: palette.white,
  },
  face: { flexDirection: 'row', alignItems: 'center', gap: 6, paddingHorizontal: 12 },
  beforeCross: { paddingRight: 0 },
  text: { maxWidth: 190 },
  cross: { alignItems: 'center', minWidth: 38 },
});
