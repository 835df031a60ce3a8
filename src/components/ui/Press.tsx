import type { ReactNode, Ref } from 'react';
import {
  Platform,
  Pressable,
  StyleSheet,
  type PressableProps,
  type StyleProp,
  type View,
  type ViewStyle,
} from 'react-native';

import { useRest } from '@/entries/useRest';
import { usePressOnce, type PressHandler } from '@/hooks/usePressOnce';

type Props = Omit<PressableProps, 'style' | 'children' | 'accessibilityLabel' | 'role' | 'onPress'> & {
  /** Return the promise of what it starts: until that ends, further presses do nothing. */
  onPress?: PressHandler | null;
  /** For counters and keys that are meant to be tapped quickly: every tap counts. */
  rapid?: boolean;
  /** What a screen reader speaks and what tests look for. */
  label: string;
  /** For a card of facts: a phone's screen reader speaks all its words in place of the label. */
  wordy?: boolean;
  role?: 'button' | 'link' | 'tab' | 'checkbox' | 'radio' | 'menuitem' | 'switch' | 'option';
  selected?: boolean;
  checked?: boolean;
  busy?: boolean;
  expanded?: boolean;
  /** It changes what the page is to save, and rests while that is on its way. So does all that is chosen or unfolded. */
  entry?: boolean;
  style?: StyleProp<ViewStyle>;
  /** May be drawn in another way while the promise is at work. */
  children?: ReactNode | ((working: boolean) => ReactNode);
  ref?: Ref<View>;
};

/** The one thing that can be pressed: named, with a role, never smaller than a fingertip, deaf to a double tap. */
export function Press({
  label,
  wordy,
  onPress,
  rapid,
  role = 'button',
  selected,
  checked,
  busy,
  expanded,
  entry = role !== 'tab' && (role === 'option' || (checked ?? selected ?? expanded) !== undefined),
  disabled,
  style,
  children,
  ...rest
}: Props) {
  // What a second tap only takes back may be tapped as fast as the user likes.
  const toggles = checked !== undefined || expanded !== undefined;
  const press = usePressOnce(onPress, { rapid, toggles });
  const resting = useRest(entry);
  return (
    <Pressable
      {...rest}
      onPress={press.onPress}
      role={role}
      accessibilityLabel={wordy && Platform.OS !== 'web' ? undefined : label}
      aria-selected={selected}
      aria-checked={checked}
      // Android would go on saying "busy" in place of the words.
      aria-busy={wordy ? undefined : press.working || busy}
      aria-expanded={expanded}
      disabled={press.working || Boolean(resting) || disabled}
      style={({ pressed }) => [
        styles.target,
        disabled && styles.disabled,
        style,
        resting,
        pressed && styles.pressed,
      ]}
    >
      {typeof children === 'function' ? children(press.working) : children}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  target: { minWidth: 44, minHeight: 44, justifyContent: 'center' },
  pressed: { opacity: 0.7 },
  disabled: { opacity: 0.5 },
});
