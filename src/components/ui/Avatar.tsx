import { useState } from 'react';
import { Image, StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';

import { useTheme } from '@/theme';

type Props = {
  letters: string;
  /** The app's blue without it. */
  ground?: string;
  /** A picture, which takes the place of the letters unless it fails. */
  uri?: string;
  size?: number;
  style?: StyleProp<ViewStyle>;
};

/** Somebody's picture or initials on a disc. A screen reader passes it by: the name stands beside it. */
export function Avatar({ letters, ground, uri, size = 42, style }: Props) {
  const { Colors, Fonts } = useTheme();
  // By address: a row of a list is drawn again for somebody else.
  const [failed, setFailed] = useState<string>();
  const disc = {
    width: size,
    height: size,
    borderRadius: size / 2,
    backgroundColor: ground ?? Colors.primary,
  };
  return (
    <View aria-hidden style={[styles.disc, disc, style]}>
      {uri && uri !== failed ? (
        <Image
          source={{ uri }}
          onError={() => setFailed(uri)}
          style={StyleSheet.absoluteFill}
          accessible={false}
        />
      ) : (
        <Text
          allowFontScaling={false}
          style={[Fonts.bold, Fonts.white, { fontSize: Math.round(size * 0.36) }]}
        >
          {letters}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  disc: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
});
