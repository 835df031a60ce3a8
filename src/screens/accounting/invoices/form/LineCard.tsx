import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { Text, View } from 'react-native';

import { FloatingLabelInput } from '@/components/forms/fields/FloatingLabelInput';
import type { FormControl } from '@/components/forms/formState/types';
import { ASelect } from '@/components/forms/selects/ASelect';
import type { EntryStore } from '@/entries/useEntries';
import { useTheme } from '@/theme';

import { HSNCODES } from '../../shared/documents';
import { money } from '../../shared/figures';
import { GstChips, type GstType } from '../../shared/GstChips';
import { layout } from '../../shared/layout';
import { LineFrame } from '../../shared/LineFrame';
import { InfoRow } from '../../shared/Section';
import type { Entered, Values } from './input';
import { fromHsn, taxedLine, type Line } from './tax';

type Props = {
  control: FormControl<Values>;
  beside: EntryStore<Entered>;
  line: Line;
  position: number;
  type: GstType | undefined;
};

/** It is drawn again when its own line changes, not when another one does. */
export const LineCard = memo(function LineCard({ control, beside, line, position, type }: Props) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const { tempId } = line;
  const { CgstRate, SgstRate, TotalAmount } = taxedLine(line, type);
  const onChange = (changes: Partial<Line>) =>
    beside.change({
      lines: beside.now.lines.map((one) =>
        one.tempId === tempId ? { ...one, ...changes, isEdited: true } : one,
      ),
    });
  const enter = (own: Partial<Line['own']>) => onChange({ ...own, own: { ...line.own, ...own } });
  const onRemove = () => beside.change({ lines: beside.now.lines.filter((one) => one.tempId !== tempId) });
  const box = (name: 'Description' | 'Quantity' | 'Rate', placeholder: string) => ({
    label: t(name),
    placeholder,
    value: line[name],
    error: null,
    onChangeText: (text: string) => onChange({ [name]: text }),
  });
  return (
    <LineFrame position={position} onRemove={onRemove}>
      <View>
        <ASelect
          control={control}
          name={`item_${tempId}_hsn`}
          label="HSN Code"
          title="HSN Code"
          placeholder="Select HSN Code"
          query={HSNCODES}
          itemKey="Code"
          disp={['Code', 'Description']}
          newScreen
          onChange={(code) => onChange(fromHsn(code, line))}
        />
        <FloatingLabelInput
          {...box('Description', t('Item description'))}
          onChangeText={(Description) => enter({ Description })}
        />
      </View>
      <View style={layout.top}>
        <View style={layout.fill}>
          <FloatingLabelInput {...box('Quantity', '0')} inputMode="decimal" selectTextOnFocus />
        </View>
        <View style={layout.fill}>
          <FloatingLabelInput {...box('Rate', '0.00')} inputMode="decimal" selectTextOnFocus />
        </View>
      </View>
      <GstChips
        caption={type === 'igst' ? 'IGST %' : 'GST %'}
        value={line.GstRate}
        onChange={(GstRate) => enter({ GstRate })}
      />
      {type === 'cgst_sgst' && <InfoRow label="Split" value={`C: ${CgstRate}% + S: ${SgstRate}%`} />}
      <Text
        style={[Fonts.ssmall, Fonts.bold, Fonts.textblue, Fonts.right]}
      >{`${t('Total')}: ${money(TotalAmount)}`}</Text>
    </LineFrame>
  );
});
