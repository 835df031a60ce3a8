import Ionicons from '@expo/vector-icons/Ionicons';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { StyleProp, ViewStyle } from 'react-native';

import { Face } from '@/components/forms/fields/Face';
import { ChoiceSheet } from '@/components/ui/ChoiceSheet';
import { Loaded } from '@/components/ui/Loaded';
import type { Reading } from '@/hooks/useRead';
import { useTheme } from '@/theme';

import { SearchNote } from './SearchWindow';

type Props<Value> = {
  label: string;
  placeholder?: string;
  /** The sheet's. */
  title?: string;
  choices: readonly { label: string; value: Value }[];
  /** Where the choices come from the server: until it has answered, nobody knows whether there are any. */
  read?: Reading;
  value: Value | undefined;
  /** What the closed field shows, where the choice itself says more. */
  text?: string;
  onChange: (value: Value) => void;
  style?: StyleProp<ViewStyle>;
};

/**
 * One of a few choices, each on a line of its own. Every text is looked up in the translations; what a record is called is
 * not found there, and stays.
 */
export function ChoiceField<Value extends string | number>({
  label,
  placeholder,
  title = label,
  choices,
  read,
  value,
  text = choices.find((choice) => choice.value === value)?.label,
  onChange,
  style,
}: Props<Value>) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const [open, setOpen] = useState(false);
  return (
    <>
      <Face
        label={t(label)}
        text={text && t(text)}
        placeholder={placeholder && t(placeholder)}
        color={Colors.altprimary}
        expanded={open}
        error={null}
        onPress={() => setOpen(true)}
        icon={<Ionicons name="chevron-down" size={18} color={Colors.darkshadow} />}
        style={style}
      />
      <ChoiceSheet
        open={open}
        setOpen={setOpen}
        title={t(title)}
        options={choices.map((choice) => ({ ...choice, label: t(choice.label) }))}
        empty={
          read && (
            <Loaded block read={read} failed="No options">
              <SearchNote text={t('No options')} />
            </Loaded>
          )
        }
        value={value}
        onChange={onChange}
      />
    </>
  );
}
