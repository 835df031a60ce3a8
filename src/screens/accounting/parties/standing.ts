import type { ApolloClient } from '@apollo/client';

import type { RowOf } from '@/graphql/builder';
import { readRecords, readRows } from '@/graphql/readRows';
import type { ResultOf } from '@/graphql/tada';
import { isUnanswered } from '@/graphql/transport';

import { myRecordsOf } from '../shared/documents';
import { linksOf, type Party, type PartyInput, type PartyRow } from './party';

const WAITING_CHANGE = myRecordsOf('AccountingApprovals', 'Id PendingData');

/**
 * A record with the change that waits for its approval: the next one takes that one's place, and would undo it. Nothing
 * when the server cannot be asked.
 */
export async function readStanding(
  client: ApolloClient,
  party: Party,
  stored: PartyRow,
): Promise<PartyRow | undefined> {
  if (stored.ApprovalStatus !== 'Pending') return stored;
  const Filters = { Conditions: [`EntityId,=,${stored.Id}`, 'and', 'Status,=,Pending'] };
  const changes = await readRecords(client, WAITING_CHANGE, { Filters }).catch((error: unknown) =>
    // Whoever may not read the approvals corrects the record as it is.
    isUnanswered(error) ? undefined : [],
  );
  if (!changes) return undefined;
  const [waiting] = changes as RowOf<ResultOf<typeof WAITING_CHANGE>>[];
  const change = (waiting?.PendingData ?? {}) as PartyInput;
  const links = linksOf(party).map(async ({ relation, select }) => {
    const now = stored[relation];
    const Id = change[`${relation}Id`];
    if (Id === undefined || (Id || null) === (now?.Id ?? null)) return [relation, now];
    const rows = Id ? await readRows(client, select.query!, { Conditions: [`Id,=,${Id}`] }) : [];
    return rows && [relation, rows[0]];
  });
  const found = await Promise.all(links);
  if (!found.every((link) => link !== undefined)) return undefined;
  return { ...stored, ...change, ...(Object.fromEntries(found) as object), Id: stored.Id };
}
