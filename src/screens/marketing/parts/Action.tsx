import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ActivityIndicator, StyleSheet, Text, type StyleProp, type ViewStyle } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';

import type { IconName } from './look';

type Props = {
  /** Looked up in the translations. Without it the button is round. */
  text?: string;
  label?: string;
  icon?: IconName;
  onPress: () => unknown;
  color?: string;
  outlined?: boolean;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** A button whose icon gives way to a spinner while the promise of its press runs. */
export function Action({ text, label, icon, onPress, color, outlined, disabled, style }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const [busy, setBusy] = useState(false);
  const tint = color ?? Colors.primary;
  // White on the lime of the theme cannot be read.
  const ink = outlined ? tint : tint === Colors.secondary ? Colors.textGray800 : Colors.white;

  const press = () => {
    const work = onPress();
    if (!(work instanceof Promise)) return undefined;
    setBusy(true);
    return work.finally(() => setBusy(false));
  };

  return (
    <Press
      label={label ?? t(text ?? '')}
      onPress={press}
      disabled={disabled}
      style={[
        styles.button,
        text ? styles.wide : styles.round,
        { borderColor: tint, backgroundColor: outlined ? Colors.white : tint },
        style,
      ]}
    >
      {busy ? (
        <ActivityIndicator color={ink} />
      ) : (
        icon && <MaterialCommunityIcons name={icon} size={20} color={ink} />
      )}
      {text ? (
        <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.center, styles.text, { color: ink }]}>{t(text)}</Text>
      ) : null}
    </Press>
  );
}

const styles = StyleSheet.create({
  button: { flexDirection: 'row', alignItems: 'center', gap: 6, borderWidth: 1 },
  wide: { minHeight: 48, paddingHorizontal: 10, borderRadius: 14 },
  round: { borderRadius: 22 },
  text: { flexShrink: 1 },
});
