import { contactOf } from '@/components/leadWizard/customer';
import { customerPart, isAdvisor } from '@/components/leadWizard/leadInput';
import type { LeadAnswers, LeadStepProps } from '@/components/leadWizard/LeadWizard';
import { withNewer } from '@/entries/useEntries';
import type { Me } from '@/utils/me';
import { equals, freshId } from '@/utils/string';

import type { HealthRecord, StoredMember } from '../../shared/healthDocuments';

export type Gender = 'MALE' | 'FEMALE';
type Child = 'Daughter' | 'Son';

export type HealthMember = Pick<StoredMember, 'Id' | 'Relation' | 'Insure' | 'Gender'> &
  Partial<StoredMember> & { Priority: number };

/** Who is to be insured, as the wizards collect it. */
type MemberSelection = Record<Child, number> & {
  people: readonly HealthMember[];
  /** Those of the record to which the changes were made. */
  began: readonly HealthMember[];
  /** The customer's. */
  gender: Gender;
  isParentsSelected: boolean;
};

export type HealthAnswers = { Insurance: { Health: { Members: MemberSelection } } };
type HealthWizardState = Partial<LeadAnswers & HealthAnswers>;

/** What a wizard tells all its steps. */
export type Opening = {
  type?: string;
  /** The lead's record, when the wizard changes the members of one that exists. */
  stored?: HealthRecord;
  /** Its members as the cover has them. `stored` has the customer's own record for "You". */
  covered?: HealthRecord['Members'];
  readAgain?: () => Promise<unknown>;
  /** Inside a lead: closes the wizard, which has no screen of its own to leave. */
  close?: () => void;
};
export type HealthStepProps = LeadStepProps<HealthAnswers, Opening>;

/** In the order of their `Priority`. */
const relations = [
  'You',
  'Spouse',
  'Daughter',
  'Son',
  'Father',
  'Mother',
  'FatherInLaw',
  'MotherInLaw',
] as const;
export type Relation = (typeof relations)[number];

const MOST_CHILDREN = 4;

const opposite = (gender: Gender): Gender => (gender === 'MALE' ? 'FEMALE' : 'MALE');

function newMember(Relation: Relation, customer: Gender): HealthMember {
  const usual = /^(Daughter|Mother)/.test(Relation) ? 'FEMALE' : 'MALE';
  const Gender = Relation === 'You' ? customer : Relation === 'Spouse' ? opposite(customer) : usual;
  return { Id: freshId(), Relation, Priority: relations.indexOf(Relation) + 1, Insure: true, Gender };
}

/** Records write "M" and "F". */
export const genderOf = (sex: unknown): Gender | undefined =>
  sex === 'F' ? 'FEMALE' : sex === 'M' ? 'MALE' : undefined;

/** What a wizard begins with: the stored members, or the customer alone. `Sex` is that of the customer's record. */
export function selectionOf(stored?: readonly StoredMember[] | null, Sex?: string | null): MemberSelection {
  // Whole, for the list replaces the one that is stored.
  const people: HealthMember[] = (stored ?? []).map((member) => {
    const { __typename: _, ...known } = member as StoredMember & { __typename?: string };
    return { ...known, Priority: 1 };
  });
  const all = (relation: Relation) => people.filter(({ Relation }) => Relation === relation);
  const [you] = all('You');
  const gender = genderOf(you?.Gender?.[0]) ?? genderOf(Sex) ?? 'MALE';
  return {
    people: you ? people : [newMember('You', gender), ...people],
    began: people,
    gender,
    Daughter: all('Daughter').length,
    Son: all('Son').length,
    isParentsSelected: false,
  };
}

const oneOf = (members: readonly HealthMember[], Id: string) => members.find((member) => member.Id === Id);

/** What was chosen, over the members that the record has by now: a save may have been on its way as the wizard opened. */
export function selectionIn(
  state: HealthWizardState,
  stored?: Pick<HealthRecord, 'Members'>,
): MemberSelection {
  const selection = state.Insurance?.Health.Members ?? selectionOf();
  const { began: newer } = selectionOf(stored?.Members);
  const { began } = selection;
  if (!stored || equals(newer, began)) return selection;
  const left = selection.people.flatMap((member) => {
    const [before, now] = [oneOf(began, member.Id), oneOf(newer, member.Id)];
    if (before && now) return [withNewer(member, before, now)];
    return before && equals(member, before) ? [] : [member];
  });
  const added = newer.filter(
    ({ Id, Relation }) => !oneOf(began, Id) && !left.some((member) => member.Relation === Relation),
  );
  const people = [...left, ...added];
  const count = (child: Child) => people.filter(({ Relation }) => Relation === child).length;
  return { ...selection, people, began: newer, Daughter: count('Daughter'), Son: count('Son') };
}
export const stateOf = (Members: MemberSelection): HealthAnswers => ({ Insurance: { Health: { Members } } });

/** The customer is insured as "You": this is what is known of him. */
export const withYou = <Member extends Pick<StoredMember, 'Relation'>>(
  members: readonly Member[],
  known: Partial<Pick<StoredMember, 'Name' | 'Dob'>>,
) => members.map((member) => (member.Relation === 'You' ? { ...member, ...known } : member));

/** The customer's sex, and with it that of the spouse. */
export const asCouple = <Member extends Pick<StoredMember, 'Relation' | 'Gender'>>(
  members: readonly Member[],
  gender: Gender,
) =>
  members.map((member) => {
    if (member.Relation === 'You') return { ...member, Gender: gender };
    return member.Relation === 'Spouse' ? { ...member, Gender: opposite(gender) } : member;
  });

export const withGender = (selection: MemberSelection, gender: Gender): MemberSelection => ({
  ...selection,
  gender,
  people: asCouple(selection.people, gender),
});

/** The customer's, as his record or his own account has it. */
const storedGender = ({ SelectedContact }: HealthWizardState, me: Me | null) =>
  genderOf(SelectedContact?.Sex) ?? (isAdvisor(me) ? undefined : genderOf(me?.Profile?.Sex));

/** The members for the customer whom the wizard has come to know: what was chosen for them, else what is on record. */
export function selectionFor(state: HealthWizardState, me: Me | null): MemberSelection {
  const gender = genderOf(state.Contact?.Sex) ?? storedGender(state, me);
  const selection = gender ? withGender(selectionIn(state), gender) : selectionIn(state);
  const { DoB: Dob } = contactOf(state.SelectedContact);
  if (!Dob) return selection;
  return { ...selection, people: withYou(selection.people, { Dob }) };
}

/** Adds a relative or takes one away. The customer always stays in the list, insured or not. */
export function toggled(selection: MemberSelection, relation: Relation): MemberSelection {
  const isNamed = selection.people.some(({ Relation }) => Relation === relation);
  const people = isNamed
    ? selection.people.flatMap((member) => {
        if (member.Relation !== relation) return [member];
        return relation === 'You' ? [{ ...member, Insure: !member.Insure }] : [];
      })
    : [...selection.people, newMember(relation, selection.gender)];
  const isParentsSelected = people.some(({ Relation }) => Relation === 'Father' || Relation === 'Mother');
  return { ...selection, people, isParentsSelected };
}

/** One child more or less. Nobody can tell which one went, so all sons or all daughters start anew. */
export function counted(selection: MemberSelection, relation: Child, change: 1 | -1): MemberSelection {
  const count = selection[relation] + change;
  if (count < 0 || count > MOST_CHILDREN) return selection;
  const others = selection.people.filter(({ Relation }) => Relation !== relation);
  const children = Array.from({ length: count }, () => newMember(relation, selection.gender));
  return { ...selection, [relation]: count, people: [...others, ...children] };
}

/** The insured customer is called as his contact is. */
export const named = (people: readonly HealthMember[], name?: string | number | null) =>
  withYou(people, name ? { Name: String(name) } : {});

/** The lead that the answers make, with what its last step asks of the customer and of the cover. */
export function healthLead(me: Me | null, answers: HealthWizardState, entered = {}, cover = {}) {
  const { people } = selectionIn(answers);
  // "Male" stands there before anybody has chosen: only a tap says it of the customer.
  const Sex = answers.Contact?.Sex ?? storedGender(answers, me)?.[0];
  // Each cover is priced by the customer's own record.
  const DoB = people.find(({ Relation }) => Relation === 'You')?.Dob ?? answers.Contact?.DoB;
  const ProductType = 'Health Insurance';
  return {
    ProductName: '',
    ProductType,
    Status: 'Open',
    Vertical: 'Insurance',
    Insurance: {
      Health: { Members: named(people, answers.Contact?.FullName), ...cover },
      Type: ProductType,
      SubType: '',
    },
    ...customerPart(me, answers, { ...entered, Sex, DoB }),
  };
}
