import Ionicons from '@expo/vector-icons/Ionicons';
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { Input } from '@/components/forms/fields/Input';
import type { FormControl } from '@/components/forms/formState/types';
import { Image } from '@/components/ui/Image';
import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';

type Props = {
  control: FormControl<{ Mobile: string; VerifyValue?: string }>;
  picture: string;
  onDrop: () => void;
};

/** The server's question before it sends a code. Each picture has a row of its own. */
export function CaptchaRow({ control, picture, onDrop }: Props) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  // The letters answer this picture and no other.
  useEffect(() => () => control.setValue('VerifyValue', ''), [control]);
  return (
    <View style={styles.row}>
      <View style={styles.entry}>
        <Input control={control} name="VerifyValue" label="Captcha" placeholder="Captcha" maxLength={12} />
      </View>
      <Image source={picture} style={styles.picture} contentFit="contain" accessibilityLabel={t('Captcha')} />
      <Press label={t('Refresh captcha')} onPress={onDrop} style={styles.refresh}>
        <Ionicons name="refresh" size={22} color={Colors.altprimary} />
      </Press>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: 8 },
  entry: { flex: 1 },
  // Level with the entry's box, which keeps room for a message below it.
  picture: { width: 130, height: 50, marginBottom: 35, borderRadius: 10, backgroundColor: palette.white },
  refresh: { marginBottom: 38, alignItems: 'center' },
});
