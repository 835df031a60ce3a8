import { useApolloClient } from '@apollo/client/react';
import { useTranslation } from 'react-i18next';

import { DatePicker } from '@/components/forms/fields/DatePicker';
import { Input } from '@/components/forms/fields/Input';
import { FormScroll } from '@/components/forms/FormScroll';
import { usePlatformForm } from '@/components/forms/formState/usePlatformForm';
import { Address, DoB, FullName, Pan } from '@/components/forms/rules';
import { FormSelect } from '@/components/forms/selects/FormSelect';
import { OptionSelect } from '@/components/forms/selects/OptionSelect';
import { PincodeFields } from '@/components/leadWizard/PincodeFields';
import { FootButton } from '@/components/ui/WideButton';
import { useCorrection } from '@/hooks/useCorrection';
import { usePincode } from '@/hooks/usePincode';
import { UPDATEMYLEAD } from '@/screens/leads/shared/documents';
import { toDate } from '@/utils/dates';

import { birthdayToSend } from '../birthdays';
import { SEARCHCKYC } from '../documents';
import { useInsureCustomer } from '../useCorrectYou';
import { selectOccupation, sexes } from './options';
import type { ProposalStepProps } from './step';

type Values = Record<'FullName' | 'Sex' | 'Address' | 'Pan' | 'EmploymentType' | 'Pincode', string> & {
  DoB: Date;
};

/** The lead's customer, as the insurer will know them. */
export function Proposer({ next, SubType: { health, refetch, readAgain } }: ProposalStepProps) {
  const { t } = useTranslation();
  const client = useApolloClient();
  const contact = health.Lead?.Contact;
  const { control, handleSubmit, formState, getValues } = usePlatformForm<Values>({
    mode: 'all',
    defaultValues: {
      FullName: contact?.FullName ?? '',
      Sex: contact?.Sex ?? '',
      DoB: toDate(contact?.DoB),
      Address: contact?.Address ?? '',
      Pan: contact?.Pan ?? '',
      EmploymentType: contact?.EmploymentType ?? '',
      Pincode: String(contact?.Pincode || ''),
    },
  });
  const place = usePincode(getValues('Pincode'), contact);

  const birthday = () => birthdayToSend(getValues('DoB'), contact?.DoB);
  const [update, updating] = useCorrection(UPDATEMYLEAD, {
    forms: [control],
    readAgain,
    variables: () => ({
      Input: {
        Id: health.Id,
        Contact: { ...getValues(), ...place.values, DoB: birthday(), Id: contact?.Id },
      },
    }),
  });
  const [insure, insuring] = useInsureCustomer(health, readAgain, () => ({
    ...getValues(),
    DoB: birthday(),
  }));
  const submit = handleSubmit(async () => {
    if (!(await update()).ok || !(await insure())) return;
    const variables = { Input: { Id: health.Id, Pan: getValues('Pan'), ContactId: contact?.Id } };
    // The server keeps what it finds; the proposal goes on either way.
    client
      .query({ query: SEARCHCKYC, variables, fetchPolicy: 'no-cache', context: { silent: true } })
      .catch(() => undefined);
    void refetch();
    next();
  });

  const hasErrors = Object.keys(formState.errors).length > 0;
  const waits = place.looking || place.failed || Boolean(place.region?.msg);
  return (
    <FormScroll
      footer={
        <FootButton
          text="Submit"
          disabled={hasErrors || waits}
          busy={updating || insuring}
          onClick={submit}
        />
      }
    >
      <Input
        control={control}
        name="FullName"
        label="Full_Name"
        placeholder="Enter_full_name_as_per_your_pan_card"
        register={FullName(t)}
      />
      <OptionSelect control={control} name="Sex" label="Select Gender" options={sexes} required />
      <DatePicker
        control={control}
        name="DoB"
        label="Date_of_Birth"
        placeholder="Select_your_date_of_birth"
        register={DoB(t)}
      />
      <Input control={control} name="Address" label="Address" register={Address(t)} />
      <Input control={control} name="Pan" label="Pan" autoCapitalize="characters" register={Pan(t)} />
      <FormSelect
        control={control}
        name="EmploymentType"
        label="Employment Type"
        options={selectOccupation.map(({ label, value }) => ({ label: t(label), value }))}
        defaultValue={contact?.EmploymentType}
        required
      />
      <PincodeFields control={control} name="Pincode" place={place} />
    </FormScroll>
  );
}
