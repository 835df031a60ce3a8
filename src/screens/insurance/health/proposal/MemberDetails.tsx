import Ionicons from '@expo/vector-icons/Ionicons';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useWatch } from 'react-hook-form';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { DatePicker } from '@/components/forms/fields/DatePicker';
import { Input } from '@/components/forms/fields/Input';
import { FormScroll } from '@/components/forms/FormScroll';
import type { FormControl } from '@/components/forms/formState/types';
import { usePlatformForm } from '@/components/forms/formState/usePlatformForm';
import { DoB, FullName, Weight } from '@/components/forms/rules';
import { FormSelect } from '@/components/forms/selects/FormSelect';
import { Press } from '@/components/ui/Press';
import { FootButton } from '@/components/ui/WideButton';
import { useCorrection } from '@/hooks/useCorrection';
import { Alert } from '@/platform/alert';
import { useTheme } from '@/theme';
import { toDate } from '@/utils/dates';
import { showMessage } from '@/utils/flash';
import { GetErrValue } from '@/utils/string';

import type { StoredMember } from '../../shared/healthDocuments';
import { layout } from '../../shared/layout';
import { birthLimits } from '../birthdays';
import { UPDATEMYHEALTH } from '../documents';
import { useCorrectYou, withCustomer } from '../useCorrectYou';
import { Bmi } from './Bmi';
import { Collapse } from './Collapse';
import { isComplete, memberToSend, nomineeToSend, valuesOf, type MemberValues } from './memberForm';
import { formSelectOptions, selectMembersOccupation } from './options';
import type { ProposalStepProps } from './step';

/** By the member's `Id`. */
type Values = Record<string, MemberValues>;

/** Build and work of each insured member. The server judges their BMI. */
export function MemberDetails({ next, SubType: { health, readAgain, Insurer, Product } }: ProposalStepProps) {
  const { t } = useTranslation();
  const family = withCustomer(health);
  const members = family.filter(({ Insure }) => Insure);
  const { control, handleSubmit, getValues, setValue, formState } = usePlatformForm<Values>({
    mode: 'all',
    defaultValues: Object.fromEntries(members.map((member) => [member.Id, valuesOf(member)])),
  });
  // All that was typed stays when the proposer is corrected in an earlier step; only the birthday follows.
  const you = members.find(({ Relation }) => Relation === 'You');
  const born = useRef(you?.Dob);
  const follow = useEffectEvent(() => {
    if (!you || you.Dob === born.current) return;
    born.current = you.Dob;
    setValue(`${you.Id}.Dob`, toDate(you.Dob));
  });
  useEffect(() => follow(), []);

  const asEntered = (member: StoredMember) =>
    member.Insure ? memberToSend(member, getValues()[member.Id]) : member;
  const entered = () => members.map(asEntered);
  const changes = (Members: readonly Partial<StoredMember>[]) => ({
    Members,
    Id: health.Id,
    ...nomineeToSend(health, Members),
  });
  const correctYou = useCorrectYou();
  const [update, updating] = useCorrection(UPDATEMYHEALTH, {
    forms: [control],
    readAgain,
    variables: () => ({ Input: changes(entered()), Flag: 'ValidateBMI', Insurer }),
    silent: true,
  });
  const [keep] = useCorrection(UPDATEMYHEALTH, {
    forms: [control],
    readAgain,
    variables: () => ({ Input: changes(family.map(asEntered)) }),
  });
  const [open, setOpen] = useState(members[0]?.Id);
  const [isRefused, setIsRefused] = useState(false);
  // The cards are drawn again when a member becomes complete, not at every key.
  const complete = useWatch({
    control: control.form.control,
    compute: (values: Values) =>
      members.filter((member) => isComplete(member, values[member.Id])).map(({ Id }) => Id),
  });

  const submit = handleSubmit(async () => {
    if (!(await correctYou(health, entered()))) return;
    const outcome = await update();
    if (outcome.ok) {
      showMessage({ message: t('Congrats! You all have healthy BMI'), type: 'success' });
      setOpen(members[0]?.Id);
      next();
    } else if (outcome.code === 'ERR_BMI_FAILURE') setIsRefused(true);
    else if (outcome.code) Alert.alert(`${t('Error')}: ${outcome.code}`, GetErrValue(outcome.error, t));
    else showMessage({ message: GetErrValue(outcome.error, t), type: 'danger' });
  });

  const { errors, isSubmitted } = formState;
  const lacksSomething = (member: StoredMember) =>
    !complete.includes(member.Id) || Boolean(errors[member.Id]);
  return (
    <FormScroll
      contentContainerStyle={layout.content}
      footer={
        <FootButton
          text="Continue"
          outlined={members.some(lacksSomething)}
          busy={updating}
          onClick={submit}
        />
      }
    >
      {members.map((member) => (
        <MemberCard
          key={member.Id}
          member={member}
          control={control}
          isOpen={member.Id === open}
          isMarked={isSubmitted && lacksSomething(member)}
          onToggle={() => setOpen(member.Id === open ? undefined : member.Id)}
        />
      ))}
      {isRefused && (
        <Bmi
          leadId={health.Id}
          Insurer={Insurer}
          prod={Product}
          keep={async () => (await keep()).ok}
          onClose={() => setIsRefused(false)}
        />
      )}
    </FormScroll>
  );
}

type CardProps = {
  member: StoredMember;
  control: FormControl<Values>;
  isOpen: boolean;
  isMarked: boolean;
  onToggle: () => void;
};

function MemberCard({ member: { Id, Name, Relation }, control, isOpen, isMarked, onToggle }: CardProps) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const title = (Relation === 'You' && Name) || t(Relation ?? '');
  const height = (name: 'HeightFeet' | 'HeightInch', unit: string, most: number) => (
    <View style={layout.fill}>
      <FormSelect
        control={control}
        name={`${Id}.${name}`}
        label={`Height (${unit})`}
        placeholder={t(unit)}
        options={formSelectOptions(most, t(unit))}
        required
      />
    </View>
  );

  return (
    <View
      role="group"
      accessibilityLabel={title}
      style={[styles.card, { borderColor: isMarked ? Colors.error : Colors.mediumblue }]}
    >
      <Press
        label={isMarked ? `${title}, ${t('incomplete')}` : title}
        expanded={isOpen}
        onPress={onToggle}
        style={[layout.row, styles.head, { backgroundColor: Colors.shadowmediumblue }]}
      >
        <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue, layout.fill]}>{title}</Text>
        {isMarked && <Ionicons name="information-circle" size={20} color={Colors.error} />}
        <Ionicons name={isOpen ? 'chevron-up' : 'chevron-down'} size={20} color={Colors.darkshadow} />
      </Press>
      <Collapse expanded={isOpen}>
        <View style={styles.body}>
          {Relation !== 'You' && (
            <Input control={control} name={`${Id}.Name`} label="Full Name" register={FullName(t)} />
          )}
          <DatePicker
            control={control}
            name={`${Id}.Dob`}
            label="Date_of_Birth"
            placeholder="Select_your_date_of_birth"
            register={DoB(t)}
            {...birthLimits(Relation)}
          />
          <FormSelect
            control={control}
            name={`${Id}.Occupation`}
            label="Employment Type"
            options={selectMembersOccupation.map(({ label, value }) => ({ label: t(label), value }))}
            required
          />
          <View style={styles.pair}>
            {height('HeightFeet', 'Feet', 6)}
            {height('HeightInch', 'Inch', 11)}
          </View>
          <Input
            control={control}
            name={`${Id}.Weight`}
            label="Weight in Kgs"
            type="decimal"
            whole
            register={Weight(t)}
          />
        </View>
      </Collapse>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { borderWidth: 1, borderRadius: 16, overflow: 'hidden' },
  head: { minHeight: 52, paddingHorizontal: 14 },
  body: { paddingHorizontal: 14, paddingTop: 12 },
  pair: { flexDirection: 'row', gap: 10 },
});
