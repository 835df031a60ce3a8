import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text } from 'react-native';

import { FloatingLabelInput, type BoxProps } from '@/components/forms/fields/FloatingLabelInput';
import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';
import type { IconName } from '@/theme/icons';

export function FieldText({ label, placeholder, ...box }: BoxProps & { label: string }) {
  const { t } = useTranslation();
  return (
    <FloatingLabelInput label={t(label)} placeholder={placeholder && t(placeholder)} error={null} {...box} />
  );
}

type CtaProps = {
  /** Looked up in the translations. */
  label: string;
  onPress: () => unknown;
  disabled?: boolean;
  icon?: IconName;
  /** An outline, as wide as its words, for what stands beside the main action. */
  quiet?: boolean;
  /** Of a quiet one. */
  color?: string;
};

/** A button in a row of buttons, or alone across a card. */
export function CTA({ label, onPress, disabled, icon, quiet, color }: CtaProps) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const ink = quiet ? (color ?? Colors.altprimary) : Colors.textGray800;
  return (
    <Press
      label={t(label)}
      onPress={onPress}
      disabled={disabled}
      style={[
        styles.button,
        quiet
          ? { borderColor: Colors.primLightDarker, backgroundColor: Colors.white }
          : [styles.main, { borderColor: Colors.secondary, backgroundColor: Colors.secondary }],
      ]}
    >
      {icon && <Ionicons name={icon} size={18} color={ink} />}
      <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.center, styles.words, { color: ink }]}>{t(label)}</Text>
    </Press>
  );
}

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: 46,
    maxWidth: '100%',
    paddingHorizontal: 12,
    paddingVertical: 6,
    borderWidth: 1,
    borderRadius: 14,
  },
  main: { flexGrow: 1 },
  words: { flexShrink: 1 },
});

export const goalStyles = StyleSheet.create({
  fill: { flex: 1 },
  /** Children of the style `half` stand two to a line. */
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  half: { flexGrow: 1, width: '45%', maxWidth: '50%' },
  spread: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
  inset: { gap: 6, padding: 10, borderRadius: 12 },
  waiting: { height: 140 },
});
