import type { ApolloClient } from '@apollo/client';

import { partyInput, type PartyRow } from './party';
import { readStanding } from './standing';
import { vendor } from './vendor';

const stored = {
  Id: 'v',
  CompanyId: 'c',
  Company: { Id: 'c', CompanyName: 'ORN' },
  UserId: 'uma',
  User: null,
  DefaultPurposeId: 'rent',
  DefaultPurpose: { Id: 'rent', Name: 'Rent', Direction: 'D' },
} as PartyRow;

/** A server that shows a waiting change, and none of the records that it names. */
const clientWith = (PendingData: object) =>
  ({
    query: async ({ variables }: { variables: object }) => ({
      data: JSON.stringify(variables).includes('EntityId')
        ? { MyAccountingApprovals: { Count: 1, AccountingApprovals: [{ Id: 'a', PendingData }] } }
        : { KycVerifiedUsers: { Count: 0, Users: null } },
    }),
  }) as unknown as ApolloClient;

test.each([
  ['Approved', {}, { CompanyId: 'c', UserId: 'uma', DefaultPurposeId: 'rent' }],
  ['Pending', { City: 'Salem' }, { City: 'Salem', UserId: 'uma', DefaultPurposeId: 'rent' }],
  ['Pending', { UserId: 'ravi', DefaultPurposeId: null }, { UserId: 'ravi', DefaultPurposeId: null }],
])('%s, with the change %j, a correction keeps %j', async (ApprovalStatus, change, kept) => {
  const row = await readStanding(clientWith(change), vendor, { ...stored, ApprovalStatus });
  expect(partyInput(vendor, row ?? {})).toMatchObject(kept);
});
