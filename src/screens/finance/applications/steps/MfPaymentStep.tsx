import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { usePlatformForm } from '@/components/forms/formState/usePlatformForm';
import { ValidateMfAmount } from '@/components/forms/rules';
import { FormSelect } from '@/components/forms/selects/FormSelect';
import { Press } from '@/components/ui/Press';
import { FootButton } from '@/components/ui/WideButton';
import { useTheme } from '@/theme';
import { CRORE, LAKH } from '@/utils/amounts';

import type { ApplicationStep } from '../application';
import { AmountBox, Complaint } from './AmountBox';
import { rupeesIn } from './amounts';
import { Panel, StepPage } from './StepPage';

const sip = { most: 10 * LAKH, chips: [500, 1000, 2000, 5000] };
const lumpsum = { most: CRORE, chips: [5000, 10_000, 30_000, 50_000] };
const days = Array.from({ length: 28 }, (_, index) => ({ value: index + 1, label: String(index + 1) }));
const USUAL_DAY = 5;
const dayLabel = 'Select a date to deduct SIP amount';

export function MfPaymentStep({
  getState,
  saveState,
  next,
  SubType: { type: Type = 'SIP' },
}: ApplicationStep) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const saved = getState().Finance?.MutualFund;
  const isSip = Type === 'SIP';
  const { most, chips } = isSip ? sip : lumpsum;
  const [complaint, setComplaint] = useState<string | null>(null);
  const { control, getValues, setValue, watch } = usePlatformForm({
    defaultValues: { Amount: saved?.Amount ?? 0, SipDate: saved?.SipDate ?? USUAL_DAY },
  });
  const Amount = watch('Amount');

  const change = (amount: number) => {
    setValue('Amount', Math.min(amount, most));
    if (amount) setComplaint(ValidateMfAmount(amount, Type));
  };
  const submit = () => {
    const wrong = ValidateMfAmount(Amount, Type);
    setComplaint(wrong);
    if (wrong) return;
    saveState({
      Finance: { MutualFund: { Amount, Type, ...(isSip && { SipDate: getValues('SipDate') || USUAL_DAY }) } },
    });
    next();
  };

  return (
    <StepPage heading="How_much_do_you_want_invest" footer={<FootButton text="Next" onClick={submit} />}>
      <AmountBox
        label="Amount"
        placeholder="0"
        value={Amount ? String(Amount) : ''}
        onChangeText={(text) => change(rupeesIn(text))}
      />
      <Complaint message={complaint} />
      <View style={styles.chips}>
        {chips.map((more) => (
          <Press
            key={more}
            rapid
            label={`+ ₹ ${more}`}
            onPress={() => change(Amount + more)}
            style={[styles.chip, { backgroundColor: Colors.white, borderColor: Colors.mediumblue }]}
          >
            <Text style={[Fonts.tiny, Fonts.fw600, Fonts.textblue]}>{`+ ₹ ${more}`}</Text>
          </Press>
        ))}
      </View>
      {isSip && (
        <Panel>
          <FormSelect
            control={control}
            name="SipDate"
            label={dayLabel}
            placeholder={t(dayLabel)}
            options={days}
            required
          />
        </Panel>
      )}
    </StepPage>
  );
}

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', gap: 6, marginBottom: 8 },
  chip: { flex: 1, alignItems: 'center', borderWidth: 1, borderRadius: 22 },
});
