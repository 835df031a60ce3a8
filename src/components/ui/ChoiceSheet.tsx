import Ionicons from '@expo/vector-icons/Ionicons';
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { useEntry } from '@/entries/useEntry';
import { useTheme } from '@/theme';
import type { IconName } from '@/theme/icons';

import { CloseButton } from './CloseButton';
import { Press } from './Press';
import { Sheet } from './Sheet';

type Option<Value> = {
  value: Value;
  /** Drawn as it is, like the line below it. */
  label: string;
  note?: string;
  icon?: IconName;
  color?: string;
};

type Props<Value> = {
  open: boolean;
  setOpen: (open: boolean) => void;
  /** Drawn as it is. */
  title: string;
  options: readonly Option<Value>[];
  /** Stands there while nothing is on offer. */
  empty?: ReactNode;
  value?: Value | null;
  onChange: (value: Value) => void;
};

/** A choice from a sheet, for what is no field of a form. It closes with the choice. */
export function ChoiceSheet<Value extends string | number | boolean>({
  open,
  setOpen,
  title,
  options,
  empty,
  value,
  onChange,
}: Props<Value>) {
  const { Colors, Fonts } = useTheme();
  const choose = useEntry<Value>({ value, change: onChange });
  return (
    <Sheet open={open} setOpen={setOpen} label={title}>
      <View style={styles.head}>
        <Text role="heading" style={[Fonts.small, Fonts.fw600, Fonts.textblue, styles.words]}>
          {title}
        </Text>
        <CloseButton onPress={() => setOpen(false)} />
      </View>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.list}>
        {options.map((option) => {
          const chosen = option.value === value;
          return (
            <Press
              key={String(option.value)}
              role="option"
              label={option.note ? `${option.label}, ${option.note}` : option.label}
              selected={chosen}
              onPress={() => {
                choose(option.value);
                setOpen(false);
              }}
              style={[styles.option, chosen && { backgroundColor: Colors.skyblue }]}
            >
              {option.icon ? (
                <Ionicons
                  name={option.icon}
                  size={22}
                  color={option.color ?? Colors.altprimary}
                  aria-hidden
                />
              ) : null}
              <View style={styles.words}>
                <Text style={[Fonts.ssmall, Fonts.textblue, chosen && Fonts.fw600]}>{option.label}</Text>
                {option.note ? <Text style={[Fonts.tiny, Fonts.textnumber]}>{option.note}</Text> : null}
              </View>
              {chosen ? <Ionicons name="checkmark" size={20} color={Colors.altprimary} aria-hidden /> : null}
            </Press>
          );
        })}
        {options.length ? null : empty}
      </ScrollView>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', paddingLeft: 20, paddingRight: 8 },
  list: { paddingHorizontal: 8, paddingBottom: 4 },
  option: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 50,
    paddingHorizontal: 12,
    borderRadius: 12,
  },
  words: { flex: 1 },
});
