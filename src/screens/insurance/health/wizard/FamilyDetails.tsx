import type { TFunction } from 'i18next';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Text } from 'react-native';

import { DateField } from '@/components/forms/fields/DatePicker';
import { FormScroll } from '@/components/forms/FormScroll';
import { complaintOf } from '@/components/forms/formState/validate';
import { DoB } from '@/components/forms/rules';
import { settledIn } from '@/components/leadWizard/customer';
import { useInsertLead } from '@/components/leadWizard/useInsertLead';
import { FootButton } from '@/components/ui/WideButton';
import { EntryStore } from '@/entries/useEntries';
import { useCorrection } from '@/hooks/useCorrection';
import { useTheme } from '@/theme';
import { toDate, writeDay } from '@/utils/dates';
import { showMessage } from '@/utils/flash';
import { useMe } from '@/utils/me';
import { equals } from '@/utils/string';

import { birthdayToSend, birthLimits } from '../birthdays';
import { nomineeToSend } from '../proposal/memberForm';
import { useCorrectYou } from '../useCorrectYou';
import { INSERTMYLEAD, UPDATEMYHEALTH } from './documents';
import {
  healthLead,
  selectionIn,
  selectionOf,
  stateOf,
  type HealthMember,
  type HealthStepProps,
} from './selection';

const captionOf = ({ Relation }: HealthMember, t: TFunction) =>
  t('{{relation}} (Date of Birth)', { relation: t(Relation ?? '') });

/** What a cover is priced by. */
const pricedBy = (members: readonly HealthMember[]) =>
  members.map(({ Id, Dob, Gender }) => [Id, writeDay(Dob), Gender]);

const birthdaysOf = (members: readonly HealthMember[]) =>
  Object.fromEntries(members.map(({ Id, Dob }) => [Id, Dob]));

/** They stand among the wizard's answers, and in no form. */
function useBirthdays({ began, people }: ReturnType<typeof selectionIn>) {
  const { t } = useTranslation();
  const [store] = useState(() => new EntryStore(birthdaysOf(began)));
  useEffect(() => {
    store.takeOver(birthdaysOf(began));
    store.enter(birthdaysOf(people));
    for (const member of people)
      store.clashes.wordings.set(member.Id, { label: captionOf(member, t), write: writeDay });
    store.clashes.look();
  });
  return store;
}

/** The birthdays of all who are to be insured. "Submit" makes the lead, or replaces the members of the one there is. */
export function FamilyDetails(step: HealthStepProps) {
  const { getState, saveState, next } = step;
  const { stored, covered, readAgain } = step.SubType;
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const me = useMe();
  const answers = getState();
  const selection = selectionIn(answers, stored);
  const { people } = selection;
  const birthdays = useBirthdays(selection);
  /** Whose birthdays "Submit" has looked at: a relative who is added later has done nothing wrong yet. */
  const [asked, setAsked] = useState<readonly string[]>([]);
  const { insert, busy } = useInsertLead(INSERTMYLEAD, { step });
  const [update, updating] = useCorrection(UPDATEMYHEALTH, {
    forms: [birthdays],
    readAgain,
    variables: () => ({
      Input: { Id: stored?.Id, Members: people, ...(stored && nomineeToSend(stored, people)) },
      Flag: 'DeleteAnswers',
    }),
  });

  const correctYou = useCorrectYou();

  const insured = people.filter(({ Insure }) => Insure);
  const complaintAbout = ({ Dob }: HealthMember) => complaintOf(DoB(t), toDate(Dob));
  const shownComplaint = (member: HealthMember) =>
    asked.includes(member.Id) ? complaintAbout(member) : undefined;
  const isKnown = settledIn(answers).includes('DoB');
  // They stand among the answers alone, so that adding a relative afterwards loses no birthday.
  const pick = (Id: string, date: Date) => {
    const dated = people.map((member) =>
      member.Id === Id ? { ...member, Dob: birthdayToSend(date) } : member,
    );
    saveState(stateOf({ ...selection, people: dated }));
  };

  const submit = async () => {
    setAsked(insured.map(({ Id }) => Id));
    if (insured.some(complaintAbout)) return;
    if (stored) {
      // The medical answers are the members': they go with any change of them, and with nothing else.
      const isCovered = equals(pricedBy(people), pricedBy(selectionOf(covered).people));
      if (isCovered && equals(people, selectionOf(stored.Members).people)) return next();
      if (!(await correctYou(stored, people)) || !(await update()).ok) return;
      showMessage({ message: t('Lead updated successfully'), type: 'success' });
      return next();
    }
    await insert(healthLead(me, answers), next);
  };

  return (
    <FormScroll
      footer={
        <FootButton
          text="Submit"
          disabled={insured.some(shownComplaint) || busy || updating}
          onClick={submit}
        />
      }
    >
      {insured.map((member) => (
        <DateField
          key={member.Id}
          label={captionOf(member, t)}
          {...birthLimits(member.Relation)}
          // His record settles it, and so the premium.
          disableInput={member.Relation === 'You' && isKnown && !complaintAbout(member)}
          value={toDate(member.Dob)}
          onChange={(date) => pick(member.Id, date)}
          error={shownComplaint(member) ?? ''}
        />
      ))}
      {!insured.length && (
        <Text style={[Fonts.ssmall, Fonts.textnumber, Fonts.center]}>
          {t('Nobody has been chosen to be insured')}
        </Text>
      )}
    </FormScroll>
  );
}
