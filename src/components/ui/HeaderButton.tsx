import FontAwesome5 from '@expo/vector-icons/FontAwesome5';
import type { ComponentProps } from 'react';
import { StyleSheet, Text, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';

import { useTheme } from '@/theme';

import { Press } from './Press';

type IconName = ComponentProps<typeof FontAwesome5>['name'];

/** Blanks that a browser does not run together. */
const GAP = '\u00a0\u00a0';

type Props = {
  /** Drawn as it is. */
  text: string;
  clickEvt?: () => void;
  icon?: IconName;
  endIcon?: IconName;
  backgroundColor?: string;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  tStyle?: StyleProp<TextStyle>;
};

/** The small pill in which a dashboard shows its date range. */
export function HeaderButton({
  text,
  clickEvt,
  icon,
  endIcon,
  backgroundColor,
  disabled,
  style,
  tStyle,
}: Props) {
  const { Colors, Fonts, Gutters, Layout } = useTheme();
  const ground = { backgroundColor: backgroundColor ?? Colors.hButton };

  if (disabled) {
    return (
      <Text style={[Fonts.tiny, Fonts.white, Gutters.microPadding, styles.still, ground]}>
        {icon && <FontAwesome5 name={icon} />}
        {GAP + text}
      </Text>
    );
  }
  return (
    <Press
      label={text}
      onPress={clickEvt}
      style={[Layout.center, Gutters.microPadding, styles.pill, style, ground]}
    >
      <Text
        numberOfLines={1}
        allowFontScaling={false}
        style={[Fonts.ltiny, Fonts.fw600, Fonts.white, tStyle]}
      >
        {icon && <FontAwesome5 name={icon} size={15} />}
        {GAP + text + GAP}
        {endIcon && <FontAwesome5 name={endIcon} size={10} />}
      </Text>
    </Press>
  );
}

const styles = StyleSheet.create({
  pill: { borderRadius: 22, paddingHorizontal: 12 },
  still: { borderRadius: 12, overflow: 'hidden' },
});
