import { isValidElement, type ComponentType, type ReactElement, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import {
  StyleSheet,
  Text,
  View,
  type PressableAndroidRippleConfig,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';

import { withEntries } from '@/entries/useUnread';
import { useTheme } from '@/theme';

import { Press } from './Press';
import { WaitArea } from './WaitArea';

type Props = {
  /** The caption, looked up in the translations. */
  text?: string;
  /** Return the promise of what it starts: until that ends, further presses do nothing. */
  onClick?: () => unknown;
  disabled?: boolean;
  /** The lesser of two: it does nothing with what stands beside it. */
  lesser?: boolean;
  /** Styles of the outer box. Without a background colour the box is `secondary`. */
  containerStyle?: StyleProp<ViewStyle>;
  /** Styles of the pressable area inside the box. */
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  /** Drawn before the caption. */
  Icon?: ReactElement | ComponentType;
  ripple?: PressableAndroidRippleConfig;
  testID?: string;
  /** What a screen reader speaks when there is no caption or it says too little. */
  label?: string;
  /** Drawn in place of icon and caption. */
  children?: ReactNode;
  selected?: boolean;
};

export function Button({
  text = '',
  onClick,
  disabled = false,
  lesser,
  containerStyle,
  style,
  textStyle,
  Icon,
  ripple,
  testID,
  label,
  children,
  selected,
}: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts, Gutters, Layout } = useTheme();
  const caption = text && t(text);
  const ground = StyleSheet.flatten(containerStyle)?.backgroundColor || Colors.secondary;

  return (
    <View style={[styles.box, { backgroundColor: ground }, containerStyle, disabled && styles.disabled]}>
      <Press
        label={label ?? caption}
        onPress={onClick && withEntries(text, onClick, lesser)}
        disabled={disabled}
        selected={selected}
        testID={testID}
        android_ripple={ripple ?? { color: Colors.darkGreen }}
        style={[styles.area, Gutters.defPadding, style]}
      >
        {children ?? (
          <View style={[Layout.rowCenter, styles.content]}>
            {isValidElement(Icon) ? Icon : Icon && <Icon />}
            <Text
              style={[
                Fonts.small,
                Fonts.fw600,
                // White on the lime of the theme cannot be read.
                ground === Colors.secondary ? Fonts.black : Fonts.white,
                Fonts.center,
                styles.caption,
                textStyle,
              ]}
            >
              {caption}
            </Text>
          </View>
        )}
      </Press>
      {disabled && <WaitArea />}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { borderRadius: 5, justifyContent: 'center', overflow: 'hidden' },
  area: { alignItems: 'center', opacity: 1 },
  content: { gap: 4 },
  caption: { flexShrink: 1 },
  disabled: { opacity: 0.5 },
});
