import { Text, type TextProps } from 'react-native';

import { useTheme } from '@/theme';

type Props = Pick<TextProps, 'nativeID' | 'style'> & { children: string };

export function Label({ style, ...text }: Props) {
  const { Fonts } = useTheme();
  return <Text {...text} style={[Fonts.ssmall, Fonts.fw500, Fonts.textblue, style]} />;
}
