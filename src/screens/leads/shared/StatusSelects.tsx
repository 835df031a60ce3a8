import { useMe } from '@/utils/me';

import { SavedSelect } from './savedFields';
import type { LeadRecord } from './section';
import { getLeadStatusConditions } from './statusRules';
import { useUnderway, type Change } from './useChange';
import { LEADSTATUSS, STATUSREASONS, UPDATEMYLEAD } from './view/documents';

type Props = {
  lead: Pick<LeadRecord, 'Id' | 'Status' | 'StatusReason' | 'Vertical' | 'ProductType'>;
  change: Change;
  /** Whether the status can be changed; its reason always can. */
  editable: boolean;
  reason?: { label: string; title: string };
};

const refusals = ['Could Not Process', 'Rejected', 'Declined'];

/** A lead's status and, for a refused lead, its reason: none is given while another status is on its way. */
export function StatusSelects({
  lead,
  change,
  editable,
  reason = { label: 'StatusReason', title: 'Status Reason' },
}: Props) {
  const me = useMe();
  const chosen = useUnderway(UPDATEMYLEAD)(lead);
  return (
    <>
      <SavedSelect
        name="Status"
        label="Status"
        stored={lead.Status}
        query={LEADSTATUSS}
        conditions={getLeadStatusConditions(lead, me)}
        terms
        allowEdit={editable}
        change={change}
        // The reason belongs to the status that it was given for.
        fields={({ Name }) => ({
          Status: Name,
          ...(chosen.StatusReason && Name !== chosen.Status && { StatusReason: null }),
        })}
      />
      {refusals.includes(lead.Status ?? '') && chosen.Status === lead.Status && (
        <SavedSelect
          {...reason}
          name="StatusReason"
          placeholder="Status Reason"
          stored={lead.StatusReason}
          query={STATUSREASONS}
          terms
          change={change}
        />
      )}
    </>
  );
}
