import { useState, type Ref } from 'react';
import { TextInput, type TextInputProps } from 'react-native';

import { groupTyped } from '@/utils/amounts';

import { afterTyping, kindOf, valueIn } from './typing';

type Props = TextInputProps & {
  ref?: Ref<TextInput>;
  value: string;
  /** Writes an amount with its commas. */
  grouped?: boolean;
};

/**
 * Every text box of the app. One for numbers or codes reads what is pasted whole: its owner gets "10000" for
 * "₹ 10,000" and ten digits for "+91 98765 43210". What the owner makes of it, such as the most that is allowed, shows
 * once the box is left, never under the cursor.
 */
export function TextBox({ value, grouped, maxLength, onChangeText, onBlur, ...rest }: Props) {
  const kind = kindOf(rest);
  // `held` is what the owner made of the text: it comes with the drawing after the key.
  const [typed, setTyped] = useState<{ text: string; held?: string }>();
  if (typed && typed.held !== value)
    setTyped(typed.held === undefined ? { ...typed, held: value } : undefined);

  if (!kind) return <TextInput {...rest} {...{ value, maxLength, onChangeText, onBlur }} />;
  const own = grouped ? groupTyped(value) : value;
  // An owner may write a code in capitals.
  const shown = typed && typed.text.toUpperCase() !== value ? typed.text : own;
  return (
    <TextInput
      {...rest}
      value={shown}
      onChangeText={(entered) => {
        const text = afterTyping(shown, entered, { kind, maxLength, grouped });
        setTyped({ text });
        onChangeText?.(valueIn(kind, text));
      }}
      onBlur={(event) => {
        if (typed && valueIn(kind, typed.text) !== value) setTyped(undefined);
        onBlur?.(event);
      }}
    />
  );
}
