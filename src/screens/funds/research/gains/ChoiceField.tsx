import Ionicons from '@expo/vector-icons/Ionicons';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

import { Face } from '@/components/forms/fields/Face';
import { ChoiceSheet } from '@/components/ui/ChoiceSheet';
import { useTheme } from '@/theme';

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
  const { Colors } = useTheme();
  const [open, setOpen] = useState(false);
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
      <ChoiceSheet
        open={open}
        setOpen={setOpen}
        title={t(label)}
        options={choices.map((choice) => ({ ...choice, label: t(choice.label) }))}
        value={value}
        onChange={onChange}
      />
    </>
  );
}

const styles = StyleSheet.create({ face: { paddingHorizontal: 10, gap: 2 } });
