import Ionicons from '@expo/vector-icons/Ionicons';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Image } from '@/components/ui/Image';
import { serverConfig } from '@/settings';
import { useTheme } from '@/theme';
import type { IconName } from '@/theme/icons';

type Props = { name?: string | null; width?: number; height?: number; standIn?: IconName };

/** An insurer's logo in a light frame, else an icon. The name stands beside it, so a screen reader passes over it. */
export function InsurerLogo({
  name,
  width = 80,
  height = width / 2,
  standIn = 'shield-checkmark-outline',
}: Props) {
  const { Colors } = useTheme();
  const [broken, setBroken] = useState<string>();
  const frame = { width, height, borderRadius: 10, borderWidth: 1, borderColor: Colors.skyblue };
  if (!name || name === broken) {
    return (
      <View aria-hidden style={[frame, styles.none, { backgroundColor: Colors.shadowmediumblue }]}>
        <Ionicons name={standIn} size={height / 2} color={Colors.shadow} />
      </View>
    );
  }
  return (
    <Image
      source={serverConfig.insurerImages + name}
      style={frame}
      contentFit="contain"
      accessible={false}
      onError={() => setBroken(name)}
    />
  );
}

const styles = StyleSheet.create({ none: { alignItems: 'center', justifyContent: 'center' } });
