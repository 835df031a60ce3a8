import { Text } from 'react-native';

import { useTheme } from '@/theme';

/** A quiet line, drawn as it is. */
export function Hint({ children }: { children: string }) {
  const { Fonts } = useTheme();
  return <Text style={[Fonts.tiny, Fonts.textnumber]}>{children}</Text>;
}
