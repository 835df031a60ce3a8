import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import Code from 'react-native-qrcode-svg';

import { DefaultVariables } from '@/theme/variables';

const { white, textGray800 } = DefaultVariables.Colors;

type Props = { value: string; size?: number; color?: string };

/** A text as a code to scan, inside the white margin that a camera needs. An empty text leaves the square empty. */
export const QrCode = memo(function QrCode({ value, size = 200, color = textGray800 }: Props) {
  const { t } = useTranslation();
  return (
    <View accessible role="img" accessibilityLabel={t('QR code')} style={styles.margin}>
      <View style={{ width: size, height: size }}>
        {value ? <Code value={value} size={size} color={color} backgroundColor={white} /> : null}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  margin: { alignSelf: 'center', padding: 14, borderRadius: 16, backgroundColor: white },
});
