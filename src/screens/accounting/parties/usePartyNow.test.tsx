import { ApolloClient, ApolloLink, Observable } from '@apollo/client';
import { ApolloProvider } from '@apollo/client/react';
import { renderHook, waitFor } from '@testing-library/react-native';

import { createCache } from '@/graphql/cache';

import { vendorFields } from '../shared/documents';
import { partyInput } from './party';
import { usePartyNow } from './usePartyNow';
import { vendor } from './vendor';

const stored = {
  ...Object.fromEntries(
    vendorFields
      .trim()
      .split(/\s+/)
      .map((name) => [name, null]),
  ),
  __typename: 'CompanyVendor',
  Id: 'v',
  CompanyId: 'c',
  Company: { __typename: 'Company', Id: 'c', CompanyName: 'ORN' },
  UserId: 'uma',
  User: null,
  DefaultPurposeId: 'rent',
  DefaultPurpose: { __typename: 'LedgerEntryType', Id: 'rent', Name: 'Rent', Direction: 'D' },
};

/** A server that shows a change, or says why not, and none of the users that it names. */
const clientWith = (ApprovalStatus: string, PendingData: object | string) =>
  new ApolloClient({
    cache: createCache(),
    devtools: { enabled: false },
    link: new ApolloLink(({ operationName }) => {
      const change = { __typename: 'AccountingApproval', Id: 'a', PendingData };
      const data = {
        MyCompanyVendors: {
          __typename: 'Vendors',
          Count: 1,
          CompanyVendors: [{ ...stored, ApprovalStatus }],
        },
        MyAccountingApprovals: { __typename: 'Approvals', Count: 1, AccountingApprovals: [change] },
        KycVerifiedUsers: { __typename: 'Users', Count: 0, Users: null },
      };
      const isHidden = operationName === 'MyAccountingApprovals' && typeof PendingData === 'string';
      return new Observable((observer) => {
        observer.next(
          isHidden
            ? { errors: [{ message: PendingData }] }
            : { data: { [operationName!]: data[operationName as keyof typeof data] } },
        );
        observer.complete();
      });
    }),
  });

const open = (...given: Parameters<typeof clientWith>) => {
  const client = clientWith(...given);
  return renderHook(() => usePartyNow(vendor, 'v'), {
    wrapper: ({ children }) => <ApolloProvider client={client}>{children}</ApolloProvider>,
  }).result;
};

test.each([
  ['Rejected', { City: 'Salem', UserId: 'ravi' }, { City: '', CompanyId: 'c', UserId: 'uma' }],
  ['Pending', { City: 'Salem' }, { City: 'Salem', CompanyId: 'c', UserId: 'uma', DefaultPurposeId: 'rent' }],
  ['Pending', { UserId: 'ravi', DefaultPurposeId: null }, { UserId: 'ravi', DefaultPurposeId: null }],
])('%s, with the change %j, a correction keeps %j', async (status, change, kept) => {
  const party = open(status, change);
  await waitFor(() => expect(party.current.reading.state).toBe('content'));
  expect(partyInput(vendor, party.current.row ?? {})).toMatchObject(kept);
});

test.each([
  ['Pending', 'ERR_SERVER', 'failed'],
  ['Approved', 'ERR_SERVER', 'content'],
  ['Pending', 'ERR_PERMISSION', 'content'],
])('%s, and %s in place of the changes: %s', async (status, error, state) => {
  const party = open(status, error);
  await waitFor(() => expect(party.current.reading.state).toBe(state));
});
