import { useTranslation } from 'react-i18next';
import { Text, View } from 'react-native';

import { FloatingLabelInput } from '@/components/forms/fields/FloatingLabelInput';
import { ValueSlider } from '@/components/forms/fields/ValueSlider';
import { FormScroll } from '@/components/forms/FormScroll';
import { Card } from '@/components/ui/Card';
import { FootButton } from '@/components/ui/WideButton';
import { useKept } from '@/entries/useKept';
import { useTheme } from '@/theme';
import { amountOf, readAmount, writeAmount } from '@/utils/amounts';

import { layout } from '../../shared/layout';
import { useDesk } from '../desk/desk';
import { useSaveMotor } from '../desk/useSaveMotor';
import type { EditorProps } from './editor';

/** The insured value, within what any of the insurers allows. */
export function IDV({ motor, close }: EditorProps) {
  const { t } = useTranslation();
  const { Fonts, Layout } = useTheme();
  const { idv, minIdv: min, maxIdv: max } = useDesk(motor.Id);
  const [{ typed }, setTyped] = useKept<{ typed?: string }>(() => ({ typed: undefined }));
  const [save, saving] = useSaveMotor(motor.Id);
  const text = typed ?? String(motor.VehicleIdv || idv || min);
  const value = amountOf(text);
  const isOutside = value < min || value > max;
  const problem = max
    ? t('Choose a value from {{min}} to {{max}}', { min, max })
    : t('No insurer has given a range yet');
  const confirm = async () => {
    if (await save({ VehicleIdv: value })) close();
  };

  return (
    <FormScroll
      contentContainerStyle={layout.content}
      footer={<FootButton text="Update IDV" disabled={isOutside} busy={saving} onClick={confirm} />}
    >
      <Card>
        <Text style={[Fonts.lregular, Fonts.bold, Fonts.textblue, Fonts.center]}>{writeAmount(value)}</Text>
        <ValueSlider
          label={t('Insured Value')}
          value={value}
          min={min}
          max={max}
          step={100}
          onRelease={(position) => setTyped({ typed: String(position) })}
        />
        <View style={[Layout.row, Layout.justifyContentBetween]}>
          <Text style={[Fonts.tiny, Fonts.textnumber]}>{`${t('Min IDV')}: ${min}`}</Text>
          <Text style={[Fonts.tiny, Fonts.textnumber]}>{`${t('Max IDV')}: ${max}`}</Text>
        </View>
      </Card>
      <Card>
        <FloatingLabelInput
          label={t('Your own IDV')}
          value={text}
          keyboardType="decimal-pad"
          selectTextOnFocus
          error={isOutside || !max ? problem : ''}
          onChangeText={(next) => setTyped({ typed: !next || readAmount(next) === 0 ? String(min) : next })}
        />
      </Card>
    </FormScroll>
  );
}
