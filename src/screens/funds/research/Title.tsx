import { StyleSheet, Text } from 'react-native';

import { useTheme } from '@/theme';

/** A heading that stands outside a card's own. Drawn as it is. */
export function Title({ text }: { text: string }) {
  const { Fonts } = useTheme();
  return (
    <Text role="heading" style={[Fonts.ssmall, Fonts.bold, Fonts.textblue, styles.shrinks]}>
      {text}
    </Text>
  );
}

const styles = StyleSheet.create({ shrinks: { flexShrink: 1 } });
