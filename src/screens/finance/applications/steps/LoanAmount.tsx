import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { loan as ids } from '@/components/forms/automationIds';
import { CheckBox } from '@/components/forms/fields/CheckBox';
import { FloatingLabelInput } from '@/components/forms/fields/FloatingLabelInput';
import { LeadFoot } from '@/components/leadWizard/LeadFoot';
import { Press } from '@/components/ui/Press';
import { useKept } from '@/entries/useKept';
import { useTheme } from '@/theme';
import { shadows } from '@/theme/palette';
import { amountOf, LAKH, readAmount } from '@/utils/amounts';

import type { ApplicationStep } from '../application';
import { AmountBox, Complaint } from './AmountBox';
import { amountInWords, rupeesIn, rangeOf } from './amounts';
import { Eligibility, night, Panel, StepPage } from './StepPage';

type Entries = { typed: number; emi: string; hasEmi?: boolean };

export function LoanAmount({ getState, saveState, next, SubType: wish }: ApplicationStep) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const saved = getState().Finance?.Loan;
  const range = rangeOf(wish.type);
  const [{ typed, emi, hasEmi }, setEntries] = useKept<Entries>(() => ({
    typed: saved?.RequestedAmt ?? range.start,
    emi: saved?.ExistingEMI ?? '',
    hasEmi: saved?.ExistingEMI === undefined ? undefined : amountOf(saved.ExistingEMI) > 0,
  }));
  const enter = (entries: Partial<Entries>) => setEntries((held) => ({ ...held, ...entries }));

  const amount = Math.min(typed, range.most);
  const bounds = { least: range.least / LAKH, most: range.most / LAKH };
  const complaint =
    typed > range.most
      ? t('Loan Amount cannot exceed {{most}} Lakh', bounds)
      : typed < range.least
        ? t('Loan Amount - Min {{least}} Lakh - {{most}} Lakh', bounds)
        : undefined;
  const isNumber = (readAmount(emi) ?? -1) >= 0;

  const answer = (yes: boolean) => enter(yes ? { hasEmi: true } : { hasEmi: false, emi: '' });
  const submit = () => {
    saveState({ Finance: { Loan: { RequestedAmt: amount, ExistingEMI: emi } } });
    next();
  };

  return (
    <StepPage
      heading="Enter_Loan_Amount"
      footer={
        <LeadFoot
          text="Next"
          testID={ids.loanamountNext}
          needs={{ 'Existing EMI': hasEmi === false || emi }}
          errors={{}}
          waits={amount < range.least || (hasEmi === true && !isNumber)}
          onClick={submit}
        />
      }
    >
      <View style={styles.amount}>
        <AmountBox
          label="Enter_Loan_Amount"
          grouped
          value={String(amount)}
          onChangeText={(text) => enter({ typed: rupeesIn(text) })}
          maxLength={9}
          testID={ids.loantypeamount}
        />
        <Text style={[Fonts.tiny, Fonts.textblue, Fonts.center]}>{amountInWords(amount, range)}</Text>
        <View role="radiogroup" style={styles.picks}>
          {range.picks.map(([lakhs, , testID]) => {
            const chosen = lakhs * LAKH === amount;
            return (
              <Press
                key={lakhs}
                role="radio"
                label={`${lakhs}L`}
                checked={chosen}
                testID={testID}
                onPress={() => enter({ typed: lakhs * LAKH })}
                style={[styles.pick, { backgroundColor: chosen ? night : Colors.white }]}
              >
                <Text
                  style={[Fonts.ssmall, Fonts.fw600, chosen ? Fonts.white : Fonts.textblue]}
                >{`${lakhs}L`}</Text>
              </Press>
            );
          })}
        </View>
        <Complaint message={complaint} />
      </View>
      <Panel>
        <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>{t('Do you have any existing EMI ?')}</Text>
        <View style={styles.answers}>
          <CheckBox label="yes" checked={hasEmi} onChange={() => answer(true)} style={styles.answer} />
          <CheckBox
            label="no"
            checked={hasEmi === false}
            onChange={() => answer(false)}
            style={styles.answer}
          />
        </View>
        {hasEmi === true && (
          <FloatingLabelInput
            label={t('Total_Existing_EMI')}
            placeholder={t('Enter_existing_EMI')}
            value={emi}
            onChangeText={(text) => enter({ emi: text })}
            error={emi && !isNumber ? t('Enter Valid Number') : ''}
            keyboardType="number-pad"
            inputMode="numeric"
            maxLength={9}
            testID={ids.loanExistingEmi}
          />
        )}
        <Eligibility notes={[['EMIInstruction1'], ['EMIInstruction2']]} />
      </Panel>
    </StepPage>
  );
}

const styles = StyleSheet.create({
  amount: { gap: 8, marginBottom: -6 },
  picks: { flexDirection: 'row', justifyContent: 'space-between' },
  pick: {
    alignItems: 'center',
    width: 54,
    height: 54,
    borderRadius: 27,
    boxShadow: shadows.card,
  },
  answers: { flexDirection: 'row', marginBottom: 4 },
  answer: { flex: 1 },
});
