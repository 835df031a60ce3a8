import Ionicons from '@expo/vector-icons/Ionicons';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { Keyboard, Text, View, type StyleProp, type ViewStyle } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';
import { joined } from '@/utils/string';

import { ErrorLine } from './ErrorLine';
import { grey, look } from './fieldStyles';

type FaceProps = {
  label?: string;
  /** What the field holds. Long texts wrap. */
  text?: string | null;
  placeholder?: string;
  onPress: () => void;
  /** Offers a cross in place of the icon, which takes the choice back. */
  onClear?: () => void;
  disabled?: boolean;
  /** Whether what it opens is open. */
  expanded?: boolean;
  icon?: ReactNode;
  /** Stands before the text. */
  leftIcon?: ReactNode;
  /** The message under the box. Null leaves its line out. */
  error?: string | null;
  color?: string;
  placeholderColor?: string;
  minHeight?: number;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** The closed look of every field that opens something: a captioned box with the chosen text. */
export function Face({
  label,
  text,
  placeholder,
  onPress,
  onClear,
  disabled,
  expanded,
  icon,
  leftIcon,
  error,
  color,
  placeholderColor = grey.hint,
  minHeight = 48,
  style,
  testID,
}: FaceProps) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const spoken = joined(', ', label, text || placeholder, error);
  return (
    <View style={look.field}>
      {label ? <Text style={[Fonts.tiny, Fonts.fw600, look.caption]}>{label}</Text> : null}
      <View>
        <Press
          entry
          label={spoken}
          expanded={expanded}
          disabled={disabled}
          testID={testID}
          onPress={() => {
            Keyboard.dismiss();
            onPress();
          }}
          style={[
            look.box,
            {
              minHeight: Math.max(minHeight, 48),
              backgroundColor: Colors.inputBackground,
              outlineColor: Colors.primary,
            },
            // The ground says that it is locked; what it holds must stay readable.
            disabled && [look.disabled, { opacity: 1 }],
            error ? { borderColor: Colors.error } : null,
            style,
          ]}
        >
          {leftIcon}
          <Text
            style={[
              Fonts.small,
              Fonts.textblue,
              look.text,
              { color: text ? (color ?? Colors.textGray800) : placeholderColor },
            ]}
          >
            {text || placeholder}
          </Text>
          {onClear ? <View style={look.cross} /> : icon}
        </Press>
        {onClear && (
          <Press
            entry
            label={t('Clear {{label}}', { label })}
            onPress={onClear}
            style={[look.cross, look.overIcon]}
          >
            <Ionicons name="close" size={18} color={Colors.darkshadow} />
          </Press>
        )}
      </View>
      {error === null ? null : <ErrorLine message={error} />}
    </View>
  );
}
