import type { ComponentProps } from 'react';
import { useTranslation } from 'react-i18next';
import { Text, View } from 'react-native';

import { look } from '@/components/forms/fields/look';
import { Chips } from '@/components/ui/Chips';
import { useTheme } from '@/theme';

type Props<Value extends string | number> = Pick<
  ComponentProps<typeof Chips<Value>>,
  'options' | 'value' | 'onChange'
> & { label: string };

/** Chips under a caption, as a field of a form has it. */
export function ChipField<Value extends string | number>({ label, ...chips }: Props<Value>) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  return (
    <View>
      <Text style={[Fonts.tiny, Fonts.fw600, look.caption]}>{t(label)}</Text>
      <Chips {...chips} wrap label={label} color={Colors.primary} />
    </View>
  );
}

const gstRates = [0, 5, 18, 40].map((value) => ({ value, label: `${value}%` }));

/** The usual rates. Another one, which a code may bring, leaves all of them unchosen. */
export const GstChips = (props: Omit<Props<number>, 'options'>) => (
  <ChipField {...props} options={gstRates} />
);
