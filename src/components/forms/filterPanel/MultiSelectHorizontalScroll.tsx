import type { FieldValues } from 'react-hook-form';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';

import type { FieldProps } from '../formState/types';
import type { Choice } from './fields';

type Props<V extends FieldValues> = Pick<FieldProps<V>, 'control' | 'name'> & {
  data: readonly Choice[];
  defaultValue?: readonly unknown[];
};

/** A row of chips of which any number can be chosen. */
export function MultiSelectHorizontalScroll<V extends FieldValues>({
  data,
  name,
  defaultValue,
  control,
}: Props<V>) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const { Binding } = control;
  return (
    <Binding
      control={control}
      name={name}
      defaultValue={defaultValue ?? []}
      render={({ field }) => {
        const held: unknown[] = Array.isArray(field.value) ? field.value : [];
        return (
          <ScrollView
            horizontal
            keyboardShouldPersistTaps="handled"
            showsHorizontalScrollIndicator={false}
            contentContainerStyle={styles.row}
          >
            {data.map(({ label, value }) => {
              const chosen = held.includes(value);
              const toggle = () =>
                field.onChange(chosen ? held.filter((entry) => entry !== value) : [...held, value]);
              return (
                <Press
                  key={String(value)}
                  label={t(label)}
                  role="checkbox"
                  checked={chosen}
                  onPress={toggle}
                  style={[styles.chip, { backgroundColor: chosen ? Colors.secondary : Colors.lightgrey }]}
                >
                  <Text
                    style={[Fonts.ltiny, Fonts.fw500, Fonts.center, chosen ? Fonts.black : Fonts.textnumber]}
                  >
                    {t(label)}
                  </Text>
                </Press>
              );
            })}
          </ScrollView>
        );
      }}
    />
  );
}

const styles = StyleSheet.create({
  row: { gap: 8 },
  chip: { minWidth: 75, paddingHorizontal: 14, borderRadius: 22 },
});
