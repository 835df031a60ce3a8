import { ApolloClient, ApolloLink, Observable } from '@apollo/client';
import { ApolloProvider } from '@apollo/client/react';
import { act, renderHook, waitFor } from '@testing-library/react-native';

import { createCache } from '@/graphql/cache';

import { useContactLookUp } from './useContactLookUp';

const others =
  'Email District Pincode State ProfessionType OtherProfession EmploymentType Pan DoB Sex MonthlyIncome MaritalStatus CreatedAt FollowupCount';
const Contact = {
  ...Object.fromEntries(others.split(' ').map((name) => [name, null])),
  __typename: 'Contact',
  Id: '1',
  FullName: 'Asha',
  Mobile: '9876543210',
};

test('a look-up that fails leaves the suggestions as they were', async () => {
  const asked: string[] = [];
  const link = new ApolloLink(({ variables }) => {
    asked.push(JSON.stringify(variables));
    return new Observable((observer) => {
      observer.next(
        asked.length > 1
          ? { data: null, errors: [{ message: 'ERR_SERVER' }] }
          : { data: { MyContacts: { __typename: 'Contacts', Count: 1, Contacts: [Contact] } } },
      );
      observer.complete();
    });
  });
  const client = new ApolloClient({
    cache: createCache(),
    link,
    devtools: { enabled: false },
    defaultOptions: { query: { errorPolicy: 'all' } },
  });
  const { result } = renderHook(useContactLookUp, {
    wrapper: ({ children }) => <ApolloProvider client={client}>{children}</ApolloProvider>,
  });
  const names = () => result.current.suggestions.map(({ FullName }) => FullName);

  act(() => result.current.search('98'));
  await waitFor(() => expect(names()).toEqual(['Asha']));
  act(() => result.current.search('987'));
  await waitFor(() => expect(asked).toHaveLength(2));
  await waitFor(() => expect(result.current.looking).toBe(false));
  expect(names()).toEqual(['Asha']);
});
