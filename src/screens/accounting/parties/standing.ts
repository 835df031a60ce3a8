import type { ApolloClient } from '@apollo/client';

import { readRows, readVisibleRows } from '@/graphql/readRows';
import { isIdNull } from '@/utils/string';

import { namedBy } from '../shared/choices';
import { myRecordsOf } from '../shared/documents';
import { linksOf, type Party, type PartyInput, type PartyRow } from './party';

const WAITING_CHANGE = myRecordsOf('AccountingApprovals', 'Id PendingData');

/** What waits for approval. Nothing when the server cannot be asked. */
async function readChange(client: ApolloClient, id: string): Promise<PartyInput | undefined> {
  // Whoever may not read the approvals corrects the record as it is.
  const changes = await readVisibleRows(client, WAITING_CHANGE, {
    Conditions: [`EntityId,=,${id}`, 'and', 'Status,=,Pending'],
  });
  return changes && (changes[0]?.PendingData ?? {});
}

/**
 * A record with the change that waits for its approval: the next one takes that one's place, and would undo it. Nothing
 * when the server cannot be asked.
 */
export async function readStanding(
  client: ApolloClient,
  party: Party,
  stored: PartyRow,
): Promise<PartyRow | undefined> {
  const change = stored.ApprovalStatus === 'Pending' ? await readChange(client, stored.Id) : {};
  if (!change) return undefined;
  const links = linksOf(party).map(async ({ relation, select }) => {
    const now = stored[relation];
    const before = now?.Id ?? stored[`${relation}Id`];
    const { [`${relation}Id` as const]: Id = before } = change;
    if (isIdNull(Id)) return [relation, null];
    if (Id === now?.Id) return [relation, now];
    const rows =
      Id === before
        ? []
        : await readRows(client, select.query!, { Conditions: [`Id,=,${Id}`], Hierarchy: select.hierarchy });
    return rows && [relation, namedBy(Id, rows[0] as { Id: string } | undefined)];
  });
  const found = await Promise.all(links);
  if (!found.every((link) => link !== undefined)) return undefined;
  return { ...stored, ...change, ...(Object.fromEntries(found) as object), Id: stored.Id };
}
