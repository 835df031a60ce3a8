import { useTranslation } from 'react-i18next';
import { Text } from 'react-native';

import { DatePicker } from '@/components/forms/fields/DatePicker';
import { FormScroll } from '@/components/forms/FormScroll';
import { usePlatformForm } from '@/components/forms/formState/usePlatformForm';
import { DoB } from '@/components/forms/rules';
import { customerPart } from '@/components/leadWizard/leadInput';
import { useInsertLead } from '@/components/leadWizard/useInsertLead';
import { FootButton } from '@/components/ui/WideButton';
import { useSave } from '@/hooks/useSave';
import { useTheme } from '@/theme';
import { toDate } from '@/utils/dates';
import { showMessage } from '@/utils/flash';
import { useMe } from '@/utils/me';
import { equals } from '@/utils/string';

import { birthdayToSend, birthLimits } from '../birthdays';
import { INSERTMYLEAD, UPDATEMYHEALTH } from './documents';
import { selectionIn, selectionOf, stateOf, type HealthStepProps } from './selection';

const product = 'Health Insurance';

/** The birthdays of all who are to be insured. "Submit" makes the lead, or replaces the members of the one there is. */
export function FamilyDetails(step: HealthStepProps) {
  const { getState, saveState, next } = step;
  const { stored } = step.SubType;
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const me = useMe();
  const answers = getState();
  const selection = selectionIn(answers);
  const { people } = selection;
  const { control, handleSubmit, formState } = usePlatformForm<{ people: { Dob?: Date }[] }>({
    mode: 'all',
    defaultValues: { people: people.map(({ Dob }) => ({ Dob: toDate(Dob) })) },
  });
  const { insert, busy } = useInsertLead(INSERTMYLEAD, { step });
  const [update, updating] = useSave(UPDATEMYHEALTH);

  // Kept among the answers at once, so that adding a relative afterwards loses no birthday.
  const pick = (Id: string, date: Date) => {
    const dated = people.map((member) =>
      member.Id === Id ? { ...member, Dob: birthdayToSend(date) } : member,
    );
    saveState(stateOf({ ...selection, people: dated }));
  };

  const submit = handleSubmit(async () => {
    if (stored) {
      // The medical answers are the members': they go with any change of them, and with nothing else.
      if (equals(people, selectionOf(stored.Members).people)) return next();
      if (!(await update({ Input: { Id: stored.Id, Members: people }, Flag: 'DeleteAnswers' })).ok) return;
      showMessage({ message: t('Lead updated successfully'), type: 'success' });
      return next();
    }
    const Input = {
      ProductName: '',
      Insurance: { Health: { Members: people }, Type: product, SubType: '' },
      // The customer step starts the contact anew, while the choice of the members step stays.
      ...customerPart(me, answers, selection.gender === 'FEMALE' ? { Sex: 'F' } : {}),
      ProductType: product,
      Status: 'Open',
      Vertical: 'Insurance',
    };
    await insert(Input, next);
  });

  const hasErrors = Object.keys(formState.errors).length > 0;
  return (
    <FormScroll
      footer={<FootButton text="Submit" disabled={hasErrors || busy || updating} onClick={submit} />}
    >
      {people.map(({ Id, Relation, Insure }, index) =>
        Insure ? (
          <DatePicker
            key={Id}
            control={control}
            name={`people.${index}.Dob`}
            label={t('{{relation}} (Date of Birth)', { relation: t(Relation ?? '') })}
            register={DoB(t)}
            {...birthLimits(Relation)}
            onChange={(date) => pick(Id, date)}
          />
        ) : null,
      )}
      {!people.some(({ Insure }) => Insure) && (
        <Text style={[Fonts.ssmall, Fonts.textnumber, Fonts.center]}>
          {t('Nobody has been chosen to be insured')}
        </Text>
      )}
    </FormScroll>
  );
}
