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

/** A server that shows a change, and none of the users that it names. */
const clientWith = (ApprovalStatus: string, PendingData: object) =>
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
      return new Observable((observer) => {
        observer.next({ data: { [operationName!]: data[operationName as keyof typeof data] } });
        observer.complete();
      });
    }),
  });

test.each([
  ['Rejected', { City: 'Salem', UserId: 'ravi' }, { City: '', CompanyId: 'c', UserId: 'uma' }],
  ['Pending', { City: 'Salem' }, { City: 'Salem', CompanyId: 'c', UserId: 'uma', DefaultPurposeId: 'rent' }],
  ['Pending', { UserId: 'ravi', DefaultPurposeId: null }, { UserId: 'ravi', DefaultPurposeId: null }],
])('%s, with the change %j, a correction keeps %j', async (status, change, kept) => {
  const client = clientWith(status, change);
  const { result } = renderHook(() => usePartyNow(vendor, 'v'), {
    wrapper: ({ children }) => <ApolloProvider client={client}>{children}</ApolloProvider>,
  });
  await waitFor(() => expect(result.current.reading.state).toBe('content'));
  expect(partyInput(vendor, result.current.row ?? {})).toMatchObject(kept);
});
