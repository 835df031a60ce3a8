/*
 * Collects the owner's contact details and, for a renewal, the policy type, then makes the lead
 * from them and the answers of the earlier steps. The policy types on offer follow from the
 * vehicle's type and registration date, so an earlier choice is checked against them again. The
 * wizard moves on through the callback given to insert.
 */
import { useTranslation } from 'react-i18next';

import { FormScroll } from '@/components/forms/FormScroll';
import { useFilled } from '@/components/forms/formState/usePlatformForm';
import { FormSelect } from '@/components/forms/selects/FormSelect';
import { startingContact } from '@/components/leadWizard/customer';
import { KnownCustomer } from '@/components/leadWizard/KnownCustomer';
import { PersonField } from '@/components/leadWizard/PersonFields';
import { PincodeFields } from '@/components/leadWizard/PincodeFields';
import { ReferrerField } from '@/components/leadWizard/ReferrerField';
import { useCustomerForm } from '@/components/leadWizard/useCustomerForm';
import { useInsertLead } from '@/components/leadWizard/useInsertLead';
import { FootButton } from '@/components/ui/WideButton';
import { useMe } from '@/utils/me';

import { INSERTMYLEAD } from '../documents';
import { getPolicyTypeOptions } from '../rules/policyTypes';
import { motorLead, type MotorStepProps } from './answers';

/**
 * SubType is the policy type here, not the vehicle type that the wizard passes under the same
 * name.
 */
type Values = { FullName: string; Mobile: string; Pincode: string; SubType?: string };

const referring = ['EnhSupport', 'Admin', 'SuperAdmin', 'BP'];

/** Whom the vehicle belongs to. "Next" makes the lead. */
export function Personaldetails(step: MotorStepProps) {
  const { getState, next } = step;
  const { t } = useTranslation();
  const me = useMe();
  const answers = getState();
  const isRenewal = !answers.new;
  const options = getPolicyTypeOptions({ Type: answers.Type, RegistrationDate: answers.RegistrationDate });
  // An earlier policy type is taken over just if it is still among the options; otherwise the
  // field starts empty.
  const { control, place, handleSubmit, watch, formState } = useCustomerForm<Values>({
    ...startingContact(me, answers),
    SubType: options.find(({ value }) => value === answers.SubType)?.value,
  });
  const { insert, busy } = useInsertLead(INSERTMYLEAD, { step, Producttype: 'Motor Insurance' });

  // Holds too while the user is not known, as undefined differs from "User".
  const asksMobile = me?.Role !== 'User';
  const filled = useFilled(control);
  const type = watch('SubType');
  // Another vehicle may not have the type that was chosen for the one before.
  const hasType = options.some(({ value }) => value === type);
  // Mobile counts only where its field is shown, and the policy type only for a renewal. A new
  // vehicle would otherwise wait for a field it never gets.
  const isFilled =
    filled.FullName && filled.Pincode && (filled.Mobile || !asksMobile) && (hasType || !isRenewal);
  // Apart from isFilled, because a field can be filled and still break its rule.
  const hasErrors = Object.keys(formState.errors).length > 0;

  const submit = handleSubmit((form) => {
    // The values of the place come last and would win over a contact field of the same name.
    const entered = { FullName: form.FullName, Mobile: form.Mobile, ...place.values };
    // A new vehicle has no select for the policy type, so the one in the answers is passed on.
    const lead = motorLead(me, answers, entered, isRenewal ? form.SubType : answers.SubType);
    return insert(lead, next);
  });

  return (
    <FormScroll
      footer={
        <FootButton text="Next" disabled={!isFilled || hasErrors || busy || place.looking} onClick={submit} />
      }
    >
      <ReferrerField {...step} among="all" roles={referring} />
      <KnownCustomer {...step} />
      <PersonField {...step} control={control} name="FullName" />
      {asksMobile && <PersonField {...step} control={control} name="Mobile" />}
      {isRenewal && (
        <FormSelect
          control={control}
          name="SubType"
          label="Policy Type"
          required
          options={options.map(({ value, label }) => ({ value, label: t(label) }))}
        />
      )}
      <PincodeFields control={control} name="Pincode" place={place} />
    </FormScroll>
  );
}
