import { useTranslation } from 'react-i18next';

import { CheckBox } from '@/components/forms/fields/CheckBox';
import { Input } from '@/components/forms/fields/Input';
import { FormScroll } from '@/components/forms/FormScroll';
import { useFilled } from '@/components/forms/formState/usePlatformForm';
import type { Picked } from '@/components/forms/picker/settings';
import { MonthlyIncome } from '@/components/forms/rules';
import { ASelect } from '@/components/forms/selects/ASelect';
import { settledIn, startingContact } from '@/components/leadWizard/customer';
import { KnownCustomer } from '@/components/leadWizard/KnownCustomer';
import { LeadFoot } from '@/components/leadWizard/LeadFoot';
import { isAdvisor } from '@/components/leadWizard/leadInput';
import { LeadWizard, type LeadStep, type LeadStepProps } from '@/components/leadWizard/LeadWizard';
import { BirthdayField, PersonField, type Person } from '@/components/leadWizard/PersonFields';
import { PincodeFields } from '@/components/leadWizard/PincodeFields';
import { ReferrerField } from '@/components/leadWizard/ReferrerField';
import { useCustomerForm } from '@/components/leadWizard/useCustomerForm';
import { useEnding, useInsertLead } from '@/components/leadWizard/useInsertLead';
import { PROFESSIONTYPES } from '@/graphql/queries';
import { useBackButton } from '@/hooks/useBackButton';
import { useNav } from '@/hooks/useNav';
import { adultSince } from '@/utils/dates';
import { useMe } from '@/utils/me';
import type { ScreenProps } from '@/utils/navigation';

import { INSERTMYLEAD } from '../shared/documents';
import { birthdayOf, isBirthday, newLead } from '../shared/newLead';

const type = 'Term Insurance';
const steps: LeadStep[] = [{ component: TermInsurance, title: type }];

/** Makes a term lead: a partner's for a customer, or a customer's own. */
export default function Termform({ route }: ScreenProps<'Termform' | 'UserTerm' | 'TermInsurance'>) {
  return <LeadWizard steps={steps} customer={route.name === 'Termform' && { type: 'Term' }} />;
}

type Values = Person & { Profession?: Picked; Income: string; Pincode: string; Smoking: boolean };

function TermInsurance(step: LeadStepProps) {
  const { t } = useTranslation();
  const me = useMe();
  const answers = step.getState();
  const { control, place, handleSubmit, watch, setValue, formState } = useCustomerForm<Values>({
    ...startingContact(me, answers),
    Income: '',
    Smoking: false,
  });
  const { insert, busy } = useInsertLead(INSERTMYLEAD, { step });
  const end = useEnding();
  useBackButton(useNav().goBack);

  const submit = handleSubmit(({ FullName, Mobile, DoB, Profession, Income, Smoking }) => {
    const work = { ProfessionType: Profession?.value, MonthlyIncome: Number.parseInt(Income, 10) };
    const contact = { FullName, Mobile, DoB: birthdayOf(DoB), ...work, ...place.values };
    const insurance = { ProductType: type, Term: { Smoking } };
    return insert(newLead(me, answers, { type, contact, insurance }), end);
  });

  const filled = useFilled(control);
  const needs = {
    Full_Name: filled.FullName,
    Date_of_Birth: isBirthday(watch('DoB')) || settledIn(answers).includes('DoB'),
    Mobile: !isAdvisor(me) || filled.Mobile,
    'Profession Type': filled.Profession,
    MonthlyIncome: filled.Income,
    Pincode: filled.Pincode,
  };
  const waits = busy || place.looking;

  return (
    <FormScroll
      footer={
        <LeadFoot text="Submit" needs={needs} errors={formState.errors} waits={waits} onClick={submit} />
      }
    >
      <ReferrerField {...step} />
      <KnownCustomer {...step} />
      <PersonField {...step} control={control} name="FullName" />
      <BirthdayField {...step} control={control} maxDate={adultSince()} />
      {isAdvisor(me) && <PersonField {...step} control={control} name="Mobile" />}
      <ASelect
        control={control}
        name="Profession"
        label="Profession Type"
        title="Profession Type"
        placeholder="Profession Type"
        query={PROFESSIONTYPES}
        itemKey="Name"
        disp="Name"
        terms
        newScreen
        required
      />
      <Input
        control={control}
        name="Income"
        label="MonthlyIncome"
        type="number"
        register={MonthlyIncome(t)}
      />
      <PincodeFields control={control} name="Pincode" place={place} />
      <CheckBox
        label="Smoking or Chewing tobacco"
        checked={filled.Smoking}
        onChange={(smokes) => setValue('Smoking', smokes)}
      />
    </FormScroll>
  );
}
