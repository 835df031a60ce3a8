import Ionicons from '@expo/vector-icons/Ionicons';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Face } from '@/components/forms/fields/Face';
import { Press } from '@/components/ui/Press';
import { Sheet } from '@/components/ui/Sheet';
import { useTheme } from '@/theme';

import { IconButton, Title } from '../parts';
import type { Choice } from './categories';

type Props = {
  label: string;
  /** The closed field's, which may be shorter than the choice's label. */
  text: string;
  value: number;
  choices: readonly Choice[];
  onChange: (value: number) => void;
};

export function ChoiceField({ label, text, value, choices, onChange }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const [open, setOpen] = useState(false);
  const choose = (choice: Choice) => {
    onChange(choice.value);
    setOpen(false);
  };
  return (
    <>
      <Face
        label={t(label)}
        text={text}
        expanded={open}
        error={null}
        onPress={() => setOpen(true)}
        icon={<Ionicons name="chevron-down" size={18} color={Colors.darkshadow} />}
        style={styles.face}
      />
      <Sheet open={open} setOpen={setOpen} label={t(label)}>
        <View style={[styles.row, styles.head]}>
          <Title text={t(label)} />
          <IconButton
            label={t('Close')}
            icon="close"
            color={Colors.darkshadow}
            onPress={() => setOpen(false)}
          />
        </View>
        {choices.map((choice) => {
          const chosen = choice.value === value;
          return (
            <Press
              key={choice.value}
              role="option"
              label={t(choice.label)}
              selected={chosen}
              onPress={() => choose(choice)}
              style={[styles.row, chosen && { backgroundColor: Colors.skyblue }]}
            >
              <Text style={[Fonts.small, Fonts.textblue, chosen && Fonts.fw600]}>{t(choice.label)}</Text>
              {chosen && <Ionicons name="checkmark" size={22} color={Colors.primary} />}
            </Press>
          );
        })}
      </Sheet>
    </>
  );
}

const styles = StyleSheet.create({
  face: { paddingHorizontal: 10, gap: 2 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 50,
    paddingHorizontal: 20,
  },
  head: { paddingRight: 8 },
});
