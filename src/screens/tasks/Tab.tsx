import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';

import { Press } from '@/components/ui/Press';
import { hexToRgbA, useTheme } from '@/theme';

type Props = {
  label: string;
  count: number | string;
  color: string;
  selected: boolean;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
};

/** A tab with the number of what lies behind it. */
export function Tab({ label, count, color, selected, onPress, style }: Props) {
  const { Colors, Fonts } = useTheme();
  const ink = selected ? Fonts.white : Fonts.textnumber;
  return (
    <Press
      role="tab"
      selected={selected}
      label={`${label}, ${count}`}
      onPress={onPress}
      style={[styles.tab, { backgroundColor: selected ? color : Colors.white }, style]}
    >
      <Text style={[Fonts.tiny, Fonts.fw600, ink]}>{label}</Text>
      <View
        style={[
          styles.badge,
          { backgroundColor: selected ? hexToRgbA(Colors.white, 0.25) : hexToRgbA(color, 0.14) },
        ]}
      >
        <Text style={[Fonts.lmicro, Fonts.bold, ink]}>{count}</Text>
      </View>
    </Press>
  );
}

const styles = StyleSheet.create({
  tab: { flexDirection: 'row', alignItems: 'center', gap: 5, paddingHorizontal: 10, borderRadius: 14 },
  badge: { minWidth: 22, alignItems: 'center', paddingHorizontal: 5, paddingVertical: 1, borderRadius: 10 },
});
