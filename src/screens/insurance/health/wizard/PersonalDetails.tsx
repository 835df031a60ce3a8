import { useTranslation } from 'react-i18next';

import { FormScroll } from '@/components/forms/FormScroll';
import { FormSelect } from '@/components/forms/selects/FormSelect';
import { startingContact } from '@/components/leadWizard/customer';
import { KnownCustomer } from '@/components/leadWizard/KnownCustomer';
import { isAdvisor } from '@/components/leadWizard/leadInput';
import { PersonField } from '@/components/leadWizard/PersonFields';
import { PincodeFields } from '@/components/leadWizard/PincodeFields';
import { ReferrerField } from '@/components/leadWizard/ReferrerField';
import { useCustomerForm } from '@/components/leadWizard/useCustomerForm';
import { FootButton } from '@/components/ui/WideButton';
import { useBackButton } from '@/hooks/useBackButton';
import { useNav } from '@/hooks/useNav';
import { useMe } from '@/utils/me';

import { selectionFor, stateOf, type HealthStepProps } from './selection';

type Values = Record<'FullName' | 'Mobile' | 'MaritalStatus' | 'Pincode', string>;

const maritalStatuses = ['Single', 'Married', 'Divorced', 'Widow'];

/** Who asks for the cover, and where they live. */
export function PersonalDetails(step: HealthStepProps) {
  const { getState, saveState, next } = step;
  const { t } = useTranslation();
  const me = useMe();
  const { Contact, ContactId, SelectedContact } = getState();
  const { control, place, handleSubmit, formState } = useCustomerForm<Values>({
    ...startingContact(me, { Contact }),
    ...(!isAdvisor(me) && { Mobile: me?.Mobile ?? '' }),
    // Of a known customer nothing is assumed: it would replace what is stored.
    MaritalStatus:
      (Contact?.MaritalStatus as string) || SelectedContact?.MaritalStatus || (ContactId ? '' : 'Single'),
  });
  useBackButton(useNav().goBack);

  const submit = handleSubmit((form) => {
    const { FullName: name, Mobile: mobile, MaritalStatus } = form;
    const entered = { FullName: name, Mobile: mobile, MaritalStatus: MaritalStatus || undefined };
    saveState({ Contact: { ...Contact, ...entered, ...place.values } });
    saveState(stateOf(selectionFor(getState(), me)));
    next();
  });

  const waits = place.looking || Boolean(place.region?.msg);
  return (
    <FormScroll footer={<FootButton text="Next" disabled={!formState.isValid || waits} onClick={submit} />}>
      <ReferrerField {...step} />
      <KnownCustomer {...step} />
      <PersonField {...step} control={control} name="FullName" />
      {isAdvisor(me) && <PersonField {...step} control={control} name="Mobile" />}
      <FormSelect
        control={control}
        name="MaritalStatus"
        label="Marital Status"
        options={maritalStatuses.map((value) => ({ value, label: t(value) }))}
      />
      <PincodeFields control={control} name="Pincode" place={place} />
    </FormScroll>
  );
}
