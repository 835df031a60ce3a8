import type { ReactNode, Ref } from 'react';
import {
  Pressable,
  StyleSheet,
  type PressableProps,
  type StyleProp,
  type View,
  type ViewStyle,
} from 'react-native';

type Props = Omit<PressableProps, 'style' | 'children' | 'accessibilityLabel' | 'role'> & {
  /** What a screen reader speaks and what tests look for. */
  label: string;
  role?: 'button' | 'link' | 'tab' | 'checkbox' | 'radio' | 'menuitem' | 'switch' | 'option';
  selected?: boolean;
  checked?: boolean;
  busy?: boolean;
  expanded?: boolean;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
  ref?: Ref<View>;
};

/** The one thing that can be pressed: named, with a role, never smaller than a fingertip. */
export function Press({
  label,
  role = 'button',
  selected,
  checked,
  busy,
  expanded,
  disabled,
  style,
  children,
  ...rest
}: Props) {
  return (
    <Pressable
      {...rest}
      role={role}
      accessibilityLabel={label}
      aria-selected={selected}
      aria-checked={checked}
      aria-busy={busy}
      aria-expanded={expanded}
      aria-disabled={disabled ?? undefined}
      disabled={disabled}
      style={({ pressed }) => [styles.target, disabled && styles.disabled, style, pressed && styles.pressed]}
    >
      {children}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  target: { minWidth: 44, minHeight: 44, justifyContent: 'center' },
  pressed: { opacity: 0.7 },
  disabled: { opacity: 0.5 },
});
