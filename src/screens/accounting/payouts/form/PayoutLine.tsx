import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { FloatingLabelInput } from '@/components/forms/fields/FloatingLabelInput';
import { useTheme } from '@/theme';

import { GstChips } from '../../shared/GstChips';
import { layout } from '../../shared/layout';
import { LineFrame } from '../../shared/LineFrame';
import { InfoRow } from '../../shared/Section';
import { amountOfLine, type Line } from './totals';

type Props = {
  line: Line;
  position: number;
  onChange: (changes: Partial<Line>) => void;
  /** Missing for the only line. */
  onRemove?: () => void;
};

export function PayoutLine({ line, position, onChange, onRemove }: Props) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const box = (name: Exclude<keyof Line, 'gstRate'>, label: string) => ({
    label: t(label),
    value: line[name],
    error: null,
    onChangeText: (text: string) => onChange({ [name]: text }),
  });
  return (
    <LineFrame position={position} onRemove={onRemove}>
      <FloatingLabelInput
        {...box('hsnCode', 'HSN/SAC (optional)')}
        placeholder={t("HSN/SAC (skip if vendor didn't provide)")}
      />
      <GstChips caption="GST %" value={line.gstRate} onChange={(gstRate) => onChange({ gstRate })} />
      <FloatingLabelInput {...box('description', 'Description')} placeholder={t('Item description')} />
      <View style={layout.top}>
        <View style={layout.fill}>
          <FloatingLabelInput {...box('quantity', 'Qty')} inputMode="decimal" selectTextOnFocus />
        </View>
        <View style={layout.fill}>
          <FloatingLabelInput {...box('rate', 'Rate (₹)')} inputMode="decimal" selectTextOnFocus />
        </View>
      </View>
      <InfoRow label="Amount" value={`₹${amountOfLine(line).toFixed(2)}`} style={Fonts.bold} />
    </LineFrame>
  );
}
