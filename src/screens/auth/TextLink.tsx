import { StyleSheet, Text } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';

type Props = { text: string; onPress: () => void; testID?: string };

export function TextLink({ text, onPress, testID }: Props) {
  const { Fonts, Colors } = useTheme();
  return (
    <Press label={text} role="link" onPress={onPress} testID={testID} style={styles.link}>
      <Text style={[Fonts.ssmall, Fonts.semibold, styles.text, { color: Colors.textLink }]}>{text}</Text>
    </Press>
  );
}

const styles = StyleSheet.create({
  link: { alignSelf: 'center', paddingHorizontal: 8 },
  text: { textDecorationLine: 'underline' },
});
