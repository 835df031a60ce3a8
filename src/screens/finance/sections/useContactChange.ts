import { UPDATEMYLEAD } from '@/screens/leads/shared/finance/documents';
import type { LeadRecord } from '@/screens/leads/shared/section';
import { useChange, type Change } from '@/screens/leads/shared/useChange';

/** The customer's fields are stored through the lead. */
export function useContactChange(lead: LeadRecord, reload: () => unknown): Change {
  const change = useChange(UPDATEMYLEAD, lead.Id, { reload });
  return (fields) => change({ Contact: { ...fields, Id: lead.Contact?.Id } });
}
