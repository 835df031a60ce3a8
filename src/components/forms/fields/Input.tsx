import Ionicons from '@expo/vector-icons/Ionicons';
import { useRef, useState } from 'react';
import type { FieldValues } from 'react-hook-form';
import { useTranslation } from 'react-i18next';
import { Text, type KeyboardTypeOptions, type TextInputProps } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';
import { wholePart } from '@/utils/amounts';
import { plainText } from '@/utils/string';

import type { FieldProps, FieldRender, Rules } from '../formState/types';
import { complaintOf } from '../formState/validate';
import { look } from './fieldStyles';
import { FloatingLabelInput, type BoxProps, type InputBox } from './FloatingLabelInput';
import { isUnread, kindOf } from './typing';

const keyboards = {
  text: { keyboardType: 'default', inputMode: 'text' },
  number: { keyboardType: 'number-pad', inputMode: 'numeric' },
  decimal: { keyboardType: 'decimal-pad', inputMode: 'decimal' },
  digits: { keyboardType: 'number-pad', inputMode: 'numeric', digits: true },
  phone: { keyboardType: 'phone-pad', inputMode: 'tel' },
  email: { keyboardType: 'email-address', inputMode: 'email' },
} satisfies Record<
  string,
  { keyboardType: KeyboardTypeOptions; inputMode: TextInputProps['inputMode']; digits?: true }
>;

type Own = {
  /** Looked up in the translations, like the placeholder. */
  label?: string;
  defaultValue?: string | number | null;
  /** The keyboard. A number is one to reckon with, digits are those of an identity or an account. */
  type?: keyof typeof keyboards;
  /** Of a "decimal" the form holds the whole part alone, and the box says so. */
  whole?: boolean;
  autoCapitalize?: 'characters' | 'none';
  /** Called with the text before the form has it. */
  onChange?: (text: string) => void;
  /** With `isEditing`: called by the tick that stands beside a changed text. */
  onSave?: (text: string) => void;
};
type Box = Omit<
  BoxProps,
  keyof Own | 'ref' | 'value' | 'error' | 'keyboardType' | 'inputMode' | 'digits' | 'onChangeText' | 'save'
>;

/** A text field of a form. The form holds the text without blanks at its ends. */
export function Input<V extends FieldValues>({
  control,
  name,
  register,
  defaultValue,
  ...rest
}: FieldProps<V> & Own & Box) {
  const { Binding } = control;
  return (
    <Binding
      control={control}
      name={name}
      label={rest.label}
      rules={register}
      defaultValue={defaultValue}
      render={(bound) => <BoundBox {...rest} {...bound} saved={defaultValue} rules={register} />}
    />
  );
}

type BoundProps = Omit<Own, 'defaultValue'> &
  Box &
  FieldRender<unknown> & { saved: unknown; rules?: Rules; errorMessage?: string };

function BoundBox({
  field,
  fieldState,
  saved,
  rules,
  errorMessage,
  label = '',
  placeholder,
  type = 'text',
  whole,
  autoCapitalize = 'none',
  onChange,
  onSave,
  onBlur,
  isEditing,
  rightComponent,
  ...rest
}: BoundProps) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const box = useRef<InputBox>(null);
  // Blanks at the ends show while they are typed, although the form does not hold them.
  const [typed, setTyped] = useState('');
  const held = plainText(field.value);
  const shown = typed.trim() === held ? typed : held;
  const caption = label && t(label);
  // Where each field is saved on its own, one that nobody has changed stands in the way of nothing.
  const isSaved = isEditing && held === plainText(saved);
  const error = (isSaved ? undefined : fieldState.error?.message) ?? errorMessage ?? '';
  // A message may still wait for a pause: the tick asks the rules themselves.
  const isRight =
    !error && !isUnread(kindOf(keyboards[type]), held) && complaintOf(rules, held) === undefined;
  const canSave = isEditing && onSave && held && !isSaved && isRight;

  return (
    <FloatingLabelInput
      {...rest}
      {...keyboards[type]}
      ref={(input) => {
        box.current = input;
        field.ref?.(input);
      }}
      label={caption}
      placeholder={placeholder ? t(placeholder) : t('Enter {{label}}', { label: caption })}
      value={shown}
      defaultValue={plainText(saved)}
      error={error}
      autoCapitalize={autoCapitalize}
      autoCorrect={Boolean(rest.multiline)}
      isEditing={isEditing}
      onChangeText={(text) => {
        const entered = whole ? wholePart(text) : text.trim();
        setTyped(text);
        onChange?.(entered);
        field.onChange(entered);
      }}
      onBlur={(event) => {
        field.onBlur();
        onBlur?.(event);
      }}
      rightComponent={
        canSave ? (
          <Press
            label={`${t('Save')} ${caption}`}
            style={look.words}
            onPress={() => {
              onSave(held);
              box.current?.onSavePress();
            }}
          >
            {/* The mark alone looks as if that was done. */}
            <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.link]}>{t('Save')}</Text>
            <Ionicons name="checkmark-circle" size={26} color={Colors.secondary} />
          </Press>
        ) : (
          rightComponent
        )
      }
    />
  );
}
