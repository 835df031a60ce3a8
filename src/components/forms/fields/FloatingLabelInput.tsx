import Ionicons from '@expo/vector-icons/Ionicons';
import { useEffect, useId, useImperativeHandle, useRef, useState, type ReactNode, type Ref } from 'react';
import { useTranslation } from 'react-i18next';
import {
  Text,
  TextInput,
  View,
  type StyleProp,
  type TextInputProps,
  type TextStyle,
  type ViewStyle,
} from 'react-native';

import { Press } from '@/components/ui/Press';
import { TapArea } from '@/components/ui/TapArea';
import { hexToRgbA, useTheme } from '@/theme';

import { useChain } from '../FormScroll';
import { ErrorLine } from './ErrorLine';
import { grey, look, noOutline } from './fieldStyles';
import { TextBox } from './TextBox';
import { useCaption } from './useCaption';

export type InputBox = {
  focus: () => void;
  blur: () => void;
  /** Ends editing in place and hands the text to `save`; any other box gets the cursor. */
  onSavePress: () => void;
};

export type BoxProps = Omit<TextInputProps, 'style' | 'onPress' | 'onSubmitEditing'> & {
  ref?: Ref<InputBox>;
  /** Writes an amount with its commas. */
  grouped?: boolean;
  /** Takes the digits of an identity or an account, in whatever groups they are written. */
  digits?: boolean;
  /** The caption above the box. Without one the box has no border. */
  label?: string;
  /** Shown in place of the placeholder while the cursor is in the box. */
  hint?: string;
  hintTextColor?: string;
  textColor?: string;
  disableInput?: boolean;
  /** Hides the text behind a button that shows it. */
  isPassword?: boolean;
  /** Each change of it turns the password over, as the button does. */
  togglePassword?: boolean;
  onTogglePassword?: (hidden: boolean) => void;
  /** Drawn on the button in place of its icons. */
  customShowPasswordComponent?: ReactNode;
  customHidePasswordComponent?: ReactNode;
  showPasswordContainerStyles?: StyleProp<ViewStyle>;
  isEditing?: boolean;
  save?: (text: string) => void;
  onPress?: () => void;
  onSubmit?: () => void;
  leftComponent?: ReactNode;
  rightComponent?: ReactNode;
  labelStyles?: StyleProp<TextStyle>;
  inputStyles?: StyleProp<TextStyle>;
  containerStyles?: StyleProp<ViewStyle>;
  minHeight?: number;
  /** Either of them keeps the typed text from `onChangeText`: `save` gets it whole. */
  mask?: string;
  maskType?: string;
  /** The message under the box. Null leaves its line out. The box says by itself what is no number. */
  error?: string | null;
};

/** A captioned text box. It shows its `defaultValue` until the user types, or the `value` that it is given. */
export function FloatingLabelInput({
  ref,
  label,
  placeholder,
  hint,
  hintTextColor = grey.hint,
  textColor,
  value,
  defaultValue = '',
  disableInput,
  isPassword,
  togglePassword,
  onTogglePassword,
  customShowPasswordComponent,
  customHidePasswordComponent,
  showPasswordContainerStyles,
  secureTextEntry,
  isEditing,
  save,
  onChangeText,
  onBlur,
  onFocus,
  onPress,
  onSubmit,
  leftComponent,
  rightComponent,
  labelStyles,
  inputStyles,
  containerStyles,
  minHeight = 48,
  mask,
  maskType,
  error: given,
  multiline,
  ...rest
}: BoxProps) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const [focused, setFocused] = useState(false);
  const [hidden, setHidden] = useState(true);
  const [toggled, setToggled] = useState(togglePassword);
  if (toggled !== togglePassword) {
    setToggled(togglePassword);
    setHidden(!hidden);
  }
  const [typed, setTyped] = useState<string>();
  const [problem, setProblem] = useState('');
  const error = given || problem;
  const text = value ?? typed ?? defaultValue;

  const input = useRef<TextInput>(null);
  const errorId = useId();
  const { ofCaption, ofBox } = useCaption();
  const chain = useChain();
  useEffect(() => {
    if (chain && input.current && !disableInput) return chain.add(input.current);
  }, [chain, disableInput]);

  const focus = () => input.current?.focus();
  useImperativeHandle(ref, () => ({
    focus,
    blur: () => input.current?.blur(),
    onSavePress: () => {
      if (!isEditing) return void setTimeout(focus, 50);
      input.current?.blur();
      setFocused(false);
      save?.(text);
    },
  }));

  const border = error ? Colors.error : Colors.secondary;
  const marked = error || focused ? { borderColor: border } : null;
  const ring = focused && label ? { boxShadow: `0 0 0 3px ${hexToRgbA(border, 0.25)}` } : null;

  return (
    <View style={look.field}>
      {/* A larger place to tap; the box itself is what screen readers and keyboards reach. */}
      <TapArea
        onPress={() => {
          focus();
          onPress?.();
        }}
      >
        {label ? (
          <Text {...ofCaption} style={[Fonts.tiny, Fonts.fw600, look.caption, labelStyles]}>
            {label}
          </Text>
        ) : null}
        <View
          style={[
            look.box,
            { minHeight: Math.max(minHeight, 44), backgroundColor: Colors.inputBackground },
            !label && look.bare,
            disableInput && label ? look.disabled : null,
            marked,
            ring,
            containerStyles,
          ]}
        >
          {leftComponent}
          <TextBox
            {...(label ? ofBox : null)}
            {...rest}
            ref={input}
            value={text}
            worth={isEditing ? 'decision' : 'text'}
            accessibilityLabel={rest.accessibilityLabel ?? (label || placeholder)}
            accessibilityHint={error || undefined}
            aria-invalid={Boolean(error)}
            aria-describedby={error ? errorId : undefined}
            placeholder={focused && hint ? hint : placeholder}
            placeholderTextColor={hintTextColor}
            readOnly={disableInput}
            secureTextEntry={isPassword ? hidden : secureTextEntry}
            multiline={multiline}
            onProblem={setProblem}
            returnKeyType={rest.returnKeyType ?? (multiline ? undefined : chain ? 'next' : 'done')}
            submitBehavior={multiline ? 'newline' : chain ? 'submit' : 'blurAndSubmit'}
            onChangeText={(next) => {
              setTyped(next);
              if (!mask && !maskType) onChangeText?.(next);
            }}
            onFocus={(event) => {
              setFocused(true);
              onFocus?.(event);
            }}
            onBlur={(event) => {
              // Text changed in place stays marked until it is saved.
              setFocused(Boolean(isEditing && text && text !== defaultValue));
              onBlur?.(event);
            }}
            onSubmitEditing={() => {
              if (multiline) return;
              onSubmit?.();
              chain?.next(input.current);
            }}
            style={[
              Fonts.small,
              Fonts.textblue,
              look.text,
              noOutline,
              textColor ? { color: textColor } : null,
              multiline && look.lines,
              inputStyles,
            ]}
          />
          {rightComponent}
          {isPassword && (
            <Press
              label={t(hidden ? 'Show password' : 'Hide password')}
              onPress={() => {
                setHidden(!hidden);
                onTogglePassword?.(!hidden);
              }}
              style={[look.end, showPasswordContainerStyles]}
            >
              {(hidden ? customShowPasswordComponent : customHidePasswordComponent) ?? (
                <Ionicons name={hidden ? 'eye-off' : 'eye'} size={20} color="#7E90C6" />
              )}
            </Press>
          )}
        </View>
      </TapArea>
      {error === null ? null : <ErrorLine message={error} id={errorId} />}
    </View>
  );
}
