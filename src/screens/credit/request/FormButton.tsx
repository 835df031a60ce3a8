import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { Button } from '@/components/ui/Button';
import { useTheme } from '@/theme';

type Props = { text: string; onPress: () => unknown; isBusy?: boolean; testID?: string };

/** The one thing to do next in a form; it stays in sight below the fields. */
export function FormButton({ text, onPress, isBusy = false, testID }: Props) {
  const { Colors } = useTheme();
  return (
    <View style={styles.foot}>
      <Button
        text={text}
        onClick={onPress}
        disabled={isBusy}
        testID={testID}
        Icon={isBusy ? <ActivityIndicator color={Colors.white} /> : undefined}
        containerStyle={[styles.button, { backgroundColor: Colors.altprimary }]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  foot: { paddingHorizontal: 16, paddingTop: 8, paddingBottom: 16, backgroundColor: '#fff' },
  button: { minHeight: 52, borderRadius: 14 },
});
