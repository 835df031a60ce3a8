import { useEffect, useEffectEvent, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { CheckBox } from '@/components/forms/fields/CheckBox';
import { DatePicker } from '@/components/forms/fields/DatePicker';
import { Input } from '@/components/forms/fields/Input';
import { FormScroll } from '@/components/forms/FormScroll';
import { Controller } from '@/components/forms/formState/Controller';
import { usePlatformForm } from '@/components/forms/formState/usePlatformForm';
import { Picker } from '@/components/forms/picker/Picker';
import { DoB, FullName, Required } from '@/components/forms/rules';
import { requiredRule } from '@/components/forms/selects/common';
import { FootButton } from '@/components/ui/WideButton';
import { useCorrection } from '@/hooks/useCorrection';
import { useNav } from '@/hooks/useNav';
import { toDate } from '@/utils/dates';
import { showMessage } from '@/utils/flash';
import { equals } from '@/utils/string';

import type { StoredMember } from '../../shared/healthDocuments';
import { birthdayToSend, isMinor } from '../birthdays';
import { Choice } from '../Choice';
import { NOMINEERELATIONS, UPDATEMYHEALTH } from '../documents';
import { useInsureCustomer } from '../useCorrectYou';
import { memberNamedIn } from './memberForm';
import { appointeeRelationship } from './options';
import { nameAndRelation, type ProposalStepProps } from './step';

type Values = {
  NomineeName: string;
  NomRelation: string;
  NomineeDob?: Date | null;
  AppointeeName: string;
  AppointeeRelationship: string;
  AppointeeAge: string;
};

/** Takes the place of a stored appointee once the nominee is of age. */
const nobody = { AppointeeName: '', AppointeeRelationship: '', AppointeeAge: 0 };

const notOffered = ['You', 'Son', 'Daughter'];

/** Who the policy pays to, and who acts for a nominee under 18. Saving it completes the proposal. */
export function NomineeDetails({ SubType: { health, readAgain, Insurer, Product } }: ProposalStepProps) {
  const { t } = useTranslation();
  const nav = useNav();
  const { control, handleSubmit, watch, getValues, setValue, clearErrors, formState } =
    usePlatformForm<Values>({
      mode: 'all',
      defaultValues: {
        NomineeName: health.NomineeName ?? '',
        NomRelation: health.NomRelation ?? '',
        NomineeDob: toDate(health.NomineeDob) ?? null,
        AppointeeName: health.AppointeeName ?? '',
        AppointeeRelationship: health.AppointeeRelationship ?? '',
        AppointeeAge: String(health.AppointeeAge || ''),
      },
    });
  const [relation, birthday, AppointeeRelationship] = watch([
    'NomRelation',
    'NomineeDob',
    'AppointeeRelationship',
  ]);
  const { errors } = formState;
  const candidates = (health.Members ?? []).filter(({ Relation }) => !notOffered.includes(Relation ?? ''));

  // The member may be corrected in an earlier step, to which the user goes back from this one.
  const copied = useRef(memberNamedIn(getValues(), candidates));
  const chosen = candidates.find(({ Relation }) => Relation === relation);
  const follow = useEffectEvent((member?: StoredMember) => {
    const before = copied.current;
    if (!member || before?.Id !== member.Id) return;
    if (getValues('NomineeName') === (before.Name ?? '')) setValue('NomineeName', member.Name ?? '');
    if (equals(getValues('NomineeDob'), toDate(before.Dob) ?? null))
      setValue('NomineeDob', toDate(member.Dob) ?? null);
    copied.current = member;
  });
  useEffect(() => follow(chosen), [chosen]);

  const choose = (picked?: StoredMember) => {
    copied.current = picked;
    setValue('NomineeName', picked?.Name ?? '');
    setValue('NomRelation', picked?.Relation ?? '');
    setValue('NomineeDob', toDate(picked?.Dob) ?? null);
    clearErrors();
  };

  const [update, updating] = useCorrection(UPDATEMYHEALTH, {
    forms: [control],
    readAgain,
    variables: () => {
      const { NomineeName, NomRelation, NomineeDob, ...appointee } = getValues();
      const loaded = candidates.find(({ Relation }) => Relation === NomRelation)?.Dob ?? health.NomineeDob;
      const nominee = {
        NomineeName,
        NomRelation,
        NomineeDob: NomineeDob && birthdayToSend(NomineeDob, loaded),
      };
      const acting = isMinor(NomineeDob) ? appointee : health.AppointeeName && nobody;
      return { Input: { ...nominee, ...acting, Id: health.Id } };
    },
  });
  // The price comes next, and the customer may have been corrected on another page of the lead.
  const [insure, insuring] = useInsureCustomer(health, readAgain);
  const submit = handleSubmit(async () => {
    if (!(await insure()) || !(await update()).ok) return;
    showMessage({ message: t('Details updated successfully!!'), type: 'success' });
    nav.navigate('HealthSummary', { LeadId: health.Id, Insurer, Product });
  });

  return (
    <FormScroll footer={<FootButton text="Next" busy={updating || insuring} onClick={submit} />}>
      <View style={styles.candidates}>
        {candidates.map((member) => (
          <CheckBox
            key={member.Id}
            label={nameAndRelation(member, t)}
            checked={member.Relation === relation}
            onChange={() => choose(member)}
          />
        ))}
        <CheckBox label="Someone Else" checked={!relation} onChange={() => choose()} />
      </View>
      <Input
        control={control}
        name="NomineeName"
        label="Nominee Name"
        register={FullName(t)}
        disableInput={!relation}
      />
      <Controller
        control={control}
        name="NomRelation"
        label="Relation"
        rules={requiredRule(true, 'Relation')}
        render={({ field, fieldState }) => (
          <Picker<{ Name: string }>
            error={fieldState.error?.message ?? ''}
            props={{
              label: 'Relation',
              title: 'Relation',
              query: NOMINEERELATIONS,
              itemKey: 'Name',
              disp: 'Name',
              terms: true,
              newScreen: true,
              allowEdit: !relation,
              value: relation,
              onFormChange: (row?: { Name: string }) => field.onChange(row?.Name ?? ''),
            }}
          />
        )}
      />
      <DatePicker control={control} name="NomineeDob" label="Nominee DOB" register={DoB(t)} />
      {isMinor(birthday) && (
        <>
          <Input control={control} name="AppointeeName" label="Appointee Full Name" register={FullName(t)} />
          <Input
            control={control}
            name="AppointeeRelationship"
            label="Appointee Relationship"
            register={Required(t)}
          />
          <Choice
            label="Relationship to Nominee"
            options={appointeeRelationship.map(({ label, value }) => ({ label: t(label), value }))}
            value={AppointeeRelationship}
            onChange={(value) => control.setValue('AppointeeRelationship', value)}
            error={
              errors.AppointeeRelationship
                ? t('{{label}} is required', { label: t('Relationship to Nominee') })
                : ''
            }
          />
          <Input
            control={control}
            name="AppointeeAge"
            label="Appointee Age"
            type="number"
            register={Required(t)}
          />
        </>
      )}
    </FormScroll>
  );
}

const styles = StyleSheet.create({ candidates: { marginBottom: 12 } });
