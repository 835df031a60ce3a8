import { useTranslation } from 'react-i18next';
import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { Button } from '@/components/ui/Button';
import { useTheme } from '@/theme';

type Props = { text: string; onPress: () => void; busy: boolean; disabled: boolean; testID?: string };

/** The page's one main button. A spinner takes its place, and its room, while the request runs. */
export function Submit({ text, onPress, busy, disabled, testID }: Props) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  return busy ? (
    <View style={styles.box}>
      <ActivityIndicator size="large" color={Colors.altprimary} accessibilityLabel={t('Loading')} />
    </View>
  ) : (
    <Button
      text={text}
      onClick={onPress}
      disabled={disabled}
      testID={testID}
      containerStyle={[styles.box, { backgroundColor: Colors.altprimary }]}
      style={styles.area}
    />
  );
}

const styles = StyleSheet.create({
  box: { minHeight: 54, borderRadius: 16, justifyContent: 'center' },
  area: { minHeight: 54 },
});
