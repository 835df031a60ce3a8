// Only the gallery shows this.
import { useState } from 'react';

import { changeSelect } from '@/utils/store';

import { getListItems } from '../listItems';
import { Picker } from '../picker/Picker';
import { listOf, type PickerSettings, type Values } from '../picker/settings';
import theme from './theme';

/** Looks that a drop-down list may be given by name. None of the app's asks for one. */
export const dropDownThemes = { CUST: theme };

type Props = Omit<PickerSettings, 'value' | 'onFormChange' | 'multi'> & {
  defaultLabel?: string;
  onChange?: (value: unknown, label: string) => void;
};

/** A query's choice outside of a form: it keeps the value itself. */
export function AsyncSelect({ defaultValue, defaultLabel = '', onChange, ...settings }: Props) {
  const [chosen, setChosen] = useState({ value: defaultValue, label: defaultLabel });
  return (
    <Picker
      props={{
        ...settings,
        disp: settings.disp ?? settings.itemKey,
        value: chosen.label ? chosen : chosen.value,
        onFormChange: (row: Values) => {
          const [item] = getListItems([row], settings.itemKey, listOf(settings.disp ?? settings.itemKey));
          if (!item) return;
          changeSelect({ item: item.value, items: undefined });
          setChosen(item);
          onChange?.(item.value, item.label);
        },
      }}
    />
  );
}
