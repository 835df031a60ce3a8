import { useTranslation } from 'react-i18next';
import { Text, View } from 'react-native';

import { FloatingLabelInput } from '@/components/forms/fields/FloatingLabelInput';
import type { FormControl } from '@/components/forms/formState/types';
import { ASelect } from '@/components/forms/selects/ASelect';
import { useTheme } from '@/theme';

import { HSNCODES } from '../../shared/documents';
import { money } from '../../shared/figures';
import { GstChips } from '../../shared/GstChips';
import { layout } from '../../shared/layout';
import { LineFrame } from '../../shared/LineFrame';
import { InfoRow } from '../../shared/Section';
import type { Values } from './input';
import { fromHsn, type GstType, type Line } from './tax';

type Props = {
  control: FormControl<Values>;
  line: Line;
  position: number;
  type: GstType;
  onChange: (changes: Partial<Line>) => void;
  onRemove: () => void;
};

export function LineCard({ control, line, position, type, onChange, onRemove }: Props) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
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
          name={`item_${line.tempId}_hsn`}
          label="HSN Code"
          title="HSN Code"
          placeholder="Select HSN Code"
          query={HSNCODES}
          itemKey="Code"
          disp={['Code', 'Description']}
          newScreen
          defaultCondition
          onChange={(code) => onChange(code ? fromHsn(code) : { HsnCode: '' })}
        />
        <FloatingLabelInput {...box('Description', t('Item description'))} />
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
        onChange={(GstRate) => onChange({ GstRate })}
      />
      {type === 'cgst_sgst' && (
        <InfoRow label="Split" value={`C: ${line.CgstRate}% + S: ${line.SgstRate}%`} />
      )}
      <Text
        style={[Fonts.ssmall, Fonts.bold, Fonts.textblue, Fonts.right]}
      >{`${t('Total')}: ${money(line.TotalAmount)}`}</Text>
    </LineFrame>
  );
}
