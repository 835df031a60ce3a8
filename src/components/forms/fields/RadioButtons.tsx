import FontAwesome from '@expo/vector-icons/FontAwesome';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useEntry } from '@/entries/useEntry';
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
  const { Colors, Fonts } = useTheme();
  const choose = useEntry<Value>({ value, change: onChange });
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
              onPress={() => choose(option.value)}
              style={look.choice}
            >
              <FontAwesome
                name={chosen ? 'dot-circle-o' : 'circle-o'}
                size={22}
                color={chosen ? Colors.secondary : grey.hint}
              />
              <Text style={[Fonts.ssmall, Fonts.textblue, look.choiceText]}>{t(option.label)}</Text>
            </Press>
          );
        })}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 24 },
});
