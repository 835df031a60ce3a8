import { StyleSheet, Text } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';

/** One choice of a row that shares its width evenly. */
export function ChoiceChip({
  label,
  active,
  onPress,
}: {
  label: string;
  active: boolean;
  onPress: () => void;
}) {
  const { Colors, Fonts } = useTheme();
  const [backgroundColor, borderColor] = active
    ? [Colors.primary, Colors.primary]
    : [Colors.white, Colors.primLightDarker];
  return (
    <Press
      label={label}
      role="radio"
      checked={active}
      onPress={onPress}
      style={[styles.pill, { backgroundColor, borderColor }]}
    >
      <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.center, active ? Fonts.white : Fonts.textnumber]}>
        {label}
      </Text>
    </Press>
  );
}

const styles = StyleSheet.create({
  pill: { flex: 1, paddingHorizontal: 4, borderWidth: 1, borderRadius: 22 },
});
