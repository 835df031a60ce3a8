import { useTranslation } from 'react-i18next';

import { DatePicker } from '@/components/forms/fields/DatePicker';
import { Input } from '@/components/forms/fields/Input';
import { FormScroll } from '@/components/forms/FormScroll';
import { useFilled, usePlatformForm } from '@/components/forms/formState/usePlatformForm';
import { Required } from '@/components/forms/rules';
import { startingContact } from '@/components/leadWizard/customer';
import { KnownCustomer } from '@/components/leadWizard/KnownCustomer';
import { LeadFoot } from '@/components/leadWizard/LeadFoot';
import { isAdvisor } from '@/components/leadWizard/leadInput';
import { LeadWizard, type LeadStep, type LeadStepProps } from '@/components/leadWizard/LeadWizard';
import { BirthdayField, PersonField, type Person } from '@/components/leadWizard/PersonFields';
import { ReferrerField } from '@/components/leadWizard/ReferrerField';
import { useCustomerForm } from '@/components/leadWizard/useCustomerForm';
import { useEnding, useInsertLead } from '@/components/leadWizard/useInsertLead';
import { FootButton } from '@/components/ui/WideButton';
import { useSave } from '@/hooks/useSave';
import { showMessage } from '@/utils/flash';
import { useMe } from '@/utils/me';
import type { ScreenProps } from '@/utils/navigation';

import { INSERTMYLEAD } from '../shared/documents';
import { birthdayOf, newLead } from '../shared/newLead';
import { UPDATEMYTRAVELINSURANCE } from './documents';

const type = 'Travel Insurance';
const steps: LeadStep[] = [
  { component: TravelDetails, title: type },
  { component: TravelContactDetails, title: 'Contact Details' },
];

/** Makes a travel lead: a partner's for a customer, or a customer's own. */
export default function Travelform({ route }: ScreenProps<'Travelform' | 'UserTravel'>) {
  return <LeadWizard steps={steps} customer={route.name === 'Travelform' && { type: 'Travel' }} />;
}

type Trip = Person & {
  Email: string;
  FromCountry: string;
  ToCountry: string;
  DepartureDate?: Date;
  ArrivalDate?: Date;
};

/** Who travels where. "Next" makes the lead; its dates may follow later. */
function TravelDetails(step: LeadStepProps) {
  const { t } = useTranslation();
  const me = useMe();
  const answers = step.getState();
  const { control, handleSubmit, formState } = useCustomerForm<Trip>({
    // The traveller need not be the account's holder.
    ...startingContact(null, answers),
    FromCountry: '',
    ToCountry: '',
  });
  const { insert, busy } = useInsertLead(INSERTMYLEAD, { step });

  const submit = handleSubmit(({ FullName, Mobile, Email, DoB, ...trip }) => {
    const Travel = {
      FromCountry: trip.FromCountry,
      ToCountry: trip.ToCountry,
      DepartureDate: trip.DepartureDate?.toISOString() ?? null,
      ArrivalDate: trip.ArrivalDate?.toISOString() ?? null,
    };
    const contact = { FullName, Mobile, Email, DoB: birthdayOf(DoB) };
    const lead = newLead(me, answers, { type, contact, insurance: { SubType: '', Travel } });
    return insert(lead, step.next);
  });

  const filled = useFilled(control);
  const needs = {
    Full_Name: filled.FullName,
    Mobile: !isAdvisor(me) || filled.Mobile,
    'From Country': filled.FromCountry,
    'To Country': filled.ToCountry,
  };
  const starred = (label: string) => ({ control, label: `${t(label)} *`, placeholder: label });

  return (
    <FormScroll
      footer={<LeadFoot text="Next" needs={needs} errors={formState.errors} waits={busy} onClick={submit} />}
    >
      <ReferrerField {...step} among="all" />
      <KnownCustomer {...step} />
      <PersonField {...step} control={control} name="FullName" />
      {isAdvisor(me) && <PersonField {...step} control={control} name="Mobile" />}
      <BirthdayField {...step} control={control} />
      <Input control={control} name="Email" label="Email" type="email" />
      <Input {...starred('From Country')} name="FromCountry" register={Required(t)} />
      <Input {...starred('To Country')} name="ToCountry" register={Required(t)} />
      <DatePicker {...starred('Date of Departure')} name="DepartureDate" />
      <DatePicker {...starred('Date of Arrival')} name="ArrivalDate" />
    </FormScroll>
  );
}

const unanswered = {
  Address: '',
  InsuredPEDexisting: '',
  YearsTakingMedicine: '',
  NomineeName: '',
  NomineeDOB: '',
  NomineeRelationship: '',
};

/** The traveller's address, health and nominee. All of it is optional. */
function TravelContactDetails({ getState }: LeadStepProps) {
  const { t } = useTranslation();
  const { Id = '' } = getState();
  const { control, handleSubmit } = usePlatformForm({ mode: 'all', defaultValues: unanswered });
  const [update, saving] = useSave(UPDATEMYTRAVELINSURANCE, { ownWord: true });
  const end = useEnding();

  const submit = handleSubmit(async (entered) => {
    const outcome = await update({ Input: { Id, ...entered } });
    if (!outcome.ok) return;
    showMessage({ message: t('Travel Insurance details updated successfully'), type: 'success' });
    end(Id, { productType: 'Insurance', subType: 'Travel' });
  });

  return (
    <FormScroll footer={<FootButton text="Submit" disabled={saving} onClick={submit} />}>
      <Input control={control} name="Address" label="Address" />
      <Input control={control} name="InsuredPEDexisting" label="Insured PED Existing" />
      <Input
        control={control}
        name="YearsTakingMedicine"
        label="How many years taking medicine"
        placeholder="Years"
        type="number"
      />
      <Input control={control} name="NomineeName" label="Nominee Name" />
      <DatePicker control={control} name="NomineeDOB" label="Nominee DOB" />
      <Input control={control} name="NomineeRelationship" label="Nominee Relationship" />
    </FormScroll>
  );
}
