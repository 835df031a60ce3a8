import { ApolloClient, ApolloLink, gql, Observable } from '@apollo/client';
import { ApolloProvider } from '@apollo/client/react';
import { act, renderHook } from '@testing-library/react-native';

import { createCache } from '@/graphql/cache';
import { TransportError } from '@/graphql/transport';
import type * as Me from '@/utils/me';

import type { Customer, LeadAnswers } from './customer';
import type { LeadStepProps } from './LeadWizard';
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
      ContactId
    }
  }
`;
const fields =
  'Email District Pincode State ProfessionType OtherProfession EmploymentType Pan DoB Sex MonthlyIncome MaritalStatus CreatedAt FollowupCount';
const blank = Object.fromEntries(fields.split(' ').map((name) => [name, null]));
const nameless = { ...blank, __typename: 'Contact', Id: 'nameless', FullName: '', Mobile: '9840012345' };
const ravi = {
  ...nameless,
  Id: 'ravi',
  FullName: 'Ravi Kumar',
  Pan: 'ABCPK1234L',
  Email: 'old@mail.in',
  Pincode: 600017,
  MaritalStatus: 'Married',
};
const typed = { Mobile: '9840012345', Pan: 'XYZPK9999Z', Email: 'new@mail.in' };

const saves: Record<string, object | undefined> = {
  InsertMyLead: { data: { InsertMyLead: { __typename: 'Lead', Id: 'lead', ContactId: 'uma' } } },
  CorrectLead: { errors: [{ message: 'ERR_SERVER' }] },
};

/** A partner's wizard whose customers the server answers, or refuses to. */
function begin(customers: () => object) {
  const sent: unknown[] = [];
  const link = new ApolloLink(
    ({ operationName, variables }) =>
      new Observable((answer) => {
        const saved = saves[operationName ?? ''];
        if (saved) sent.push(variables.Input);
        answer.next(saved ?? customers());
        answer.complete();
      }),
  );
  const client = new ApolloClient({ cache: createCache(), link, devtools: { enabled: false } });
  let answers: Partial<LeadAnswers> = {};
  const step = {
    getState: () => answers,
    saveState: (news: object) => {
      answers = { ...answers, ...news };
    },
  } as LeadStepProps;
  const { result } = renderHook(() => useInsertLead(INSERT, { step }), {
    wrapper: ({ children }) => <ApolloProvider client={client}>{children}</ApolloProvider>,
  });
  const insert = (Contact: object) =>
    act(() => {
      step.saveState({ Contact: Contact as Customer });
      return result.current.insert({ ProductType: 'Loan', Contact });
    });
  return { sent, insert, getState: step.getState };
}
const listOf = (...Contacts: object[]) => ({
  data: { MyContacts: { __typename: 'ContactList', Count: Contacts.length, Contacts } },
});

test.each([
  ['a customer whom the first step did not recognise keeps his PAN', 'ravi kumar', [nameless, ravi], 'ravi'],
  ['his wife, who shares his number, is somebody new', 'Uma Kumar', [ravi], undefined],
  ['nobody gives his name to a record without one', 'Uma Kumar', [nameless], undefined],
])('%s', async (_case, FullName, contacts, ContactId) => {
  const { sent, insert } = begin(() => listOf(...contacts));
  // What nobody has seen cannot have been cleared, nor has anybody chosen what a form begins with.
  const Contact = { ...typed, FullName, Pincode: '', MaritalStatus: 'Single' };
  await insert(Contact);
  const own = ContactId ? { ContactId, Contact: { Email: 'new@mail.in' } } : { Contact };
  expect(sent).toEqual([{ ProductType: 'Loan', ...own }]);
});

test('a server that refuses to say who was typed holds up no lead, and a second pass corrects it', async () => {
  const refusal = { errors: [{ message: 'ERR_INVALID_FILTER' }] };
  const { sent, insert, getState } = begin(() => refusal);
  const Contact = { ...typed, FullName: 'ravi kumar' };
  await insert(Contact);
  expect(sent).toEqual([{ ProductType: 'Loan', Contact }]);
  await insert(Contact);
  expect([sent.length, getState().Id]).toEqual([1, 'lead']);
});

test('a correction that has failed may stand: whoever takes it back says so', async () => {
  const { sent, insert } = begin(() => listOf());
  const Contact = { ...typed, FullName: 'Uma Kumar' };
  for (const Email of ['new@mail.in', 'newer@mail.in', 'new@mail.in'])
    // oxlint-disable-next-line no-await-in-loop -- one pass after the other
    await insert({ ...Contact, Email });
  expect(sent.slice(1)).toEqual(
    ['newer@mail.in', 'new@mail.in'].map((Email) => ({ Id: 'lead', Contact: { Id: 'uma', Email } })),
  );
});

test('nothing is sent while the line lets nobody say who was typed', async () => {
  const { sent, insert } = begin(() => {
    throw new TransportError('Network request failed');
  });
  await insert({ ...typed, FullName: 'ravi kumar' });
  expect(sent).toEqual([]);
});

test('a customer who was recognised is known to the second pass', async () => {
  const { insert, getState } = begin(() => listOf(ravi));
  await insert({ ...typed, FullName: 'ravi kumar', Pincode: '' });
  expect(getState()).toMatchObject({
    ContactId: 'ravi',
    SelectedContact: { Pan: ravi.Pan },
    Contact: { FullName: 'Ravi Kumar', Email: 'new@mail.in', Pincode: '600017' },
  });
});
