import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { useEffect, useRef } from 'react';
import type { FieldValues } from 'react-hook-form';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useEntry } from '@/entries/useEntry';
import { useTheme } from '@/theme';
import type { MaterialIconName } from '@/theme/icons';

import { ErrorLine } from '../fields/ErrorLine';
import { chosenGround, grey, look } from '../fields/fieldStyles';
import { requiredRule, type SelectFieldProps } from './common';
import type { Option } from './FormSelect';

type ChipOption = Option & {
  icon?: MaterialIconName;
  testID?: string;
};

type Look<Item extends ChipOption> = {
  label?: string;
  options: readonly Item[];
  /** "row" puts two to a line. */
  direction?: 'row' | 'column';
  disableInput?: boolean;
};
type Props<V extends FieldValues, Item extends ChipOption> = SelectFieldProps<V> &
  Look<Item> & {
    defaultValue?: Item['value'];
    OnChange?: (value: Item['value']) => void;
  };

/** A few choices that all stay in sight. The form holds the option's `value`; all texts are translated. */
export function OptionSelect<V extends FieldValues, Item extends ChipOption>({
  control,
  name,
  required,
  errorMessage,
  defaultValue,
  OnChange,
  ...rest
}: Props<V, Item>) {
  const { Binding } = control;

  // A default that changes later, as after a saved record came back, replaces the choice.
  const known = useRef(defaultValue);
  useEffect(() => {
    if (known.current === defaultValue) return;
    known.current = defaultValue;
    control.setValue(name, defaultValue as never);
  });

  return (
    <Binding
      control={control}
      name={name}
      label={rest.label}
      write={(value) => rest.options.find((option) => option.value === value)?.label}
      rules={requiredRule(required, rest.label ?? name)}
      defaultValue={defaultValue}
      render={({ field, fieldState }) => (
        <OptionField
          {...rest}
          value={field.value}
          error={fieldState.error?.message ?? errorMessage}
          onChange={(value) => {
            field.onChange(value);
            field.onBlur();
            OnChange?.(value);
          }}
        />
      )}
    />
  );
}

type OptionFieldProps<Item extends ChipOption> = Look<Item> & {
  value: unknown;
  onChange: (value: Item['value']) => void;
  /** The message under the field. */
  error?: string;
};

/** The same for a choice that no form holds. */
export function OptionField<Item extends ChipOption>({
  value,
  onChange,
  error,
  label,
  options,
  direction = 'row',
  disableInput,
}: OptionFieldProps<Item>) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const choose = useEntry<Item['value']>({ value, change: onChange });

  return (
    <View style={look.field}>
      {label ? <Text style={[Fonts.tiny, Fonts.fw600, look.caption]}>{t(label)}</Text> : null}
      <View
        role="radiogroup"
        accessibilityLabel={label && t(label)}
        style={direction === 'row' ? styles.rows : styles.column}
      >
        {options.map((option) => (
          <Chip
            key={String(option.value)}
            option={option}
            chosen={option.value === value}
            half={direction === 'row'}
            disabled={disableInput}
            onPress={() => choose(option.value)}
          />
        ))}
      </View>
      <ErrorLine message={error} />
    </View>
  );
}

type ChipProps = {
  option: ChipOption;
  chosen: boolean;
  half: boolean;
  disabled?: boolean;
  onPress: () => void;
};

function Chip({ option: { label, icon, testID }, chosen, half, disabled, onPress }: ChipProps) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const color = chosen ? Colors.secondary : Colors.mediumblue;
  return (
    <Press
      label={t(label)}
      role="radio"
      checked={chosen}
      disabled={disabled}
      testID={testID}
      onPress={onPress}
      style={[
        styles.chip,
        { borderColor: color, backgroundColor: chosen ? chosenGround : Colors.white },
        half && styles.half,
      ]}
    >
      <View style={styles.content}>
        {icon ? (
          <MaterialCommunityIcons name={icon} size={20} color={chosen ? Colors.success : Colors.darkshadow} />
        ) : (
          <View style={[styles.ring, { borderColor: chosen ? Colors.secondary : grey.hint }]}>
            {chosen && <View style={[styles.dot, { backgroundColor: Colors.secondary }]} />}
          </View>
        )}
        <Text style={[Fonts.ssmall, Fonts.textblue, styles.text, chosen && Fonts.fw600]}>{t(label)}</Text>
      </View>
    </Press>
  );
}

const styles = StyleSheet.create({
  rows: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: 8 },
  column: { gap: 8 },
  half: { width: '49%' },
  chip: { minHeight: 48, paddingHorizontal: 12, paddingVertical: 10, borderWidth: 1, borderRadius: 12 },
  content: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  text: { flex: 1 },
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
