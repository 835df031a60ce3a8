import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { alpha, Icon, type IconName } from '@/theme/workspace';

type TileProps = { icon: IconName; color: string; bg?: string; size?: number; style?: StyleProp<ViewStyle> };

/** An icon on a rounded square, tinted in its own colour without `bg`. */
export const IconTile = ({ icon, color, bg = alpha(color, 0.12), size = 40, style }: TileProps) => (
  <View
    aria-hidden
    style={[
      styles.center,
      { width: size, height: size, borderRadius: size * 0.32, backgroundColor: bg },
      style,
    ]}
  >
    <Icon name={icon} size={Math.round(size * 0.45)} color={color} />
  </View>
);

const styles = StyleSheet.create({ center: { alignItems: 'center', justifyContent: 'center' } });
