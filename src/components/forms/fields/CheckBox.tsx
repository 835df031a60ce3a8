import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { Text, type StyleProp, type ViewStyle } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useEntry } from '@/entries/useEntry';
import { useTheme } from '@/theme';

import { grey, look } from './fieldStyles';

type Props = {
  /** Looked up in the translations. */
  label: string;
  checked?: boolean | null;
  onChange: (checked: boolean) => void;
  disabled?: boolean;
  /** Drawn in place of the label, which a screen reader still speaks. */
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** A box to tick; its words can be tapped too. Its owner keeps the value: in a form, through `Controller`. */
export function CheckBox({ label, checked, onChange, children, style, ...rest }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const tick = useEntry<boolean>({ value: Boolean(checked), change: onChange });
  return (
    <Press
      {...rest}
      role="checkbox"
      label={t(label)}
      checked={Boolean(checked)}
      onPress={() => tick(!checked)}
      style={[look.choice, style]}
    >
      <MaterialCommunityIcons
        name={checked ? 'checkbox-marked' : 'checkbox-blank-outline'}
        size={24}
        color={checked ? Colors.secondary : grey.hint}
      />
      {children ?? <Text style={[Fonts.ssmall, Fonts.textblue, look.choiceText]}>{t(label)}</Text>}
    </Press>
  );
}
