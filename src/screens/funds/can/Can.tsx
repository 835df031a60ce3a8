import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { CheckBox } from '@/components/forms/fields/CheckBox';
import { DatePicker } from '@/components/forms/fields/DatePicker';
import { ErrorLine } from '@/components/forms/fields/ErrorLine';
import { Input } from '@/components/forms/fields/Input';
import { FormScroll } from '@/components/forms/FormScroll';
import { Controller } from '@/components/forms/formState/Controller';
import type { FormControl } from '@/components/forms/formState/types';
import { usePlatformForm } from '@/components/forms/formState/usePlatformForm';
import { Pan, Required } from '@/components/forms/rules';
import { FormSelect } from '@/components/forms/selects/FormSelect';
import { Page } from '@/components/ui/Page';
import { SectionHeader } from '@/components/ui/SectionHeader';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { storedIn } from '@/graphql/trace';
import { useNav } from '@/hooks/useNav';
import { useSave } from '@/hooks/useSave';
import { useTheme } from '@/theme';
import { showMessage } from '@/utils/flash';
import { WENT_WRONG } from '@/utils/plainWords';
import { ZERO_ID } from '@/utils/string';

import { CREATECAN, MYCAN } from '../shared/accounts/documents';
import { FieldCard } from '../shared/FieldCard';
import { layout } from '../shared/layout';
import { Picture } from '../shared/Picture';
import { useWorded } from '../shared/useWorded';
import { ageFault, canInputOf, marksOf, rolesOf, type CanValues, type Role } from './holders';
import {
  getInvCat,
  getResStatus,
  guardianProofOpt,
  holdingTypeOpt,
  panExemptOpt,
  relationOpt,
} from './options';

type Values = { Can: CanValues };
/** The utility may give the number later: whether there is a CAN is told by its record. */
type NewCan = { CanId: string | null };

/** Registers a CAN with its holders. Banks, nominees and proofs follow at the utility. */
export function Can() {
  const [made, setMade] = useState<NewCan>();
  return (
    <Page fixed title="HolderDetails">
      {made ? <Registered {...made} /> : <HolderDetails onCreated={setMade} />}
    </Page>
  );
}

function HolderDetails({ onCreated }: { onCreated: (made: NewCan) => void }) {
  const { t } = useTranslation();
  const worded = useWorded();
  const { control, handleSubmit, setValue, getValues, watch } = usePlatformForm<Values>({
    mode: 'all',
    defaultValues: { Can: { HoldingType: '', InvCategory: '', TaxStatus: '' } },
  });
  const [create, creating] = useSave(CREATECAN, { fetchPolicy: 'no-cache' });
  const [hType, category] = watch(['Can.HoldingType', 'Can.InvCategory']);
  const isJoint = (type: string) => Boolean(type) && type !== 'SI';
  // Several holders can only be individuals: their blocks show before the category is chosen.
  const iCat = isJoint(hType) ? 'I' : category;
  const submit = handleSubmit(async (values) => {
    const sent = canInputOf(values.Can);
    const { PanPekrnNo, HolderName } = sent.Holder[0]!;
    const outcome = await create(
      { Input: sent },
      {
        label: t('CAN for {{name}}', { name: HolderName }),
        subject: PanPekrnNo,
        // Only this answer tells the new number, so one that was lost is asked for by the PAN.
        find: storedIn(
          MYCAN,
          { Filters: { Conditions: [`PrimaryHolder.PanPekrnNo,=,${PanPekrnNo}`] } },
          marksOf(sent),
        ),
      },
    );
    if (!outcome.ok) return;
    const made = outcome.data.CreateCan;
    // An empty record is none. One that only its user knows to stand has no `Id` at all.
    if (made && made.Id !== ZERO_ID) onCreated(made);
    else showMessage({ message: t(WENT_WRONG), type: 'danger' });
  });

  return (
    <FormScroll
      contentContainerStyle={layout.page}
      footer={
        <ScreenFoot bar>
          <WideButton text="Next" onClick={submit} busy={creating} />
        </ScreenFoot>
      }
    >
      <FieldCard>
        <FormSelect
          control={control}
          name="Can.HoldingType"
          label="Holding Type"
          required
          options={worded(holdingTypeOpt)}
          onChange={(type = '') => {
            if (isJoint(type) && getValues('Can.InvCategory') !== 'I') setValue('Can.InvCategory', '');
            setValue('Can.TaxStatus', '');
          }}
        />
        <FormSelect
          control={control}
          name="Can.InvCategory"
          label="Investor Category"
          required
          options={worded(getInvCat(hType))}
          onChange={() => setValue('Can.TaxStatus', '')}
        />
        <FormSelect
          control={control}
          name="Can.TaxStatus"
          label="Residential Status"
          required
          options={getResStatus(iCat) ?? []}
        />
      </FieldCard>
      {rolesOf(hType, iCat).map((role, at) => (
        <HolderBlock key={at} control={control} at={at} role={role} />
      ))}
    </FormScroll>
  );
}

function HolderBlock({ control, at, role }: { control: FormControl<Values>; at: number; role: Role }) {
  const { t } = useTranslation();
  const worded = useWorded();
  const [today] = useState(() => new Date());
  const holder = `Can.Holder.${at}` as const;
  const title =
    at === 0
      ? 'Primary Holder Details'
      : role === 'guardian'
        ? 'Guardian Details'
        : 'Holder {{place}} Details';
  const fitsAge = (born: unknown) => {
    const fault = born instanceof Date && ageFault(born, role, today);
    return fault ? t(fault) : true;
  };

  return (
    <FieldCard>
      <View style={styles.title}>
        <SectionHeader icon={role === 'guardian' ? 'people' : 'person'} title={t(title, { place: at + 1 })} />
      </View>
      <FormSelect
        control={control}
        name={`${holder}.PanExemptFlag`}
        label="PAN/PEKRN"
        required
        options={panExemptOpt}
        defaultValue="N"
      />
      <Input
        control={control}
        name={`${holder}.PanPekrnNo`}
        label="Enter PAN/PEKRN"
        placeholder="ABCDE1234F"
        autoCapitalize="characters"
        register={Pan(t)}
      />
      <Input control={control} name={`${holder}.HolderName`} label="Name" register={Required(t)} />
      <DatePicker
        control={control}
        name={`${holder}.HolderDob`}
        label="Date of Birth"
        placeholder="--/--/----"
        maxDate={today}
        register={{ required: t('Date of Birth is required'), validate: fitsAge }}
      />
      {role === 'guardian' && (
        <>
          <FormSelect
            control={control}
            name={`${holder}.Relationship`}
            label="Relation"
            required={t('required')}
            options={worded(relationOpt)}
          />
          <FormSelect
            control={control}
            name={`${holder}.RelProof`}
            label="Proof"
            required={t('Proof required')}
            options={worded(guardianProofOpt)}
          />
          <Controller
            control={control}
            name={`${holder}.OnlineAccessFlag`}
            rules={{ validate: (ticked) => ticked === true || t('Online Access is required') }}
            render={({ field, fieldState }) => (
              <>
                <CheckBox label="Online Access" checked={field.value} onChange={field.onChange} />
                <ErrorLine message={fieldState.error?.message} />
              </>
            )}
          />
        </>
      )}
    </FieldCard>
  );
}

function Registered({ CanId }: NewCan) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const nav = useNav();
  return (
    <>
      <View style={styles.done}>
        <Picture name="can-hero" style={styles.picture} />
        <Text role="alert" style={[Fonts.small, Fonts.fw600, Fonts.textblue, Fonts.center]}>
          {t('The CAN has been registered')}
        </Text>
        {CanId ? (
          <Text selectable style={[Fonts.medium, Fonts.bold, Fonts.primary]}>
            {CanId}
          </Text>
        ) : null}
        <Text style={[Fonts.ltiny, Fonts.textnumber, Fonts.center]}>
          {t(CanId ? 'Can Status tells you when it is approved.' : 'Its number follows from the utility.')}
        </Text>
      </View>
      <ScreenFoot bar>
        <WideButton text="Done" onClick={nav.goBack} />
      </ScreenFoot>
    </>
  );
}

const styles = StyleSheet.create({
  title: { marginBottom: 14 },
  done: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 8, padding: 24 },
  picture: { width: 200, height: 150 },
});
