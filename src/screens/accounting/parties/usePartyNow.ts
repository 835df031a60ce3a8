import type { ListQuery } from '@/components/forms/picker/settings';
import { isRefusal } from '@/graphql/failure';
import type { Hierarchy } from '@/graphql/filters';
import { together, useRead } from '@/hooks/useRead';
import { isIdNull } from '@/utils/string';

import { namedBy } from '../shared/choices';
import {
  COMPANYS,
  KYC_VERIFIED_USERS,
  LEDGER_ENTRY_TYPES,
  myCompanies,
  myRecordsOf,
  ofMyCompanies,
} from '../shared/documents';
import type { Party, PartyInput, PartyRow } from './party';

const WAITING_CHANGES = myRecordsOf('AccountingApprovals', 'Id PendingData');

/** What a record names by `id`. The stored one comes with it; one that a change names is read. */
function useLinked<Row extends { Id: string }>(
  query: ListQuery,
  id: string | null | undefined,
  stored: Row | null | undefined,
  Hierarchy?: Hierarchy,
) {
  const isStored = stored?.Id === id;
  const Filters = { Conditions: [`Id,=,${id}` as const], Hierarchy };
  const other = useRead(query, { Filters }, { skip: isStored || isIdNull(id), silent: true });
  return namedBy(id, isStored ? stored : (other.rows[0] as Row | undefined));
}

/** A stored record with the newest change that waits for its approval: the next one takes that one's place, and would undo it. */
export function usePartyNow(party: Party, id: string | undefined) {
  const asked = { skip: !id, fetchPolicy: 'network-only', forSave: true } as const;
  const read = useRead(
    party.query,
    { Filters: { Conditions: [`Id,=,${id}`], Hierarchy: ofMyCompanies } },
    asked,
  );
  const changes = useRead(
    WAITING_CHANGES,
    {
      Filters: {
        Conditions: [`EntityId,=,${id}`, 'and', 'Status,=,Pending'],
        Sort: [{ Field: 'RequestedAt', Order: 'desc' }],
      },
    },
    { ...asked, silent: true },
  );
  const stored = read.rows[0];
  // One that was decided on may still be known here.
  const waits = stored?.ApprovalStatus === 'Pending';
  const change = waits ? (changes.rows[0]?.PendingData as PartyInput | undefined) : undefined;
  const row = stored && { ...stored, ...change, Id: stored.Id };
  const links = {
    Company: useLinked(COMPANYS, row?.CompanyId, stored?.Company, myCompanies),
    User: useLinked(KYC_VERIFIED_USERS, row?.UserId, stored?.User),
    DefaultPurpose: useLinked(LEDGER_ENTRY_TYPES, row?.DefaultPurposeId, stored?.DefaultPurpose),
  };
  return {
    // Whoever may not read the approvals corrects the record as it is.
    reading: waits && !isRefusal(changes.error) ? together(read, changes) : read,
    row: row && ({ ...row, ...links } as PartyRow),
    readAgain: () => read.readAgain().then(changes.readAgain),
  };
}
