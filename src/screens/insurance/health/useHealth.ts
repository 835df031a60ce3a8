import { MYHEALTHS } from '../shared/healthDocuments';
import { useRecord } from '../shared/useRecord';

/** The health record of a lead. */
export function useHealth(Id: string | undefined) {
  const { answer, ...state } = useRecord(MYHEALTHS, Id);
  return { health: answer?.MyHealths?.Healths?.[0], ...state };
}
