import FontAwesome from '@expo/vector-icons/FontAwesome';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Keyboard } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useEntry } from '@/entries/useEntry';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';
import { joined } from '@/utils/string';

import { Face } from '../fields/Face';
import { ModalPicker } from './ModalPicker';
import { shownText, type PickerSettings, type Settings } from './settings';

type Props<Row> = {
  props: PickerSettings<Row>;
  /** The message under the field. Null leaves its line out. */
  error?: string | null;
};

/** A field that holds one entry of a list, or with `multi` several. Its owner keeps the value. */
export function Picker<Row>({ props, error = null }: Props<Row>) {
  const given = props as unknown as Settings;
  const pick = useEntry({ value: given.value ?? given.defaultValue, change: given.onFormChange });
  const settings = { ...given, onFormChange: pick };
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const nav = useNav();
  const [open, setOpen] = useState(false);
  const { placeholder, CustomView, CustomLabel, multi, allowEdit, type, newScreen, optional, value } =
    settings;
  const text = shownText(settings, t);
  const label = settings.label ? t(settings.label) : '';
  const isLocked = allowEdit === false && !multi;
  const arrow = !isLocked && <FontAwesome name="angle-down" size={18} color={Colors.darkshadow} />;

  const choose = () => {
    Keyboard.dismiss();
    if (isLocked) return;
    if (type && type !== 'screen') setOpen(!open);
    else if (newScreen) nav.navigate('FormPicker', { props: settings });
    else setOpen(true);
  };

  return (
    <>
      {CustomLabel}
      {CustomView ? (
        <Press label={joined(', ', label, text)} expanded={open} testID={settings.testID} onPress={choose}>
          {CustomView}
        </Press>
      ) : (
        <Face
          label={label}
          text={text}
          placeholder={t(placeholder ?? (multi ? label : 'Select {{label}}'), { label })}
          onPress={choose}
          onClear={optional && value && !multi && !isLocked ? () => pick(undefined as never) : undefined}
          disabled={isLocked}
          expanded={open}
          error={error}
          color={settings.color}
          placeholderColor={settings.placeholderColor}
          minHeight={settings.minHeight}
          style={settings.style}
          testID={settings.testID}
          icon={settings.icon ?? arrow}
        />
      )}
      {open && <ModalPicker props={{ ...settings, open, setOpen }} />}
    </>
  );
}
