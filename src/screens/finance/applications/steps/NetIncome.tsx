import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { loan as ids } from '@/components/forms/automationIds';
import { Input } from '@/components/forms/fields/Input';
import { CompanyName } from '@/components/forms/rules';
import { OptionSelect } from '@/components/forms/selects/OptionSelect';
import { LeadFoot } from '@/components/leadWizard/LeadFoot';
import { useCustomerForm } from '@/components/leadWizard/useCustomerForm';
import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';
import { CRORE, LAKH, readAmount } from '@/utils/amounts';

import type { ApplicationStep } from '../application';
import { Eligibility, night, Panel, StepPage } from './StepPage';

const monthly = (yearly: number) => Math.round(yearly / 12);

/** Each band with the monthly income that stands for it. */
const salaries = [
  ['Below 25k', 20_000, ids.loanSalaryRangeBelow25k],
  ['25k - 50k', 35_000, ids.loanSalaryRange25kTo50k],
  ['50k - 1Lakh', 75_000, ids.loanSalaryRange50kTo1Lakh],
  ['1L - 10L above', 500_000, ids.loanSalaryRange1LakhTo10Lakh],
] as const;
const turnovers = [
  ['Below 3L', monthly(3 * LAKH), ids.loanAnnualTurnoverbelow3L],
  ['3L - 6L', monthly(6 * LAKH), ids.loanAnnualTurnover3Lto6L],
  ['6L - 12L', monthly(12 * LAKH), ids.loanAnnualTurnover6Lto12L],
  ['12L - 1Cr', monthly(CRORE), ids.loanAnnualTurnover12Lto1cr],
] as const;

const selfEmployed = new Map<unknown, string>([
  ['Self Employed Business Owner', 'Select_Your_Annual_Turnover'],
  ['Self Employed Professional', 'Select_Your_Annual_Income'],
]);

const modes = [
  { label: 'Cash_In_Hand', value: 'cashSalary', testID: ids.loanIncomeCashInHand },
  { label: 'Bank_Account', value: 'bankAccount' },
];

type Values = { MonthlyIncome?: number; Employer: string; ModeOfSalaryCredit: string };

export function NetIncome({ getState, saveState, next }: ApplicationStep) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const { Contact } = getState();
  const heading = selfEmployed.get(Contact?.EmploymentType);
  const { control, handleSubmit, formState, watch, setValue } = useCustomerForm<Values>({
    MonthlyIncome: readAmount(Contact?.MonthlyIncome),
    Employer: (Contact?.Employer ?? '') as string,
    ModeOfSalaryCredit: (Contact?.ModeOfSalaryCredit ?? 'bankAccount') as string,
  });

  const MonthlyIncome = watch('MonthlyIncome');
  // Salaries and turnovers have different bands.
  const bands = heading ? turnovers : salaries;

  const submit = handleSubmit((values) => {
    saveState({ Contact: { ...Contact, ...values } });
    next();
  });

  return (
    <StepPage
      heading={heading ?? 'Select_Your_Net_Take_home_Salary'}
      footer={
        <LeadFoot
          text="Next"
          testID={ids.loanNext}
          needs={{
            Income: bands.some(([, income]) => income === MonthlyIncome),
            Company_Name: watch('Employer'),
          }}
          errors={formState.errors}
          waits={false}
          onClick={submit}
        />
      }
    >
      <View role="radiogroup" style={styles.bands}>
        {bands.map(([label, income, testID]) => {
          const chosen = income === MonthlyIncome;
          return (
            <Press
              key={label}
              role="radio"
              label={t(label)}
              checked={chosen}
              testID={testID}
              onPress={() => setValue('MonthlyIncome', income)}
              style={[styles.band, chosen && { backgroundColor: Colors.white, borderColor: Colors.success }]}
            >
              {chosen && <Ionicons name="checkmark-circle" size={18} color={Colors.success} />}
              <Text style={[Fonts.ltiny, Fonts.fw600, chosen ? Fonts.textblue : Fonts.white, styles.label]}>
                {t(label)}
              </Text>
            </Press>
          );
        })}
      </View>
      <Panel>
        <OptionSelect
          control={control}
          name="ModeOfSalaryCredit"
          label="Select_Mode_Of_Income"
          options={modes}
        />
        <Input
          control={control}
          name="Employer"
          label="Company_Name"
          placeholder="Enter_your_company_name"
          register={CompanyName(t)}
          testID={ids.loanCompanyName}
        />
        <Eligibility notes={[['Instructions1'], ['Instructions2', 'Instructions3']]} />
      </Panel>
    </StepPage>
  );
}

const styles = StyleSheet.create({
  bands: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: 10 },
  band: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    width: '48.5%',
    minHeight: 48,
    paddingHorizontal: 8,
    borderWidth: 1.5,
    borderRadius: 14,
    borderColor: night,
    backgroundColor: night,
  },
  label: { flexShrink: 1 },
});
