import { useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, TextInput, View } from 'react-native';

import { family } from '@/platform/font';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import { plainDigits } from '@/utils/amounts';

const length = 4;
const places = Array.from({ length }, (_, place) => place);

type Props = {
  value: string;
  /** The code that has served its turn: what is typed behind it begins the next one. */
  spent: string;
  onChange: (code: string) => void;
  editable: boolean;
  testID?: string;
};

/**
 * Four boxes over one entry. A single entry takes what separate ones lose: a pasted code, the code that the
 * keyboard offers from a message, and a correction in one go.
 */
export function OtpBoxes({ value, spent, onChange, editable, testID }: Props) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const input = useRef<TextInput>(null);
  const [focused, setFocused] = useState(false);
  const next = Math.min(value.length, length - 1);
  // A page that the app starts with is drawn behind the splash, where `autoFocus` comes to nothing.
  useEffect(() => input.current?.focus(), []);

  const read = (text: string) => {
    const digits = plainDigits(text).replace(/\D/g, '');
    const isOver = spent.length === length && digits.length > length && digits.startsWith(spent);
    onChange(digits.slice(isOver ? length : 0).slice(0, length));
  };

  return (
    <View>
      <View style={styles.row} aria-hidden>
        {places.map((place) => (
          <View
            key={place}
            style={[
              styles.box,
              { borderColor: focused && place === next ? Colors.altprimary : Colors.primLightDarker },
              focused && place === next && styles.current,
            ]}
          >
            <Text style={[styles.digit, { color: Colors.textGray800 }]}>{value[place]}</Text>
          </View>
        ))}
      </View>
      <TextInput
        ref={input}
        value={value}
        onChangeText={read}
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
        readOnly={!editable}
        autoFocus
        keyboardType="number-pad"
        inputMode="numeric"
        autoComplete="one-time-code"
        importantForAutofill="yes"
        // Longer than the code, so that a pasted message can bring blanks along.
        maxLength={length * 4}
        caretHidden
        selection={{ start: value.length, end: value.length }}
        accessibilityLabel={t('One-time password')}
        testID={testID}
        style={styles.input}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12 },
  box: {
    flex: 1,
    maxWidth: 72,
    height: 64,
    borderWidth: 1.5,
    borderRadius: 16,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: palette.white,
  },
  current: { boxShadow: '0 0 0 4px rgba(19, 55, 155, 0.12)' },
  digit: { fontFamily: family('Poppins-SemiBold'), fontSize: 26 },
  // Nearly clear: some phones take no autofill into a field that cannot be seen.
  input: { ...StyleSheet.absoluteFill, opacity: 0.011, fontSize: 16 },
});
