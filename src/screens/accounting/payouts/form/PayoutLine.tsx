import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { FloatingLabelInput } from '@/components/forms/fields/FloatingLabelInput';
import type { EntryStore } from '@/entries/useEntries';
import { useTheme } from '@/theme';

import { GstChips } from '../../shared/GstChips';
import { layout } from '../../shared/layout';
import { LineFrame } from '../../shared/LineFrame';
import { InfoRow } from '../../shared/Section';
import type { Entered } from './input';
import { amountOfLine, type Line } from './totals';

type Props = {
  beside: EntryStore<Entered>;
  line: Line;
  position: number;
  /** One line stays. */
  isOnly: boolean;
};

/** It is drawn again when its own line changes, not when another one does. */
export const PayoutLine = memo(function PayoutLine({ beside, line, position, isOnly }: Props) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const { id } = line;
  const onChange = (changes: Partial<Line>) =>
    beside.change({ lines: beside.now.lines.map((one) => (one.id === id ? { ...one, ...changes } : one)) });
  const onRemove = () => beside.change({ lines: beside.now.lines.filter((one) => one.id !== id) });
  const box = (name: Exclude<keyof Line, 'gstRate'>, label: string) => ({
    label: t(label),
    value: line[name],
    error: null,
    onChangeText: (text: string) => onChange({ [name]: text }),
  });
  return (
    <LineFrame position={position} onRemove={isOnly ? undefined : onRemove}>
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
});
