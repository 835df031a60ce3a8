import { useSave } from '@/hooks/useSave';
import { UPDATEMYLEAD } from '@/screens/leads/shared/documents';

import type { HealthRecord, StoredMember } from '../shared/healthDocuments';

type Person = Partial<Pick<StoredMember, 'Relation' | 'Dob' | 'Gender'>>;
const youIn = (members?: readonly Person[] | null) => members?.find(({ Relation }) => Relation === 'You');

/**
 * The customer is insured as "You". What is corrected of him there is stored in his own record too, which each proposal begins
 * with. Gives whether that is done.
 */
export function useCorrectYou() {
  const [update] = useSave(UPDATEMYLEAD, { ownWord: true });
  return async ({ Id, Members, Lead }: HealthRecord, now: readonly Person[]): Promise<boolean> => {
    const [before, you] = [youIn(Members), youIn(now)];
    const changes = {
      ...(you?.Dob && you.Dob !== before?.Dob && { DoB: you.Dob }),
      ...(you?.Gender && you.Gender !== before?.Gender && { Sex: you.Gender[0] }),
    };
    if (!Object.keys(changes).length) return true;
    return (await update({ Input: { Id, Contact: { ...changes, Id: Lead?.Contact?.Id } } })).ok;
  };
}
