import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { profile as ids } from '@/components/forms/automationIds';
import { DatePicker } from '@/components/forms/fields/DatePicker';
import { Input } from '@/components/forms/fields/Input';
import { FormScroll } from '@/components/forms/FormScroll';
import { usePlatformForm } from '@/components/forms/formState/usePlatformForm';
import { DoB, FullName } from '@/components/forms/rules';
import { OptionSelect } from '@/components/forms/selects/OptionSelect';
import { AddressFields } from '@/components/leadWizard/PincodeFields';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { FootButton } from '@/components/ui/WideButton';
import { useNoteDecision } from '@/entries/useTyped';
import { UPDATEMYPROFILE } from '@/graphql/me';
import { useCorrection } from '@/hooks/useCorrection';
import { usePincode } from '@/hooks/usePincode';
import { updateMe } from '@/session/init';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import { adultSince } from '@/utils/dates';
import { showMessage } from '@/utils/flash';
import type { Me } from '@/utils/me';

import { inputOf, valuesOf, type ProfileValues } from './profileValues';

type Props = { me: Me; readAgain: () => Promise<unknown>; onSaved: () => Promise<void>; onBack: () => void };

const genders = [
  { label: 'Male', value: 'M', icon: 'gender-male', testID: ids.profileMale },
  { label: 'Female', value: 'F', icon: 'gender-female', testID: ids.profileFemale },
] as const;

export function ProfileForm({ me: newest, readAgain, onSaved, onBack }: Props) {
  // A record that comes without its profile is no news about it.
  const [me, setMe] = useState(newest);
  if (newest.Profile && newest !== me) setMe(newest);
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const { control, formState, getValues, handleSubmit } = usePlatformForm<ProfileValues>({
    mode: 'all',
    defaultValues: valuesOf(me),
  });
  const place = usePincode(getValues('Pincode'), me.Profile);

  const [update, saving] = useCorrection(UPDATEMYPROFILE, {
    forms: [control],
    readAgain,
    variables: () => ({
      Input: inputOf(getValues(), place.values),
    }),
  });
  const save = handleSubmit(async () => {
    if (!(await update()).ok) return;
    await onSaved();
    // Every header greets with the name.
    void updateMe();
    showMessage({ message: t('Profile saved successfully!'), type: 'success' });
  });

  const { isValid, isDirty } = formState;
  // What still has to be handed in may be right as it stands.
  const isOwed = me.Profile?.Status !== 'SUBMITTED';
  const ready = isValid && (isDirty || isOwed) && place.found;
  useNoteDecision(isDirty && !saving, false);
  return (
    <View style={styles.page}>
      <ScreenHeader headerName="Profile Details" onPress={onBack} />
      <FormScroll
        testID={ids.profileScroll}
        footer={
          <FootButton
            text="Save"
            color={Colors.altprimary}
            onClick={save}
            busy={saving}
            disabled={!ready}
            testID={ids.profileSave}
          />
        }
      >
        <Input
          control={control}
          name="FullName"
          register={FullName(t)}
          label="Full Name"
          placeholder="Fullname"
          autoComplete="name"
          testID={ids.profileFirstname}
        />
        <DatePicker
          control={control}
          name="DoB"
          register={DoB(t)}
          label={t('Date_of_Birth')}
          placeholder={t('Select_your_date_of_birth')}
          maxDate={adultSince()}
          testID={ids.profiledobSelect}
        />
        <OptionSelect control={control} name="Sex" label="Select_Gender" options={genders} />
        <AddressFields
          control={control}
          place={place}
          testIDs={{ Address: ids.profileAddress, Pincode: ids.profilePincode }}
        />
      </FormScroll>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: palette.white },
});
