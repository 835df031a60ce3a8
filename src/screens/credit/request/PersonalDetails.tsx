import { useTranslation } from 'react-i18next';
import { Keyboard } from 'react-native';

import { creditScore as ids } from '@/components/forms/automationIds';
import { DatePicker } from '@/components/forms/fields/DatePicker';
import { Input } from '@/components/forms/fields/Input';
import { FormScroll } from '@/components/forms/FormScroll';
import { usePlatformForm } from '@/components/forms/formState/usePlatformForm';
import { DoB, EmailCheck, FirstName, LastName } from '@/components/forms/rules';
import type { StepProps } from '@/components/forms/wizard/AnimatedMultiStep';
import { AddressFields } from '@/components/leadWizard/PincodeFields';
import { FootButton } from '@/components/ui/WideButton';
import { usePincode } from '@/hooks/usePincode';
import { useTheme } from '@/theme';
import { adultSince, toDate } from '@/utils/dates';
import { getFistNameFromFullName, getLastNameFromFullName } from '@/utils/string';

import type { Answers, Given } from './ApplyForCreditScore';

type Values = {
  FirstName: string;
  LastName: string;
  DoB?: Date;
  Email: string;
  Address: string;
  Pincode: string;
};

/** Who asks for the report. What is known of the user is filled in. */
export function PersonalDetails({ getState, saveState, next, SubType: { me } }: StepProps<Answers, Given>) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const saved = getState().CreditReport;
  const profile = me?.Profile;

  const { control, handleSubmit, getValues } = usePlatformForm<Values>({
    mode: 'all',
    defaultValues: {
      FirstName: saved?.FirstName || getFistNameFromFullName(me?.FullName ?? ''),
      LastName: saved?.SurName || getLastNameFromFullName(me?.FullName ?? ''),
      DoB: toDate(saved?.DateOfBirth ?? profile?.DoB),
      Email: saved?.Email || me?.Email || '',
      Address: saved?.FlatNo || profile?.Address || '',
      Pincode: saved?.Pincode || profile?.Pincode || '',
    },
  });
  const place = usePincode(
    getValues('Pincode'),
    saved?.Pincode ? { Pincode: saved.Pincode, District: saved.City, State: saved.State } : profile,
  );
  const save = handleSubmit(
    ({ FirstName: first, LastName: last, DoB: born, Address: address, ...values }) => {
      Keyboard.dismiss();
      saveState({
        CreditReport: {
          ...saved,
          FirstName: first,
          SurName: last,
          DateOfBirth: born,
          FlatNo: address,
          Pincode: values.Pincode,
          Email: values.Email,
          City: place.values.District,
          State: place.values.State,
        },
      });
      next();
    },
  );

  return (
    <FormScroll
      testID={ids.creditScroll}
      onDone={() => !place.looking && void save()}
      footer={
        <FootButton
          text="Next"
          color={Colors.altprimary}
          onClick={save}
          // The bureau finds most people without district and state.
          disabled={place.looking}
          testID={ids.creditSubmitButton}
        />
      }
    >
      <Input
        control={control}
        name="FirstName"
        register={FirstName(t)}
        label="First Name"
        placeholder="First_name_placeholder"
        autoComplete="given-name"
        testID={ids.creditFirstName}
      />
      <Input
        control={control}
        name="LastName"
        register={LastName(t)}
        label="Last Name"
        placeholder="Last_name_placeholder"
        autoComplete="family-name"
        testID={ids.creditLastName}
      />
      <DatePicker
        control={control}
        name="DoB"
        register={DoB(t)}
        label="Date_of_Birth"
        placeholder="Select_your_date_of_birth"
        maxDate={adultSince()}
        testID={ids.creditDob}
      />
      <Input
        control={control}
        name="Email"
        register={EmailCheck(t)}
        label="Email_Address"
        placeholder="Enter_your_email_address"
        type="email"
        autoComplete="email"
        testID={ids.creditEnterEmail}
      />
      <AddressFields
        control={control}
        place={place}
        testIDs={{
          Address: ids.creditAddress,
          Pincode: ids.creditPincode,
          District: ids.creditDistrict,
          State: ids.creditState,
        }}
      />
    </FormScroll>
  );
}
