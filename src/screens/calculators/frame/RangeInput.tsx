import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View, type StyleProp, type TextInputProps, type ViewStyle } from 'react-native';

import { TextBox } from '@/components/forms/fields/TextBox';
import { useTheme } from '@/theme';

import { boxes } from './boxes';
import type { NumberInput } from './description';

type Props = Pick<NumberInput, 'unit' | 'decimals' | 'maxLength' | 'readOnly'> &
  Pick<TextInputProps, 'accessibilityLabelledBy'> & {
    grouped?: boolean;
    label: string;
    value: string;
    onChange: (text: string) => void;
    placeholder?: string;
    /** A box of a whole line is written from the left. */
    wide?: boolean;
    style?: StyleProp<ViewStyle>;
  };

/** A number's text box with its unit. Reading and capping are its owner's; a cap shows once the box is left. */
export function RangeInput({ label, unit, decimals, onChange, wide, style, ...input }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const [focused, setFocused] = useState(false);
  const sign = unit && <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textnumber]}>{t(unit)}</Text>;
  return (
    <View style={[boxes.box, focused && { borderColor: Colors.primary }, style]}>
      {unit === '₹' && sign}
      <TextBox
        {...input}
        accessibilityLabel={label}
        onChangeText={onChange}
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
        keyboardType={decimals ? 'decimal-pad' : 'number-pad'}
        returnKeyType="done"
        selectTextOnFocus
        placeholderTextColor={Colors.textGray200}
        style={[
          Fonts.ssmall,
          input.value ? Fonts.fw600 : null,
          Fonts.textblue,
          !wide && Fonts.right,
          styles.input,
        ]}
      />
      {unit !== '₹' && sign}
    </View>
  );
}

const styles = StyleSheet.create({
  input: { flex: 1, minWidth: 0, minHeight: 42, padding: 0, outlineWidth: 0, outlineStyle: 'solid' },
});
