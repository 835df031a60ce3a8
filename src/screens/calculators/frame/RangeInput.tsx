import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View, type StyleProp, type TextInputProps, type ViewStyle } from 'react-native';

import { TextBox } from '@/components/forms/fields/TextBox';
import { useTheme } from '@/theme';
import { readAmount } from '@/utils/amounts';

import { boxes } from './boxes';
import type { NumberInput } from './description';

type Props = Pick<NumberInput, 'unit' | 'maxLength' | 'readOnly'> &
  Pick<TextInputProps, 'accessibilityLabelledBy'> & {
    grouped?: boolean;
    label: string;
    value: string;
    /** Told of every text that is a number. */
    onChange: (text: string) => void;
    placeholder?: string;
    /** A box of a whole line is written from the left. */
    wide?: boolean;
    style?: StyleProp<ViewStyle>;
  };

/** A number's text box with its unit. Reading and capping are its owner's. */
export function RangeInput({ label, unit, onChange, wide, style, ...input }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const [focused, setFocused] = useState(false);
  const [problem, setProblem] = useState('');

  const sign = unit && <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textnumber]}>{t(unit)}</Text>;
  const box = (
    <View
      style={[
        boxes.box,
        focused && { borderColor: Colors.primary },
        problem ? { borderColor: Colors.error } : null,
      ]}
    >
      {unit === '₹' && sign}
      <TextBox
        {...input}
        worth="choice"
        accessibilityLabel={label}
        accessibilityHint={problem}
        onProblem={setProblem}
        // The last number goes on counting while its successor cannot be read.
        onChangeText={(text) => {
          if (!text || readAmount(text) !== undefined) onChange(text);
        }}
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
        // Where only the whole part counts, its owner takes that of an amount with paise.
        keyboardType="decimal-pad"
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
  return (
    <View style={style}>
      {box}
      {problem ? (
        <Text role="alert" style={[Fonts.tiny, Fonts.error, !wide && Fonts.right]}>
          {problem}
        </Text>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  input: { flex: 1, minWidth: 0, minHeight: 42, padding: 0, outlineWidth: 0, outlineStyle: 'solid' },
});
