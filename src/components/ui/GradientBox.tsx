import { LinearGradient, type LinearGradientProps } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';

/**
 * A `LinearGradient` with a shadow, or with something that stands out of it: an iPhone cuts off both at the edge of a
 * bare one.
 */
export function GradientBox({
  colors,
  locations,
  start,
  end,
  children,
  style,
  ...view
}: LinearGradientProps) {
  const corners = Object.entries(StyleSheet.flatten(style) ?? {}).filter(([name]) => name.endsWith('Radius'));
  return (
    <View {...view} style={style}>
      <LinearGradient
        {...{ colors, locations, start, end }}
        style={[StyleSheet.absoluteFill, Object.fromEntries(corners)]}
      />
      {children}
    </View>
  );
}
