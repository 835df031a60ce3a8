import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { look } from '@/components/forms/fields/look';
import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';

type Props<Value> = {
  /** The caption. It and the options' texts are looked up in the translations. */
  label?: string;
  options: readonly { label?: string | number; value: Value }[];
  value: Value | undefined;
  onChange: (value: Value) => void;
  /** One line that scrolls sideways; else the chips wrap and share the width. */
  scrolls?: boolean;
};

/** One choice out of a few, or out of the days of a month. */
export function Chips<Value extends string | number>({
  label,
  options,
  value,
  onChange,
  scrolls,
}: Props<Value>) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const chips = options.map((option) => {
    const chosen = option.value === value;
    const text = t(String(option.label ?? option.value));
    const [backgroundColor, borderColor] = chosen
      ? [Colors.altprimary, Colors.altprimary]
      : [Colors.white, Colors.primLightDarker];
    return (
      <Press
        key={option.value}
        label={text}
        role="radio"
        checked={chosen}
        onPress={() => onChange(option.value)}
        style={[
          styles.chip,
          !scrolls && styles.grows,
          options.length > 5 && !scrolls && styles.third,
          { backgroundColor, borderColor },
        ]}
      >
        <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.center, chosen ? Fonts.white : Fonts.textnumber]}>
          {text}
        </Text>
      </Press>
    );
  });
  return (
    <View role="radiogroup" accessibilityLabel={label && t(label)}>
      {label ? <Text style={[Fonts.tiny, Fonts.fw600, look.caption]}>{t(label)}</Text> : null}
      {scrolls ? (
        <ScrollView
          horizontal
          showsHorizontalScrollIndicator={false}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={styles.line}
        >
          {chips}
        </ScrollView>
      ) : (
        <View style={[styles.line, styles.wraps]}>{chips}</View>
      )}
    </View>
  );
}

export const daysUpTo = (last: number) => Array.from({ length: last }, (_, at) => ({ value: at + 1 }));

const styles = StyleSheet.create({
  line: { flexDirection: 'row', gap: 6 },
  third: { minWidth: '30%' },
  wraps: { flexWrap: 'wrap' },
  chip: { paddingHorizontal: 10, borderWidth: 1, borderRadius: 22 },
  grows: { flexGrow: 1, maxWidth: '100%', paddingHorizontal: 6, borderRadius: 12 },
});
