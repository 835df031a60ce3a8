import { Text, type StyleProp, type TextStyle } from 'react-native';

import { useTheme } from '@/theme';

export function Label({ children, style }: { children: string; style?: StyleProp<TextStyle> }) {
  const { Fonts } = useTheme();
  return <Text style={[Fonts.ssmall, Fonts.fw500, Fonts.textblue, style]}>{children}</Text>;
}
