import { useState } from 'react';
import { Image, type ImageStyle, type StyleProp } from 'react-native';

import { useTheme } from '@/theme';

type Props = { uri: string; size: number; style?: StyleProp<ImageStyle> };

/** A round face; the default picture stands in where the address gives none. */
export function RoundPicture({ uri, size, style }: Props) {
  const { Images } = useTheme();
  const [failed, setFailed] = useState('');
  return (
    <Image
      source={failed === uri ? Images.drawer.profile : { uri }}
      onError={() => setFailed(uri)}
      style={[{ width: size, height: size, borderRadius: size / 2 }, style]}
      accessible={false}
    />
  );
}
