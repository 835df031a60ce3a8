import { useState } from 'react';
import { Image, StyleSheet } from 'react-native';

import { serverConfig } from '@/settings';
import { useTheme } from '@/theme';

/** The fund house's logo. Without a code or a picture it takes no room. */
export function AmcLogo({ FundCode, size = 32 }: { FundCode?: string | null; size?: number }) {
  const { Colors } = useTheme();
  const [failed, setFailed] = useState<string>();
  if (!FundCode || failed === FundCode) return null;
  return (
    <Image
      source={{ uri: `${serverConfig.staticUrl}financelogos/amclogos/${encodeURIComponent(FundCode)}.jpg` }}
      onError={() => setFailed(FundCode)}
      resizeMode="contain"
      accessible={false}
      style={[
        styles.logo,
        {
          width: size,
          height: size,
          borderRadius: size / 4,
          borderColor: Colors.dot,
          backgroundColor: Colors.white,
        },
      ]}
    />
  );
}

const styles = StyleSheet.create({ logo: { borderWidth: StyleSheet.hairlineWidth } });
