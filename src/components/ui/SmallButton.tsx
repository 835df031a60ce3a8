import Ionicons from '@expo/vector-icons/Ionicons';
import type { ReactElement } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, type StyleProp, type ViewStyle } from 'react-native';

import { withEntries } from '@/entries/useUnread';
import { useTheme } from '@/theme';
import type { IconName } from '@/theme/icons';

import { Press } from './Press';
import { Spinner } from './Spinner';

type Props = {
  /** Looked up in the translations. Without it the button is a round icon and needs a `label`. */
  text?: string;
  /** What a screen reader speaks in place of the text. */
  label?: string;
  icon?: IconName | ReactElement;
  onPress: () => unknown;
  /** "#rrggbb"; the theme's blue without it. */
  color?: string;
  /** Coloured words on a pale ground: the lesser of two. */
  quiet?: boolean;
  /** Another ground for the coloured words, such as glass on a coloured head. */
  ground?: string;
  /** Shares its row with others in equal parts. */
  beside?: boolean;
  /** Changes what the page is to save, as with `Press`. */
  entry?: boolean;
  /** Shows a spinner; so does the promise that `onPress` returns while it runs. */
  busy?: boolean;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** A button inside a card or a row. The main one of a screen is a `WideButton`. */
export function SmallButton({
  text,
  label,
  icon,
  onPress,
  color,
  quiet,
  ground,
  beside,
  entry,
  busy,
  disabled,
  style,
}: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const tint = color ?? Colors.altprimary;
  // White on the lime of the theme cannot be read.
  const ink = (quiet ?? ground) ? tint : tint === Colors.secondary ? Colors.textGray800 : Colors.white;
  return (
    <Press
      entry={entry}
      label={label ?? t(text ?? '')}
      onPress={withEntries(text, onPress, quiet)}
      busy={busy}
      disabled={busy || disabled}
      style={[
        styles.button,
        text ? styles.wide : styles.round,
        beside && styles.beside,
        { backgroundColor: ground ?? (quiet ? `${tint}16` : tint) },
        style,
      ]}
    >
      {(working) => (
        <>
          {busy || working ? (
            <Spinner small color={ink} />
          ) : typeof icon === 'string' ? (
            <Ionicons name={icon} size={18} color={ink} aria-hidden />
          ) : (
            icon
          )}
          {text ? (
            <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.center, styles.text, { color: ink }]}>
              {t(text)}
            </Text>
          ) : null}
        </>
      )}
    </Press>
  );
}

const styles = StyleSheet.create({
  button: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6 },
  wide: { paddingHorizontal: 12, borderRadius: 14 },
  round: { borderRadius: 22 },
  beside: { flexGrow: 1, flexBasis: 0 },
  text: { flexShrink: 1 },
});
