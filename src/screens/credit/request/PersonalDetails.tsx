import { useCallback, useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Keyboard } from 'react-native';

import { creditScore as ids } from '@/components/forms/automationIds';
import { AddressFields } from '@/components/forms/fields/AddressFields';
import { DatePicker } from '@/components/forms/fields/DatePicker';
import { Input } from '@/components/forms/fields/Input';
import { usePlatformForm } from '@/components/forms/formState/usePlatformForm';
import { FormScroll } from '@/components/forms/FormScroll';
import { DoB, EmailCheck, FirstName, LastName } from '@/components/forms/rules';
import type { StepProps } from '@/components/forms/wizard/AnimatedMultiStep';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { updateRegionInfo, type Region } from '@/graphql/pincode';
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
  District: string;
  State: string;
};

/** Who asks for the report. What is known of the user is filled in. */
export function PersonalDetails({ getState, saveState, next, SubType: { me } }: StepProps<Answers, Given>) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const [region, setRegion] = useState<Region | null>(null);
  const saved = getState().CreditReport;
  const profile = me?.Profile;
  const knownPincode = profile?.Pincode ?? '';

  const { control, handleSubmit, setValue, watch } = usePlatformForm<Values>({
    mode: 'all',
    defaultValues: {
      FirstName: saved?.FirstName || getFistNameFromFullName(me?.FullName ?? ''),
      LastName: saved?.SurName || getLastNameFromFullName(me?.FullName ?? ''),
      DoB: toDate(saved?.DateOfBirth ?? profile?.DoB),
      Email: saved?.Email || me?.Email || '',
      Address: saved?.FlatNo || profile?.Address || '',
      Pincode: saved?.Pincode || knownPincode,
      District: saved?.City || profile?.District || '',
      State: saved?.State || profile?.State || '',
    },
  });
  const typed = watch('Pincode');

  // Back on this step, the place found before stands until another pincode is typed. Where one leads nowhere, the
  // profile's place counts.
  const found = region ?? { District: saved?.City, State: saved?.State };
  const place = {
    City: found.District || profile?.District || '',
    State: found.State || profile?.State || '',
  };
  useEffect(() => {
    if (!region) return;
    setValue('District', place.City);
    setValue('State', place.State);
  }, [region, place.City, place.State, setValue]);

  const lookUp = useCallback(
    (pincode: string) => {
      // An unfinished pincode says nothing: until it is whole, the one of the profile stands.
      updateRegionInfo(pincode.length === 6 ? pincode : knownPincode, null, setRegion).catch(() => {});
    },
    [knownPincode],
  );
  const isFirstTime = !saved;
  useEffect(() => {
    if (isFirstTime) lookUp('');
  }, [isFirstTime, lookUp]);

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
          ...place,
        },
      });
      next();
    },
  );

  return (
    <FormScroll
      testID={ids.creditScroll}
      onDone={() => void save()}
      footer={
        <ScreenFoot>
          <WideButton text="Next" color={Colors.altprimary} onClick={save} testID={ids.creditSubmitButton} />
        </ScreenFoot>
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
        onPincode={lookUp}
        pincodeError={typed.length === 6 ? region?.msg : ''}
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
