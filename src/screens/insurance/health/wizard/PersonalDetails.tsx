import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { Input } from '@/components/forms/fields/Input';
import { FormScroll } from '@/components/forms/FormScroll';
import { usePlatformForm } from '@/components/forms/formState/usePlatformForm';
import { FullName, Mobile } from '@/components/forms/rules';
import { FormSelect } from '@/components/forms/selects/FormSelect';
import { isAdvisor, startingContact } from '@/components/leadWizard/leadInput';
import { PincodeFields } from '@/components/leadWizard/PincodeFields';
import { ReferrerField } from '@/components/leadWizard/ReferrerField';
import { useBackButton } from '@/hooks/useBackButton';
import { useNav } from '@/hooks/useNav';
import { usePincode } from '@/hooks/usePincode';
import { useMe } from '@/utils/me';

import { Foot } from '../../shared/parts';
import { selectionFor, stateOf, type HealthStepProps } from './selection';

type Values = Record<'FullName' | 'Mobile' | 'MaritalStatus' | 'Pincode', string>;

const maritalStatuses = ['Single', 'Married', 'Divorced', 'Widow'];

/** Who asks for the cover, and where they live. */
export function PersonalDetails(step: HealthStepProps) {
  const { getState, saveState, next, SubType } = step;
  const { t } = useTranslation();
  const me = useMe();
  const { Contact, ContactId } = getState();
  const [start] = useState(() => ({
    ...startingContact(me, { Contact }),
    ...(!isAdvisor(me) && { Mobile: me?.Mobile ?? '' }),
    MaritalStatus: (Contact?.MaritalStatus as string | undefined) ?? 'Single',
  }));
  const { control, handleSubmit, formState } = usePlatformForm<Values>({ mode: 'all', defaultValues: start });
  const place = usePincode(start.Pincode);
  useBackButton(useNav().goBack);

  const submit = handleSubmit((form) => {
    // The customer that the wizard was opened for is taken as he is on record; only his place may be news.
    if (!ContactId || ContactId !== SubType.contactId) {
      const entered = { FullName: form.FullName, Mobile: form.Mobile, MaritalStatus: form.MaritalStatus };
      // Another number is another customer, who needs a lead of his own.
      const isOther = !ContactId && form.Mobile !== Contact?.Mobile;
      saveState({ Contact: { ...Contact, ...entered, ...place.values }, ...(isOther && { Id: undefined }) });
    } else saveState({ Contact: { ...Contact, ...place.values } });
    saveState(stateOf(selectionFor(getState(), me)));
    next();
  });

  return (
    <FormScroll footer={<Foot text="Next" disabled={!formState.isValid || !place.found} onClick={submit} />}>
      <ReferrerField {...step} />
      <Input control={control} name="FullName" label="Full_Name" register={FullName(t)} />
      {isAdvisor(me) && (
        <Input control={control} name="Mobile" label="Mobile" type="phone" register={Mobile(t)} />
      )}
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
