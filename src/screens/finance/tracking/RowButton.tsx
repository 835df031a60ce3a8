import { useTranslation } from 'react-i18next';
import { StyleSheet, Text } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';

type Props = {
  text: string;
  /** Tells a screen reader which row it belongs to. */
  about: string;
  strong?: boolean;
  /** Without it the button rests. */
  onPress?: () => void;
};

export function RowButton({ text, about, strong, onPress }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  return (
    <Press
      label={`${t(text)}, ${about}`}
      onPress={onPress}
      disabled={!onPress}
      style={[styles.button, { backgroundColor: strong ? Colors.altprimary : Colors.skyblue }]}
    >
      <Text style={[Fonts.ltiny, Fonts.fw600, { color: strong ? Colors.white : Colors.altprimary }]}>
        {t(text)}
      </Text>
    </Press>
  );
}

const styles = StyleSheet.create({
  button: { alignItems: 'center', minWidth: 92, paddingHorizontal: 12, borderRadius: 22 },
});
