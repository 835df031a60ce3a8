import { useTranslation } from 'react-i18next';
import { Switch } from 'react-native';

import { useEntry } from '@/entries/useEntry';
import { useRest } from '@/entries/useRest';
import { useTheme } from '@/theme';

type Props = {
  /** What a screen reader speaks. Looked up in the translations; its owner draws the words. */
  label: string;
  value?: boolean;
  disabled?: boolean;
  onChange: (on: boolean) => void;
};

/** The phone's own switch. Its owner keeps the value. */
export function Toggle({ label, value, disabled, onChange }: Props) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const resting = useRest();
  const turn = useEntry<boolean>({ value: Boolean(value), change: onChange });
  return (
    <Switch
      value={value}
      onValueChange={turn}
      disabled={disabled || Boolean(resting)}
      trackColor={{ true: Colors.altprimary, false: Colors.dot }}
      thumbColor={Colors.white}
      accessibilityLabel={t(label)}
    />
  );
}
