import Ionicons from '@expo/vector-icons/Ionicons';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { Face } from '@/components/forms/fields/Face';
import { ChoiceSheet } from '@/components/ui/ChoiceSheet';
import { useTheme } from '@/theme';

import type { Option } from '../../shared/codes';

type Props = {
  label: string;
  title?: string;
  placeholder: string;
  /** Their labels are drawn as they are. */
  options: readonly Option[];
  value: string | undefined;
  onChange: (value: string) => void;
};

/** One of a few long choices, each on a line of its own. */
export function Picker({ label, placeholder, title = placeholder, options, value, onChange }: Props) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const [open, setOpen] = useState(false);
  return (
    <>
      <Face
        label={label}
        text={options.find((option) => option.value === value)?.label}
        placeholder={t(placeholder)}
        color={Colors.altprimary}
        expanded={open}
        error={null}
        onPress={() => setOpen(true)}
        icon={<Ionicons name="chevron-down" size={18} color={Colors.darkshadow} />}
      />
      <ChoiceSheet
        open={open}
        setOpen={setOpen}
        title={t(title)}
        options={options}
        empty={t('No options')}
        value={value}
        onChange={onChange}
      />
    </>
  );
}
