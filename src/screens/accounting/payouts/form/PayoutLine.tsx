import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { FloatingLabelInput } from '@/components/forms/fields/FloatingLabelInput';
import { useTheme } from '@/theme';

import { look, tones } from '../../shared/look';
import { GstChips, IconButton, InfoRow } from '../../shared/pieces';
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
  const { Colors, Fonts } = useTheme();
  const title = `${t('Item')} ${position}`;
  const box = (name: Exclude<keyof Line, 'gstRate'>, label: string) => ({
    label: t(label),
    value: line[name],
    error: null,
    onChangeText: (text: string) => onChange({ [name]: text }),
  });
  return (
    <View style={[look.stack, styles.card, { borderColor: Colors.primLightDarker }]}>
      <View style={look.row}>
        <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue, look.fill]}>{title}</Text>
        {onRemove && (
          <IconButton
            label={`${t('Delete')} ${title}`}
            icon="trash-outline"
            color={tones.red}
            onPress={onRemove}
          />
        )}
      </View>
      <FloatingLabelInput
        {...box('hsnCode', 'HSN/SAC (optional)')}
        placeholder={t("HSN/SAC (skip if vendor didn't provide)")}
      />
      <GstChips label="GST %" value={line.gstRate} onChange={(gstRate) => onChange({ gstRate })} />
      <FloatingLabelInput {...box('description', 'Description')} placeholder={t('Item description')} />
      <View style={look.top}>
        <View style={look.fill}>
          <FloatingLabelInput {...box('quantity', 'Qty')} inputMode="decimal" selectTextOnFocus />
        </View>
        <View style={look.fill}>
          <FloatingLabelInput {...box('rate', 'Rate (₹)')} inputMode="decimal" selectTextOnFocus />
        </View>
      </View>
      <InfoRow label="Amount" value={`₹${amountOfLine(line).toFixed(2)}`} style={Fonts.bold} />
    </View>
  );
}

const styles = StyleSheet.create({ card: { padding: 12, borderWidth: 1, borderRadius: 14 } });
