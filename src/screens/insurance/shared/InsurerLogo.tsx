import { Image } from 'expo-image';

import { serverConfig } from '@/settings';
import { useTheme } from '@/theme';

type Props = { name: string; width?: number; height?: number };

/** An insurer's logo in a light frame. The name stands beside it, so a screen reader passes over it. */
export function InsurerLogo({ name, width = 80, height = width / 2 }: Props) {
  const { Colors } = useTheme();
  return (
    <Image
      source={serverConfig.insurerImages + name}
      style={{ width, height, borderRadius: 10, borderWidth: 1, borderColor: Colors.skyblue }}
      contentFit="contain"
      accessible={false}
    />
  );
}
