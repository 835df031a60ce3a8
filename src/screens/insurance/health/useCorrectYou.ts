import { changesUnderWay } from '@/graphql/inTurn';
import { useCorrection } from '@/hooks/useCorrection';
import { useSave } from '@/hooks/useSave';
import { UPDATEMYLEAD } from '@/screens/leads/shared/documents';
import { toDate } from '@/utils/dates';
import { equals } from '@/utils/string';

import type { HealthRecord, StoredMember } from '../shared/healthDocuments';
import { UPDATEMYHEALTH } from './documents';
import { withoutTypeName } from './proposal/step';
import { asCouple, genderOf, withYou } from './wizard/selection';

type Person = Partial<Pick<StoredMember, 'Relation' | 'Dob' | 'Gender'>>;
const youIn = (members?: readonly Person[] | null) => members?.find(({ Relation }) => Relation === 'You');

/**
 * The customer is insured as "You". What is corrected of him there is stored in his own record too, which each proposal begins
 * with and each cover is priced by. Gives whether that is done: without it nobody goes on.
 */
export function useCorrectYou() {
  const [update] = useSave(UPDATEMYLEAD, { ownWord: true });
  return async (health: HealthRecord, now: readonly Person[]): Promise<boolean> => {
    const [before, you] = [youIn(withCustomer(health)), youIn(now)];
    const { Id, Lead } = health;
    const changes = {
      ...(you?.Dob && you.Dob !== before?.Dob && { DoB: you.Dob }),
      ...(you?.Gender && you.Gender !== before?.Gender && { Sex: you.Gender[0] }),
    };
    if (!Object.keys(changes).length) return true;
    return (await update({ Input: { Id, Contact: { ...changes, Id: Lead?.Contact?.Id } } })).ok;
  };
}

const asSent = ({ Members }: HealthRecord) => (Members ?? []).map(withoutTypeName);

type Customer = Partial<Record<'FullName' | 'Sex' | 'DoB', string | null>>;

/** The members, of whom "You" is the customer as his own record has him: it may have been corrected elsewhere. */
export function withCustomer(health: HealthRecord, customer: Customer = health.Lead?.Contact ?? {}) {
  const { FullName: Name, Sex, DoB } = customer;
  const Dob = toDate(DoB) && DoB;
  const [members, gender] = [asSent(health), genderOf(Sex)];
  return withYou(gender ? asCouple(members, gender) : members, {
    ...(Name && { Name }),
    ...(Dob && { Dob }),
  });
}

/** What cover is priced by. */
const ofPrice = ['Members', 'FullName', 'Sex', 'DoB', 'Pincode'];

/** Stores them so, for what they are priced by. Gives whether that is done. */
export function useInsureCustomer(
  health: HealthRecord | undefined,
  readAgain: () => Promise<unknown>,
  customer?: () => Customer,
) {
  const members = () => health && withCustomer(health, customer?.());
  // He may just have been corrected on another page of the lead.
  const corrections = () => changesUnderWay(health?.Id, ofPrice);
  const [update, updating] = useCorrection(UPDATEMYHEALTH, {
    forms: [],
    readAgain: () => Promise.all(corrections()).then(readAgain),
    variables: () => ({ Input: { Id: health?.Id, Members: members() } }),
  });
  const isInsured = () => !health || (!corrections().length && equals(members(), asSent(health)));
  const insure = async () => isInsured() || (await update()).ok;
  return [insure, updating] as const;
}
