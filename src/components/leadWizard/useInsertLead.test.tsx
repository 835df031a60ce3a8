import { ApolloClient, ApolloLink, gql, Observable } from '@apollo/client';
import { ApolloProvider } from '@apollo/client/react';
import { act, renderHook } from '@testing-library/react-native';

import { createCache } from '@/graphql/cache';
import type * as Me from '@/utils/me';

import { useInsertLead } from './useInsertLead';

jest.mock('@/hooks/useNav', () => ({ useNav: () => ({}) }));
jest.mock('@/utils/me', () => ({
  ...jest.requireActual<typeof Me>('@/utils/me'),
  ME: () => ({ Id: 'me', Role: 'POS' }),
}));

const INSERT = gql`
  mutation InsertMyLead($Input: InLead) {
    InsertMyLead(Input: $Input) {
      Id
    }
  }
`;
const fields =
  'Email District Pincode State ProfessionType OtherProfession EmploymentType Pan DoB Sex MonthlyIncome MaritalStatus CreatedAt FollowupCount';
const blank = Object.fromEntries(fields.split(' ').map((name) => [name, null]));
const nameless = { ...blank, __typename: 'Contact', Id: 'nameless', FullName: '', Mobile: '9840012345' };
const ravi = { ...nameless, Id: 'ravi', FullName: 'Ravi Kumar', Pan: 'ABCPK1234L', Email: 'old@mail.in' };
const typed = { Mobile: '9840012345', Pan: 'XYZPK9999Z', Email: 'new@mail.in' };

test.each([
  ['a customer whom the first step did not recognise keeps his PAN', 'ravi kumar', [nameless, ravi], 'ravi'],
  ['his wife, who shares his number, is somebody new', 'Uma Kumar', [ravi], undefined],
])('%s', async (_case, FullName, Contacts, ContactId) => {
  let sent: unknown;
  const link = new ApolloLink(
    ({ operationName, variables }) =>
      new Observable((answer) => {
        if (operationName === 'InsertMyLead') sent = variables.Input;
        const data =
          operationName === 'InsertMyLead'
            ? { InsertMyLead: { __typename: 'Lead', Id: 'lead' } }
            : { MyContacts: { __typename: 'ContactList', Count: Contacts.length, Contacts } };
        answer.next({ data });
        answer.complete();
      }),
  );
  const client = new ApolloClient({ cache: createCache(), link, devtools: { enabled: false } });
  const { result } = renderHook(() => useInsertLead(INSERT), {
    wrapper: ({ children }) => <ApolloProvider client={client}>{children}</ApolloProvider>,
  });
  const Contact = { ...typed, FullName };
  await act(() => result.current.insert({ ProductType: 'Loan', Contact }));
  const own = ContactId ? { ContactId, Contact: { Email: 'new@mail.in' } } : { Contact };
  expect(sent).toEqual({ ProductType: 'Loan', ...own });
});
