import { useRead } from '@/hooks/useRead';

import { MYHEALTHS } from '../shared/healthDocuments';
import { ofLead } from '../shared/ofLead';

/** A lead's health record. Its saves send all members, so it comes whole or not at all. */
export function useHealth(Id: string | null | undefined) {
  const [variables, options] = ofLead(Id);
  return useRead(MYHEALTHS, variables, { ...options, forSave: true });
}
