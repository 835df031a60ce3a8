import { useMutation } from '@apollo/client/react';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Keyboard, StyleSheet, View } from 'react-native';

import { profile as ids } from '@/components/forms/automationIds';
import { AddressFields } from '@/components/forms/fields/AddressFields';
import { DatePicker } from '@/components/forms/fields/DatePicker';
import { Input } from '@/components/forms/fields/Input';
import { usePlatformForm } from '@/components/forms/formState/usePlatformForm';
import { FormScroll } from '@/components/forms/FormScroll';
import { DoB, FullName } from '@/components/forms/rules';
import { OptionSelect } from '@/components/forms/selects/OptionSelect';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { UPDATEMYPROFILE } from '@/graphql/me';
import { updateRegionInfo, type Region } from '@/graphql/pincode';
import { updateMe } from '@/session/init';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import { adultSince } from '@/utils/dates';
import { showMessage } from '@/utils/flash';
import type { Me } from '@/utils/me';

import { inputOf, valuesOf, type ProfileValues } from './profileValues';

type Props = { me: Me; onSaved: () => Promise<void>; onBack: () => void };

const genders = [
  { label: 'Male', value: 'M', icon: 'gender-male', testID: ids.profileMale },
  { label: 'Female', value: 'F', icon: 'gender-female', testID: ids.profileFemale },
] as const;

export function ProfileForm({ me, onSaved, onBack }: Props) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const [region, setRegion] = useState<Region | null>(null);
  const [saving, setSaving] = useState(false);
  const [update] = useMutation(UPDATEMYPROFILE, { fetchPolicy: 'no-cache' });
  const { control, formState, handleSubmit, reset, setValue, watch } = usePlatformForm<ProfileValues>({
    mode: 'all',
    defaultValues: valuesOf(me, null),
  });
  const pincode = watch('Pincode');
  const unknownPlace = region?.msg && pincode.length === 6 ? region.msg : '';

  // A newer record fills in what the user has not touched.
  useEffect(() => reset(valuesOf(me, null), { keepDirtyValues: true }), [me, reset]);
  useEffect(() => {
    if (!region) return;
    setValue('District', region.District, { shouldDirty: true });
    setValue('State', region.State, { shouldDirty: true });
  }, [region, setValue]);

  const onPincode = (text: string) => {
    setRegion(null);
    // The look-up also hears of the shorter text, so that a late answer to the former one is dropped.
    updateRegionInfo(text, region, setRegion).catch(() => {});
  };

  const save = handleSubmit(async (values) => {
    setSaving(true);
    Keyboard.dismiss();
    try {
      await update({ variables: { Input: inputOf(values, region, me) } });
      await onSaved();
      // Every header greets with the name.
      void updateMe();
      showMessage({ message: t('Profile saved successfully!'), type: 'success' });
    } catch {
      // The client has said what went wrong; the entries stay for correction.
    } finally {
      setSaving(false);
    }
  });

  const { isValid, isDirty } = formState;
  const ready = isValid && isDirty && !unknownPlace;
  return (
    <View style={styles.page}>
      <ScreenHeader headerName="Profile Details" onPress={onBack} />
      <FormScroll
        testID={ids.profileScroll}
        style={saving && styles.resting}
        footer={
          <ScreenFoot>
            <WideButton
              text="Save"
              color={Colors.altprimary}
              onClick={save}
              busy={saving}
              disabled={!ready}
              testID={ids.profileSave}
            />
          </ScreenFoot>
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
          onPincode={onPincode}
          pincodeError={unknownPlace}
          testIDs={{ Address: ids.profileAddress, Pincode: ids.profilePincode }}
        />
      </FormScroll>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: palette.white },
  // What is typed while the rest is being saved would be lost.
  resting: { opacity: 0.5, pointerEvents: 'none' },
});
