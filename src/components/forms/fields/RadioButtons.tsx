import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';

import { grey, look } from './fieldStyles';

type Props<Value> = {
  /** Names the group. Like the labels of the options it is looked up in the translations. */
  label: string;
  /** For a screen that writes the question itself. */
  hideLabel?: boolean;
  options: readonly { label: string; value: Value }[];
  value?: Value | null;
  onChange: (value: Value) => void;
  direction?: 'row' | 'column';
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** One of a few plain choices. Its owner keeps the value; `OptionSelect` is the one for forms. */
export function RadioButtons<Value extends string | number | boolean>({
  label,
  hideLabel,
  options,
  value,
  onChange,
  direction = 'row',
  disabled,
  style,
}: Props<Value>) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  return (
    <View style={style}>
      {hideLabel ? null : <Text style={[Fonts.tiny, Fonts.fw600, look.caption]}>{t(label)}</Text>}
      <View role="radiogroup" accessibilityLabel={t(label)} style={direction === 'row' && styles.row}>
        {options.map((option) => {
          const chosen = option.value === value;
          return (
            <Press
              key={String(option.value)}
              role="radio"
              label={t(option.label)}
              checked={chosen}
              disabled={disabled}
              onPress={() => onChange(option.value)}
              style={look.choice}
            >
              <RadioMark chosen={chosen} />
              <Text style={[Fonts.ssmall, Fonts.textblue, look.choiceText]}>{t(option.label)}</Text>
            </Press>
          );
        })}
      </View>
    </View>
  );
}

export function RadioMark({ chosen }: { chosen: boolean }) {
  const { Colors } = useTheme();
  return (
    <View style={[styles.ring, { borderColor: chosen ? Colors.secondary : grey.hint }]}>
      {chosen && <View style={[styles.dot, { backgroundColor: Colors.secondary }]} />}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 24 },
  ring: {
    width: 20,
    height: 20,
    borderWidth: 2,
    borderRadius: 10,
    alignItems: 'center',
    justifyContent: 'center',
  },
  dot: { width: 12, height: 12, borderRadius: 6 },
});
